#pragma once

namespace game {

struct DailyDungeon;
struct Goods;
struct ItemFace;

// Opens the editor of the army for the daily dungeon, on this one.
void Show_UI_Dailydungeon_StageInfo(DailyDungeon dungeon);

// One of the rewards of a dungeon, here and in the list. Gold is a coin.
void ShowDungeonReward(ItemFace& slot, const Goods& reward);

}  // namespace game
