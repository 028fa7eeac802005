#include "Battle/Skill/FocusFire.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/EffectConfigData.h"

namespace game {

namespace {

void SetFocusTargetEffect(BattleScene& battle, const BattleUnitActor& target, const std::string& effect) {
  const LuaGameObjectPoolItemRef marker = battle.pool.GetItem(The<EffectConfigData>().GeteffectName(effect));
  if (!marker) return;
  marker.obj.SetParent(target.sprite);
  marker.obj.SetLocalPosition(host::Vec3(0));
  battle.scope.On(GLOBAL_EVENT_BATTLE::SOLDIER_DEATH,
                  [&battle, marker, owner = target.actorId](E_CAMP, BattleUnitActor& unit) {
                    if (unit.actorId == owner) battle.pool.ReturnItem(marker);
                  });
}

}  // namespace

std::vector<BattleUnitActor*> LivingUnitsAround(const BattleScene& battle, const host::Vec3& place,
                                                double radius, int layers) {
  std::vector<BattleUnitActor*> units;
  for (const int id : host::ActorIdentifyMgr::GetActorListBySphere(place, radius, layers)) {
    BattleUnitActor* unit = battle.actors.GetUnit(id);
    if (unit && !unit->IsDead()) units.push_back(unit);
  }
  return units;
}

BattleUnitActor* Nearest(const std::vector<BattleUnitActor*>& units, const host::Vec3& place) {
  const auto distance = [&](const BattleUnitActor* unit) { return glm::distance(unit->Position(), place); };
  const auto nearest = std::ranges::min_element(units, {}, distance);
  return nearest != units.end() ? *nearest : nullptr;
}

void FocusFire(BattleScene& battle, const BattleUnitActor& target,
               const std::vector<BattleUnitActor*>& soldiers, const std::string& effect) {
  for (const BattleUnitActor* soldier : soldiers) soldier->squad.fixedTarget = target.actorId;
  SetFocusTargetEffect(battle, target, effect);
}

}  // namespace game
