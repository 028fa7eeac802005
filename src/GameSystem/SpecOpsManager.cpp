/*
 * Remembers the progress that the server tells for each type of chapter, and turns the row of a
 * stage into the settings of a battle that the army then enters.
 */
#include "GameSystem/SpecOpsManager.h"

#include "Battle/BattleEntry.h"
#include "Data/Table.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

void SpecOpsManager::ParseSpecInfoFromServer(const SCOpenSpecialOpsView& view) {
  // The map isn't cleared first: a type that the view leaves out keeps its earlier progress.
  for (const SpecialOpsInfo& info : view.pbspecialopsinfo())
    progress_[info.specialopstype()] = {info.unlocklevel(), info.choosedlevel()};
}

auto SpecOpsManager::GetProgress(const Row& chapter) const -> Progress {
  const auto found = progress_.find(chapter.Whole("type"));
  // A type not told yet gives zeros for both levels.
  return found == progress_.end() ? Progress() : found->second;
}

void SpecOpsManager::EnterBattle(const Row& stage) const {
  // A percentage: 80 becomes a base health of 0.8, while 0 or less means full health, 1. The two
  // monster coefficients are handed on undivided.
  const double health = stage.Number("hp_ratio");
  army.EnterBattle({.battleType = BATTLE_SPECIAL_OPS_TYPE,
                    .stage = stage.Text("stage"),
                    .baseHealth = health > 0 ? health / 100 : 1,
                    .monsters = MonsterConfigData::Grade{.quality = stage.Whole("monster_quality"),
                                                         .star = stage.Whole("monster_star"),
                                                         .level = stage.Number("monster_lv"),
                                                         .healthRatio = stage.Number("coefficient_hp"),
                                                         .attackRatio = stage.Number("coefficient_atk")},
                    .id = stage.Key()});
}

}  // namespace game
