/*
 * Shows one daily dungeon with its rewards as a tab of the army editor, steps to its neighbours
 * and starts the battle. The dungeon in given is the whole state: it is set before the editor
 * opens, replaced by Step, and passed to the battle as it then stands.
 */
#include "Windows/Modes/UI_Dailydungeon_StageInfo.h"

#include "Data/AtlasManager.h"
#include "Data/AtlasResourceMapping.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Table.h"
#include "GameSystem/DailyDungeonManager.h"
#include "UI/Common/Faces.h"
#include "UI/Window.h"
#include "Windows/Modes/EditCommonArmy.h"

namespace game {

namespace {

struct Reward : ui::View {
  ItemFace item{this, {.icon = "Award_Bg/AwardIcon", .background = "Award_Bg", .count = "Award_Bg/num"}};
};

struct View : ui::View {
  ui::Label name{this, "m_SpecOp_Name"};
  ui::Row<Reward, 3> rewards{this, "m_Item"};
};

}  // namespace

// A daily dungeon beside the army that goes there. From here the player steps to the others.
class UI_Dailydungeon_StageInfo final : public ui::Window<View, DailyDungeon> {
  void Events() override {
    On("STAGINFO_FIGHT_BUTTON", [this] {
      if (given.row) The<DailyDungeonManager>().EnterBattle(given);
    });
    On("DAILYDUNGEON_UI_NEXT", [this] { Step(The<DailyDungeonManager>().GetNextDungeon(given)); });
    On("DAILYDUNGEON_UI_LAST", [this] { Step(The<DailyDungeonManager>().GetLastDungeon(given)); });
  }

  void OnShow() override {
    if (!given.row) return;
    view.name.SetText(GetText(given.row.Text("name")));
    view.rewards.Fill(given.GetRewards(),
                      [](Reward& slot, const Goods& reward) { ShowDungeonReward(slot.item, reward); });
  }

  // Null means that there is nothing to step to, and the shown dungeon stays. Otherwise the new
  // one is copied into given and OnShow is called directly, since the window is already open and
  // only needs new contents.
  void Step(const DailyDungeon* to) {
    if (!to) return;
    given = *to;
    OnShow();
  }
};

void Show_UI_Dailydungeon_StageInfo(DailyDungeon dungeon) {
  The<UI_Dailydungeon_StageInfo>().given = std::move(dungeon);
  EditCommonArmy(The<DailyDungeonManager>().army, ClassName<UI_Dailydungeon_StageInfo>());
}

void ShowDungeonReward(ItemFace& slot, const Goods& reward) {
  slot.Show(reward, GlobalFunction_SetRewardBgColor);
  const bool isOfServer = reward.id.empty();  // a drop names an id for its gold, too
  // The coin must come after Show, since it replaces the icon set there. Gold that has an id keeps
  // that icon.
  if (reward.type == E_ItemType::Gold && isOfServer)
    SetIconWithAtlasResourceMapping(slot.icon, AtlasResourceMapping::coin);
}

template ui::WindowBase& ui::Listed<UI_Dailydungeon_StageInfo>();

}  // namespace game
