/*
 * Lists the daily dungeons and opens the one that is pressed. Both OnShow and the update event go
 * through ShowDungeons, which refills the list from DailyDungeonManager. Each item keeps the
 * dungeon it shows and each reward slot its goods, so the handlers work from what the player sees.
 */
#include "Data/AtlasManager.h"
#include "Data/ConfigData/StageTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/TextConfigMapping.h"
#include "Data/Times.h"
#include "GameSystem/DailyDungeonManager.h"
#include "UI/Common/Faces.h"
#include "UI/Window.h"
#include "Windows/Common/UI_Arena_Rules.h"
#include "Windows/Modes/UI_Dailydungeon_StageInfo.h"
#include "Windows/ToolTips/UI_ToolTips.h"

namespace game {

namespace {

// Qualities 1 to 5 pick a colour in order and other values fall back to the first: 3 gives
// "lan_Section", while 0 and 6 give "Bai_Section".
std::string Frame(int quality) {
  constexpr const char* colors[] = {"Bai", "lv", "lan", "zi", "cheng"};
  return std::string(colors[quality >= 1 && quality <= 5 ? quality - 1 : 0]) + "_Section";
}

struct Reward : ui::View {
  ItemFace item{this, {.icon = "Icon", .background = "", .count = "num"}};
};

struct DungeonItem : ui::View {
  ui::Label name{this, "Top/Chapter_Name"}, refreshTime{this, "Top/Chapter_Content"};
  ui::Sprite picture{this, "Sprite_Fighting_Right_Btn/icon"};
  ui::Sprite frame{this, "sprite_bg/Sprite_getiao/m_Rewards_Clother_Bg"};
  ui::Row<Reward, 3> rewards{this, "sprite_bg/Sprite_getiao/m_Rwards#_BG/m_Rwards#_Clo_BG"};
  // A copy of its own, so a press does not depend on the list from which the item was filled.
  DailyDungeon dungeon;

  void Show(const DailyDungeon& shown) {
    dungeon = shown;
    name.SetText(GetText(dungeon.row.Text("name")));
    // The cast comes before the division, so the fraction is kept: 90500 gives 90.5, not 90.
    refreshTime.SetText(GF_FormatTimeStyleDay(double(dungeon.refreshTime) / 1000));
    frame.SetSpriteName(Frame(dungeon.row.Whole("quality")));
    if (const Row map = The<LevelInfo>().Find(dungeon.stage))
      SetIconWithAtlasResourceMapping(picture, map.Icon("picture"));
    rewards.Fill(dungeon.GetRewards(),
                 [](Reward& slot, const Goods& reward) { ShowDungeonReward(slot.item, reward); });
  }
};

struct View : ui::View {
  ui::ScrollView scroll{this, "m_Item_ScrollView"};
  ui::List<DungeonItem> dungeons{this, "m_Shop_Item_hero", "m_ItemGrid"};
};

}  // namespace

// The dungeons that are open, a tab of the hub.
class UI_DailyDungeon final : public ui::Window<View> {
  void Events() override {
    On("DAILYDUNGEON_ITEM", view.dungeons,
       [](const DungeonItem& item) { Show_UI_Dailydungeon_StageInfo(item.dungeon); });
    // The three ids share one handler, because the slot is found from the pressed widget and not
    // from the id. If the widget belongs to no slot, no tooltip appears.
    for (const char* id : {"DAILYDUNGEON_REW1", "DAILYDUNGEON_REW2", "DAILYDUNGEON_REW3"}) {
      On(id, view.dungeons, [](const DungeonItem& item, const host::Object& widget) {
        if (const Reward* reward = item.rewards.Of(widget))
          UIToolTips::ShowCommonForDropType(widget, reward->item.goods);
      });
    }
    On("CAMPAIGH_RULE_BUTTON",
       [] { ShowRules(TextConfigMapping::SpecOpsRuleTitle, TextConfigMapping::SpecOpsRuleContent); });
    scope.On(GLOBAL_EVENT_SEVERMSG::DAILYDUNGEON_UI_UPDATE, [this] { ShowDungeons(); });
  }

  void OnShow() override {
    view.scroll.SetEnabled(true);
    ShowDungeons();
  }

  void ShowDungeons() { view.dungeons.Fill(The<DailyDungeonManager>().GetDungeons(), &DungeonItem::Show); }
};

template ui::WindowBase& ui::Listed<UI_DailyDungeon>();

}  // namespace game
