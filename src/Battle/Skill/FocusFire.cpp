/*
 * Turns the fire of own squads on one unit near a chosen place. FocusFire looks for that target
 * first, then for soldiers around it, and changes nothing until it has found both. After that it
 * sets the squads' fixedTarget and hangs a marker on the target, which goes back to the pool when
 * the unit dies.
 */
#include "Battle/Skill/FocusFire.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Battle/Skill/Skill_HitLogic.h"
#include "Battle/Skill/TargetLayers.h"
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
                    // The event tells of other deaths too, so the owner's id has to be compared.
                    if (unit.actorId == owner) battle.pool.ReturnItem(marker);
                  });
}

}  // namespace

bool FocusFire(BattleScene& battle, const Row& skill, const host::Vec3& place, int targetLayers,
               bool withFriends) {
  constexpr double aim = 3;
  const auto distance = [&](const BattleUnitActor* unit) { return glm::distance(unit->Position(), place); };
  const auto targets = LivingUnitsAround(battle, place, aim, targetLayers);
  if (targets.empty()) return false;
  const BattleUnitActor& target = **std::ranges::min_element(targets, {}, distance);
  // The radius counts from the target, not from the place that was chosen.
  auto soldiers = LivingUnitsAround(battle, target.Position(), skill.Number("Radius"), ownLayer);
  if (!withFriends)
    std::erase_if(soldiers, [](const BattleUnitActor* unit) { return unit->camp == E_CAMP::FRIEND; });
  if (soldiers.empty()) return false;
  for (const BattleUnitActor* soldier : soldiers) soldier->squad.fixedTarget = target.actorId;
  SetFocusTargetEffect(battle, target, skill.Text("Effect3"));
  return true;
}

}  // namespace game
