/*
 * Tells the player what a new level brings: higher level caps, more gold per hour and gifts.
 * OnShow takes the level from the player's data, and ShowLevel compares its table row with that of
 * the level before. Once the window's closing animation has ended, the next result of the battle
 * follows.
 */
#include <fmt/format.h>

#include "Battle/BattleScene.h"
#include "Data/ConfigData/CostTables.h"
#include "Data/ConfigData/ShopTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/PlayerData/PlayerData.h"
#include "Data/TextConfigMapping.h"
#include "UI/Common/Faces.h"
#include "UI/Window.h"
#include "Windows/Battle/AfterBattle.h"
#include "host/Presentation.h"

namespace game {

namespace {

struct Gift : ui::View {
  ItemFace item{this, {.icon = "i_icon", .background = "i_color", .name = "i_Name", .count = "i_Number"}};
};

struct View : ui::View {
  ui::Bound<host::EffectPlayer> effect{this, "m_Level_Bg"};
  ui::Label headline{this, "m_LevelUp_Label"}, level{this, "m_Player_LevelUp"};
  ui::Label gold{this, "m_Bujizhongxin_label"}, moreGold{this, "m_Add_Bujizhongxin"};
  ui::Label generals{this, "m_General_label"}, soldiers{this, "m_Soldier_label"}, gear{this, "m_Gear_label"};
  ui::List<Gift> gifts{this, "m_DropItem", "m_dropGrd"};
};

}  // namespace

// The player has risen a level.
class UI_Player_LevelUp final : public ui::Window<View> {
  void Events() override {
    On("UI_LEVELUP_NEXT_BTN", [this] { Hide(); });
  }

  void OnShow() override {
    const int level = The<PlayerData>().GetLevel();
    // The gain is measured against level - 1, so at level 1 there is nothing to compare and only
    // the effect plays.
    if (level > 1) ShowLevel(level);
    view.effect.PlayEffect();
  }

  void ShowLevel(int level) {
    using namespace TextConfigMapping;
    view.headline.SetText(fmt::format("{} {}!", GetText(Level), level));
    view.level.SetText(std::to_string(level));
    // The caps for generals, soldiers and gear all equal the player's level, so one number serves
    // three lines.
    view.generals.SetText(fmt::format("{}:{}", GetText(GeneralLevelCap), level));
    view.soldiers.SetText(fmt::format("{}:{}", GetText(SoldierLevelCap), level));
    view.gear.SetText(fmt::format("{}:{}", GetText(GearLevelCap), level));

    const Row row = The<ExpConfigData>().Get(level);
    const Row before = The<ExpConfigData>().Get(level - 1);
    // Gold and gifts need both rows. If one is missing they keep their former content, while the
    // level and the caps above are already set.
    if (!row || !before) return;
    // The table's gold is multiplied by 60 for an hour. With 5 in this row and 4 in the one
    // before, the labels show 300 and (+60).
    const double perHour = row.Number("gold") * 60;
    view.gold.SetText(fmt::format("{}:{}", GetText(GoldOutputPerHour), ToText(perHour)));
    view.moreGold.SetText(fmt::format("(+{})", ToText(perHour - before.Number("gold") * 60)));
    view.gifts.Fill(The<GeneralGiftInfo>().GetGoods(row.Text("giftId")), [](Gift& cell, const Goods& goods) {
      cell.item.Show(goods, GlobalFunction_SetRewardBgColor);
    });
  }

  void OnMaskLayerClick() override { Finish(); }
  void OnAnimationBackwardFinished() override {
    // Opened here and not by the button, so the next window waits for the animation. Outside a
    // battle nothing follows.
    if (BattleScene* battle = The<SceneManager>().Battle()) ShowNextResultUI(*battle);
  }
};

template ui::WindowBase& ui::Listed<UI_Player_LevelUp>();

}  // namespace game
