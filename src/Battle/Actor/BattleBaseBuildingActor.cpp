/*
 * Runs a main base from its birth to its fall. The constructor works out its health from the
 * scene, the stage and the entry, then shows the bar and announces the base. Hits come in through
 * SetHealthAfterTrigger, which at 0 asks the event queue for a death; the queue answers with
 * ToDeath, and that sets the battle's result. The object remains afterwards and can still be hit.
 */
#include "Battle/Actor/BattleBaseBuildingActor.h"

#include <fmt/format.h>

#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Data/Formulas/SoldierHelper.h"
#include "Global/Geometry.h"
#include "Scenes/SceneFields.h"

namespace game {

namespace {

E_CAMP CampOf(const SceneFields& properties) {
  // Any other layer, or none at all, makes it a base of the player.
  return properties.Number(1) == int(E_GAMEOBJECT_LAYER::ENEMYBASE) ? E_CAMP::ENEMY : E_CAMP::PLAYER;
}

double HealthRatio(const Row& stage) {
  // The ratio is in percent: 150 gives 1.5. Without a positive one the health stays as it is.
  if (const double ratio = stage.Number("hp_ratio"); ratio > 0) return ratio / 100;
  LogWarning("stage " + stage.Key() + " has no hp_ratio");
  return 1;
}

}  // namespace

BattleBaseBuildingActor::BattleBaseBuildingActor(BattleScene& battle, int id, host::Object object,
                                                 const SceneFields& properties)
    : BattleActor(battle, id, E_BATTLE_ACTOR_TYPE::BASE_BUILDING, CampOf(properties)),
      buildingComp_(object.AddComponent<host::BattleBaseBuildingActorComponet>()),
      strDeadAniamtionClip_(properties.Text(5)) {
  sprite = object;
  health = properties.Number(2).value_or(0);
  if (const Row stage = battle.stageInfo) {
    health *= HealthRatio(stage);
    if (camp == E_CAMP::ENEMY) health *= SoldierHelper::GetBattleStrengthNum(E_PropertyType::HpMax, stage);
  }
  // 1000 from the scene with a ratio of 150 and a baseHealth of 2 gives 3000, for an enemy times
  // its battle strength as well.
  currhealth = health *= battle.entry.baseHealth;
  buildingComp_.SetActorID(id);
  buildingComp_.AddIdentifyRange();
  // Health has to be final by now, because adding the bar draws it as currhealth divided by
  // health.
  battle.hudManager.SetBuildingHP(*this, GlobalFunction_StringToVector3(properties.Text(3)),
                                  properties.Number(8));
  Brocast(GLOBAL_EVENT_BATTLE::BUILDING_BORN, *camp, *this);
}

void BattleBaseBuildingActor::SetHealthAfterTrigger(double damage) {
  ApplyHpDamage(damage);
  Brocast(UI_Battle_Event::BASE_HPCHANGE, *this);
  // Further hits still lower the health, but while a death waits, or after the fall, they ask for
  // no other one.
  if (currhealth > 0 || hasFallen_ || isWaitEvent) return;
  battle.events.SetActorDeath(*this, E_SOILDER_STRATEGY_DEATH_TYPE::NORMAL);
}

// In a replay the record asks for its death, too.
void BattleBaseBuildingActor::ToDeath(const BattleEventActorDeath&) {
  // Testing and setting the flag in one step keeps a second death from setting the result again.
  if (std::exchange(hasFallen_, true)) return Log(fmt::format("base {} has fallen already", actorId));
  hud.CloseDebugTip();
  if (!strDeadAniamtionClip_.empty())
    sprite.GetComponent<host::Animation>().Play(strDeadAniamtionClip_, host::WrapMode::Once);
  // Evens out a last hit that went below 0.
  currhealth = 0;
  // True when the enemy's base fell, false for the player's.
  battle.result.SetBattleResult(camp == E_CAMP::ENEMY);
  buildingComp_.RemoveIdentifyRange();
  Brocast(GLOBAL_EVENT_BATTLE::BUILDING_DEATH, *camp, *this);
}

}  // namespace game
