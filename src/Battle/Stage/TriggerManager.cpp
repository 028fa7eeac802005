/*
 * Watches areas of the map and tells what to do when a unit walks in. Triggers of the map are read
 * by CreaterTrigger, stay closed until the battle starts, and are taken out of the list once a
 * fitting unit has set them off. Areas of skills have no entry in that list: they only pass units
 * on to the skill's own functions until RemoveRound2D. Both kinds take their ids from the battle's
 * factory and reach units through ForUnits, which turns an actor's id into the unit.
 */
#include "Battle/Stage/TriggerManager.h"

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Battle/Skill/TargetLayers.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Framework/Find.h"
#include "Global/Geometry.h"
#include "Scenes/SceneFields.h"
#include "host/Battlefield.h"

namespace game {

using enum E_BORNPOINT_STATE;

namespace {

template <class Value>
bool Takes(const std::vector<Value>& list, const Value& value) {
  return list.empty() || Contains(list, value);
}

template <class Enum>
std::vector<Enum> ReadList(const SceneFields& list) {
  std::vector<Enum> values;
  for (const std::string& text : list) values.push_back(Enum(ToWhole(text)));
  return values;
}

// Friends stand on the player's layer.
int GetTargetLayerMask(const std::vector<E_CAMP>& camps) {
  // The empty list needs its own test, because Takes would accept the enemy for it; it gives the
  // player's layer alone. A list of ENEMY and FRIEND gives both layers.
  if (camps.empty() || !Takes(camps, E_CAMP::ENEMY)) return ownLayer;
  const bool isForOwn = Takes(camps, E_CAMP::PLAYER) || Takes(camps, E_CAMP::FRIEND);
  return isForOwn ? ownLayer | enemyLayer : enemyLayer;
}

}  // namespace

// The layer mask can't tell a friend from the player's own units, so the camp is checked again
// here, along with type and id. A unit must pass all three lists, and it must have a camp, which
// is dereferenced.
bool BattleTriggerActor::IsFor(const BattleUnitActor& unit) const {
  return state == E_TRIGGER_STATE::OPEN && Takes(triggerCampList, *unit.camp) &&
         Takes(triggerSoldierTypeList, unit.avatarData.type) &&
         Takes(triggerSoldierIDList, unit.avatarData.id);
}

void BattleTriggerActor::SetState(E_TRIGGER_STATE given) {
  state = given;
  // There is no marker before Start has fetched one from the pool.
  if (effectSprite) effectSprite.obj.SetActive(state == E_TRIGGER_STATE::OPEN);
}

TriggerManager::TriggerManager(BattleScene& battle) : battle_(battle) {
  battle.scope.On(GLOBAL_EVENT_BATTLE::START_BATTLE, [this] { Start(); });
}

// ---- Of the map ----

void TriggerManager::CreaterTrigger(host::Object object, const SceneFields& properties) {
  const SceneFields soldiers = properties.Cut(4, ',');
  BattleTriggerActor trigger{.sprite = object,
                             .triggerCampList = ReadList<E_CAMP>(properties.Cut(2, ',')),
                             .triggerSoldierTypeList = ReadList<E_SOLDIERTYPE>(properties.Cut(3, ',')),
                             .triggerSoldierIDList{soldiers.begin(), soldiers.end()}};
  trigger.affects.SetCounters(properties.Text(5));
  trigger.affects.SetTimers(properties.Text(6));
  // Names of spawn points begin at field 11, and fields 9 and 10 say how many to activate and how
  // many to close. With 2 and 1, fields 11 and 12 are activated, 13 is closed, and next ends at
  // 14, which holds the marker's effect; 15 holds the tip. These last positions shift with the
  // counts, so the two calls must keep their order and come before next is read.
  std::size_t next = 11;
  const auto setBornPoints = [&](std::size_t count, E_BORNPOINT_STATE state) {
    // The size check ends the loop when a count promises more names than there are fields.
    for (int i = 0; i < ToWhole(properties.Text(count)) && next <= properties.size(); ++i)
      trigger.affects.SetBornPoint(properties.Text(next++), state);
  };
  setBornPoints(9, ACTIVE);
  setBornPoints(10, CLOSE);
  trigger.affects.SetBattleResult(properties.Text(7));
  if (const SceneFields skill = properties.Cut(8, ','); skill.size() > 0) {
    // Prepared while the map loads, as the skill itself is released only when the trigger acts.
    battle_.resources.AnalysePreLoadEffectFromGeneralSkill(skill.Text(1));
    trigger.affects.Add([id = skill.Text(1), point = GlobalFunction_StringToVector3(skill.From(2))](
                            BattleScene& battle) { battle.selfPlayerData.ReleaseAdjutantSkill(id, point); });
  }
  trigger.effect = properties.Text(next);
  trigger.affects.ShowTip(properties.Id(next + 1), E_BATTLE_WARNING_TYPE::TRIGGER_TIP);
  battle_.resources.AddEffectToPreLoadList(trigger.effect);

  const int id = battle_.factory.GetActorId(E_BATTLE_ACTOR_TYPE::TRIGGER);
  // The callback keeps the id rather than the trigger, which is moved into the list afterwards and
  // leaves it after acting. An id no longer found is ignored.
  host::ActorIdentifyMgr::AddRect2D(
      object, id, GetTargetLayerMask(trigger.triggerCampList),
      ForUnits([this, id](BattleUnitActor& unit) { OnUnitActorTrigger(id, unit); }));
  triggerList_.emplace(id, std::move(trigger));
}

// Markers are placed only now; until this point IsFor turns everybody away, because the triggers
// are closed.
void TriggerManager::Start() {
  for (auto& [id, trigger] : triggerList_) {
    trigger.effectSprite = battle_.pool.GetItem(trigger.effect);
    trigger.effectSprite.obj.SetPosition(trigger.sprite.Position());
    trigger.SetState(E_TRIGGER_STATE::OPEN);
  }
}

BattleTriggerActor* TriggerManager::GetTrigger(int id) { return FindIn(triggerList_, id); }

void TriggerManager::SetTriggerState(int id, E_TRIGGER_STATE state) {
  if (BattleTriggerActor* trigger = GetTrigger(id)) trigger->SetState(state);
}

void TriggerManager::OnUnitActorTrigger(int id, const BattleUnitActor& unit) {
  const BattleTriggerActor* trigger = GetTrigger(id);
  if (!trigger || !trigger->IsFor(unit)) return;
  // Taken out of the list before the effects run, so nothing they do can set it off again or
  // destroy it under way. The extracted node keeps the trigger alive until this function returns.
  auto fired = triggerList_.extract(id);
  host::ActorIdentifyMgr::RemoveRect2D(id);
  fired.mapped().SetState(E_TRIGGER_STATE::CLOSE);
  fired.mapped().affects.Run(battle_);
}

// ---- Of skills ----

int TriggerManager::CreaterBuffTrigger(host::Object area, int layers, Passage onEnter, Passage onExit) {
  const int id = battle_.factory.GetActorId(E_BATTLE_ACTOR_TYPE::TRIGGER);
  // An empty onExit has to become a null callback: wrapped by ForUnits it would look callable and
  // throw when called.
  host::ActorIdentifyMgr::AddRound2D(area, id, layers, ForUnits(std::move(onEnter)),
                                     onExit ? ForUnits(std::move(onExit)) : nullptr);
  return id;
}

int TriggerManager::CreaterTrapTrigger(host::Object area, int layers, Passage onEnter) {
  return CreaterBuffTrigger(area, layers, std::move(onEnter), nullptr);
}

void TriggerManager::RemoveRound2D(int trigger) { host::ActorIdentifyMgr::RemoveRound2D(trigger); }

std::function<void(int, int)> TriggerManager::ForUnits(Passage report) {
  return battle_.scope.Late([this, report = std::move(report)](int, int actor) {
    // An id without a unit, such as that of one already gone, is dropped in silence.
    if (BattleUnitActor* unit = battle_.actors.GetUnit(actor)) report(*unit);
  });
}

}  // namespace game
