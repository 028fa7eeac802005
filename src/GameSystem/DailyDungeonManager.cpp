/*
 * Turns the server's list of daily dungeons into entries joined with their table rows, lets the
 * player step through them and starts their battles. Parse replaces the whole list, so pointers
 * from GetNextDungeon and GetLastDungeon hold only until the next one. Both searches need
 * dungeons_ in rising order of index, which Parse gives by counting.
 */
#include "GameSystem/DailyDungeonManager.h"

#include <algorithm>

#include "Battle/BattleEntry.h"
#include "Data/ConfigData/DropConfigData.h"
#include "Data/ConfigData/StageTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

std::vector<Goods> DailyDungeon::GetRewards() const {
  std::vector<Goods> rewards;
  if (gold > 0) rewards.push_back({.type = E_ItemType::Gold, .count = gold});
  const Drop drop = The<DropConfigData>().GetDropInfoByDropID(row.Text("dropId"));
  std::ranges::transform(drop, std::back_inserter(rewards), &DropEntry::Least);
  return rewards;
}

void DailyDungeonManager::Parse(const SCOpenGuerdonEctypeView& view) {
  dungeons_.clear();
  int index = 0;
  for (const GuerdonEctypeInfo& dungeon : view.pbguerdonectypeinfo()) {
    // Counted before the check, so unknown dungeons leave a gap: if the second of three has no
    // row, the indexes are 1 and 3.
    ++index;
    const Row row = The<DailyDungeonData>().Get(dungeon.guerdonectypeid());
    if (!row) continue;
    dungeons_.push_back({.row = row,
                         .stage = std::to_string(dungeon.stageid()),
                         .index = index,
                         .refreshTime = InRange(dungeon.surplusrefreshtime()),
                         .gold = InRange(dungeon.goldnum())});
  }
  Brocast(GLOBAL_EVENT_SEVERMSG::DAILYDUNGEON_UI_UPDATE);
}

const DailyDungeon* DailyDungeonManager::GetNextDungeon(const DailyDungeon& from) const {
  // Searches by index instead of address, so from may be a copy from an older list, or its own
  // index may be gone.
  const auto next = std::ranges::upper_bound(dungeons_, from.index, {}, &DailyDungeon::index);
  return next == dungeons_.end() ? nullptr : &*next;
}

const DailyDungeon* DailyDungeonManager::GetLastDungeon(const DailyDungeon& from) const {
  // With indexes 1 and 3, both 3 and 2 lead back to 1, and 1 gives null.
  const auto place = std::ranges::lower_bound(dungeons_, from.index, {}, &DailyDungeon::index);
  return place == dungeons_.begin() ? nullptr : &*std::prev(place);
}

void DailyDungeonManager::EnterBattle(const DailyDungeon& dungeon) const {
  const Row row = dungeon.row;
  army.EnterBattle({.battleType = BATTLE_GUERDON_TYPE,
                    .hudName = GetText(row.Text("name")),
                    .stage = dungeon.stage,
                    .monsters = MonsterConfigData::Grade{.quality = row.Whole("quality"),
                                                         .star = row.Whole("monster_star"),
                                                         .healthRatio = row.Number("hpRatio"),
                                                         .attackRatio = row.Number("atkRatio")},
                    .gold = dungeon.gold,
                    .id = row.Key()});
}

}  // namespace game
