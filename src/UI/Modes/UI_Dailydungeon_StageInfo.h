#pragma once

namespace game {

struct DailyDungeon;

// Opens the editor of the army for the daily dungeon, on this one.
void Show_UI_Dailydungeon_StageInfo(DailyDungeon dungeon);

}  // namespace game
