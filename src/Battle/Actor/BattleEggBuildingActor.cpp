/*
 * Builds a destructible object of the map from the numbered fields of its scene entry and plays
 * out its fall. The first field decides the kind: an egg gets a health bar, a tap handler and
 * obstacles that are switched at once, while other buildings leave theirs alone until they fall. A
 * tap on an egg flips isSelectted_, which decides whether damage counts and whether missiles stop
 * there. Damage that uses up the health leads to ToDeath, which takes effect once, swaps the two
 * obstacle sets and sets off smoke and explosion.
 */
#include "Battle/Actor/BattleEggBuildingActor.h"

#include <glm/geometric.hpp>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Battle/ShakeManager.h"
#include "Battle/Skill/Skill_HitLogic.h"
#include "Battle/Skill/TargetLayers.h"
#include "Framework/TouchManagerBridge.h"
#include "Global/Geometry.h"
#include "Global/Whole.h"
#include "Scenes/SceneFields.h"

namespace game {

namespace {

// The names of the obstacles start at this field, those of the standing building first. With 2 of
// them and 1 for the fallen one, they take 30 and 31, then 32.
constexpr std::size_t firstObstacle = 30;

// A missing number equals no layer, so such an entry becomes a breakable building.
E_BATTLE_ACTOR_TYPE TypeOf(const SceneFields& properties) {
  return properties.Number(1) == int(E_GAMEOBJECT_LAYER::EGGS) ? E_BATTLE_ACTOR_TYPE::EGG_BUILDING
                                                               : E_BATTLE_ACTOR_TYPE::BREAKING_BUILDING;
}

// Eggs bring their obstacles along, those of other buildings belong to the map.
std::vector<host::NavMeshObstacle> Obstacles(const SceneFields& properties, std::size_t first, int count) {
  const bool isEgg = TypeOf(properties) == E_BATTLE_ACTOR_TYPE::EGG_BUILDING;
  std::vector<host::NavMeshObstacle> obstacles;
  // Positions count from 1, so the last one equals size(). A count larger than the entry ends the
  // list early.
  for (std::size_t i = first; i < first + std::size_t(count) && i <= properties.size(); ++i) {
    const host::Object object = host::FindObject(properties.Text(i));
    obstacles.push_back(isEgg ? object.AddComponent<host::NavMeshObstacle>()
                              : object.GetComponent<host::NavMeshObstacle>());
  }
  return obstacles;
}

void Block(const std::vector<host::NavMeshObstacle>& obstacles, bool on) {
  for (const host::NavMeshObstacle& obstacle : obstacles) {
    obstacle.SetCarving(on);
    obstacle.SetEnabled(on);
  }
}

// A missing or negative count becomes 0. Without that, -1 would turn into a huge number in the
// casts to std::size_t.
int CountOf(const SceneFields& properties, std::size_t position) {
  return std::max(ToWhole(properties.Number(position).value_or(0)), 0);
}

}  // namespace

BattleEggBuildingActor::BattleEggBuildingActor(BattleScene& battle, int id, host::Object object,
                                               const SceneFields& properties)
    : BattleActor(battle, id, TypeOf(properties), {}),
      buildingComp_(object.AddComponent<host::BattleEggActorComponet>()),
      strDeadAniamtionClip_(properties.Text(24)),
      smokeEffect_(properties.Text(20)),
      bomb_{.effect = properties.Text(12),
            .damage = properties.Number(13).value_or(0),
            .radius = properties.Number(15).value_or(0)} {
  sprite = object;
  sprite.SetName(std::to_string(id));
  health = currhealth = properties.Number(3).value_or(0);
  const std::string harms = properties.Text(29);
  // "0" and "3" turn the explosion on the player's own layer, any other text on the enemy's.
  bomb_.victims = harms == "0" || harms == "3" ? ownLayer : enemyLayer;
  for (const std::string& effect : {bomb_.effect, smokeEffect_})
    battle.resources.AddEffectToPreLoadList(effect);
  const int standing = CountOf(properties, 6);
  activeBlock_ = Obstacles(properties, firstObstacle, standing);
  deadBlock_ = Obstacles(properties, firstObstacle + std::size_t(standing), CountOf(properties, 28));
  buildingComp_.SetActorID(id);
  buildingComp_.AddIdentifyRange();
  sprite.AddComponent<host::BoxCollider>().SetTrigger(false);
  if (IsEgg()) InitEgg(properties);
  sprite.ChildAt("alert_box").SetActive(false);
}

void BattleEggBuildingActor::InitEgg(const SceneFields& properties) {
  // The components were added a moment ago, so both sets need their starting state here.
  Block(activeBlock_, true);
  Block(deadBlock_, false);
  battle.hudManager.SetBuildingHP(*this, GlobalFunction_StringToVector3(properties.Text(4)),
                                  properties.Number(27));
  iconPos_ = GlobalFunction_StringToVector3(properties.Text(5));
  // The handler holds this, so Dispose has to end the scope before the building goes.
  scope_.On(ObjectTouchEvent(sprite, host::E_TouchType::FingerUp), [this] { OnClick(); });
}

void BattleEggBuildingActor::OnClick() {
  if (hasFallen_) return;
  // The icon is fetched at the first tap and kept. That tap shows it, the next one hides it and
  // the egg is no target again.
  if (!FireIconSource_) FireIconSource_ = battle.pool.GetItem(E_HUDPANEL_NAME::EGGFIREICON);
  const host::Object& icon = FireIconSource_.obj;
  icon.SetParent(hud.Root());
  icon.SetLocalPosition(iconPos_);
  icon.SetLocalScale(host::Vec3(0.02));
  isSelectted_ = !isSelectted_;
  icon.SetActive(isSelectted_);
}

bool BattleEggBuildingActor::CheckFireEggDistance(const BattleUnitActor& unit) const {
  return sprite && unit.sprite &&
         glm::distance(unit.Position(), Position()) <= unit.skillManager.CommonSkill().range;
}

void BattleEggBuildingActor::SetHealthAfterTrigger(double attack) {
  // An egg that isn't chosen takes no damage, not even from an explosion beside it.
  if (IsEgg() && !isSelectted_) return;
  ApplyHpDamage(attack);
  if (IsDead()) ToDeath({.actor = actorId});
}

void BattleEggBuildingActor::ToDeath(const BattleEventActorDeath&) {
  // Further hits on a fallen building get here again, and the exchanged flag turns them away.
  if (std::exchange(hasFallen_, true)) return;
  if (!strDeadAniamtionClip_.empty())
    sprite.GetComponent<host::Animation>().Play(strDeadAniamtionClip_, host::WrapMode::Once);
  Block(activeBlock_, false);
  Block(deadBlock_, true);
  SetDeadEffect();
  FireIconSource_.obj.SetActive(false);
  hud.CloseDebugTip();
  buildingComp_.RemoveIdentifyRange();
}

void BattleEggBuildingActor::SetDeadEffect() {
  ShakeManager_PlayBomb();
  sprite.GetComponent<host::BoxCollider>().SetEnabled(false);
  if (!smokeEffect_.empty()) CreateBuildingCollapseEffect(smokeEffect_);
  // Smoke doesn't depend on the bomb, but without a bomb effect there is no explosion, whatever
  // damage and radius say.
  if (bomb_.effect.empty()) return;
  CreateBuildingCollapseEffect(bomb_.effect);
  SetBoomExplosionEx(battle, Position(), bomb_.radius, bomb_.victims, bomb_.damage);
}

// What isn't loaded can stand in the map.
void BattleEggBuildingActor::CreateBuildingCollapseEffect(const std::string& effect) {
  LuaGameObjectPoolItemRef item = battle.pool.GetItem(effect);
  // The scene is searched when the pool has nothing. The copy takes the effect's name before it
  // enters the pool, because the next GetItem asks by that name.
  if (const host::Object original = item ? host::Object() : host::FindObject(effect)) {
    const host::Object copy = original.Clone();
    copy.SetName(effect);
    battle.pool.CreateItem(copy);
    item = battle.pool.GetItem(effect);
  }
  if (!item) return;
  item.obj.SetName(effect);
  item.obj.SetPosition(Position());
  collapseEffect_ = item;
}

void BattleEggBuildingActor::Dispose() {
  scope_.End();
  FireIconSource_.obj.Destroy();
  battle.pool.ReturnItem(collapseEffect_);
}

}  // namespace game
