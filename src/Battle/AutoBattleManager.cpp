/*
 * Plays one side of a battle without a player's input: Update calls the next card in turn, then
 * casts the skills that have a target. Both are asked of playerData_, which puts them as commands
 * into the battle's queue, so nothing is spawned or fired from here. The order of the cards comes
 * from cardList, which must be filled before the constructor runs.
 */
#include "Battle/AutoBattleManager.h"

#include <algorithm>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/GeneralTables.h"
#include "Data/PlayerData/CardData.h"
#include "Framework/The.h"

namespace game {

AutoBattleManager::AutoBattleManager(BattleScene& battle, BattlePlayerData& playerData)
    : battle_(battle), playerData_(playerData) {
  // The first round goes by type: with infantry, tank, vehicle, tank in cardList, cards_ becomes
  // 2, 4, 1, 3. A card without a row or of another type is left out.
  for (const E_SOLDIERTYPE type : {E_SOLDIERTYPE::TANK, E_SOLDIERTYPE::INFANTRY, E_SOLDIERTYPE::VEHICLE}) {
    for (std::size_t i = 0; i < playerData.cardList.size(); ++i) {
      const Row card = The<CardConfigData>().Get(playerData.cardList[i].soldierDynamic->CardID);
      if (card && card.Kind<E_SOLDIERTYPE>("Type") == type) cards_.push_back(int(i) + 1);
    }
  }
}

void AutoBattleManager::Update() {
  AutoBornCard();
  AutoReleaseSkills();
}

// It waits for each card until that can be called. Behind the first round they come by their places.
void AutoBattleManager::AutoBornCard() {
  if (cards_.empty() || !playerData_.TryToBronCard(cards_[next_])) return;
  if (++next_ < cards_.size()) return;
  next_ = 0;
  // After the first round 2, 4, 1, 3 becomes 1, 2, 3, 4; later sorts change nothing.
  std::ranges::sort(cards_);
}

void AutoBattleManager::AutoReleaseSkills() {
  for (const BattleSkill& skill : playerData_.skillList) {
    if (skill.State != E_SKILLSTATE::AVAILABLE) continue;
    // Without a target the skill stays available and is tried again in the next step.
    if (const BattleUnitActor* target = TargetOf(skill))
      playerData_.TryToReleaseAdjutantSkill(skill.ID, target->Position());
  }
}

// Focus fire is nothing for it.
const BattleUnitActor* AutoBattleManager::TargetOf(const BattleSkill& skill) const {
  switch (skill.SkillConfig.Kind<GeneralSkillType>("Type")) {
    using enum GeneralSkillType;
    case linearBomb:
    case pointBomb:
    case circleBomb:
    case aerialMines: return GetAutoReleaseTarget(false);
    case buff:
    case callSolider: return GetAutoReleaseTarget(true);
    default: return nullptr;
  }
}

// The first of its soldiers in a fight, or whom he fires at.
const BattleUnitActor* AutoBattleManager::GetAutoReleaseTarget(bool isForOwnSide) const {
  for (const auto& unit : battle_.actors.Units()) {
    if (unit->camp != playerData_.camp || unit->IsDead()) continue;
    if (unit->curStrategy() != E_SOILDER_STRATEGY::Fire) continue;
    if (isForOwnSide) return unit.get();
    const BattleUnitActor* target = battle_.actors.GetUnit(unit->skillManager.currentAttackTarget);
    // When the target is gone or dead, the next firing soldier is asked instead.
    if (target && !target->IsDead()) return target;
  }
  return nullptr;
}

}  // namespace game
