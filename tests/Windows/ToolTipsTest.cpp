/*
 * Checks the tooltips of rewards and cards: where they stand, what they say, what they sell and
 * when they vanish. The fixture opens a small window with one grid, whose cells answer to a long
 * press. Some tests get the tooltip by pressing a cell, others call UIToolTips directly with the
 * window's root, the thing to explain and the way it was asked for. They share the one window
 * UI_ToolTips, so a loop has to close it before its next case.
 */
#include "Data/PlayerData/PlayerCardsData.h"
#include "Windows/Common/RewardList.h"
#include "Windows/ToolTips/UI_ToolTips.h"
#include "host/Screen.h"
#include "tests/OpenWindow.h"
#include "tests/Play.h"

namespace game {

namespace {

using enum E_ItemType;

struct RewardsView : ui::View {
  RewardList rewards{this, "m_grid", UIPrefabDefines::pathStageRewardItem, host::Press::LongPressBegin};
};

struct ToolTips : BasePlay {
  void SetUp() override {
    BasePlay::SetUp();
    window.emplace("Rewards", "m_grid grid\n");
  }
  // The window goes first, while the game that it belongs to is still running.
  void TearDown() override {
    window.reset();
    Play::TearDown();
  }

  // All that the tooltip says.
  static std::string Texts() {
    // An empty label leaves a bare bar, so "10||||" is a 10 followed by three empty labels. Labels
    // below an inactive parent are left out.
    std::string texts;
    for (const auto& label : host::FindObject("UI_ToolTips").FindAllChildWithComponent<host::Label>())
      if (label.IsActiveInHierarchy()) texts += label.Text() + "|";
    return texts;
  }

  // Optional, because the window can't be opened when the fixture is constructed, but after
  // BasePlay::SetUp() has run.
  std::optional<Open<RewardsView>> window;
};

TEST_F(ToolTips, StandBesideWhatIsHeld) {
  auto& rewards = (*window)->rewards;
  const std::tuple<Goods, host::Vec2, const char*> corners[] = {
      {{SoldierCard, "101001"}, {-900, 480}, "m_SoldierTips"},
      {{GeneralCard, "4003"}, {900, 480}, "m_GeneralTips"},
      {{Equip, "26001"}, {-900, -480}, "m_EquipTips"},
      {{Gift, "22001"}, {900, -480}, "m_GiftTips"}};
  for (const auto& [goods, corner, kind] : corners) {
    SCOPED_TRACE(kind);
    rewards.InitServerRewardList({}, {goods});
    const host::Object cell = rewards.cells[0].root;
    cell.SetPosition({corner.x, corner.y, 0});
    Press("m_grid[1]");
    // Long enough for the list to take it as a long press.
    Wait(0.6);
    const host::Object tip = host::FindObject("UI_ToolTips");
    EXPECT_TRUE(tip.FindChild(kind).IsActive());
    const host::Vec3 size = host::WidgetBounds(tip, tip).size, way = tip.Position() - cell.Position();
    // The tooltip lies towards the middle of the screen. One of 400 by 300 for a cell at (-900,
    // 480) has its position 250 further right and 100 lower, at (-650, 380).
    EXPECT_EQ(way.x, (corner.x < 0 ? 1 : -1) * (size.x + 100) / 2);
    EXPECT_EQ(way.y, (corner.y < 0 ? 1 : -1) * (size.y - 100) / 2);
    Release();
    Tap("m_mask");
  }
}

TEST_F(ToolTips, TellWhatEachThingIs) {
  // A soldier gives the same text for a third value of 0 as for none. A shop item adds its price
  // behind the contents of the gift, and a Material is expected to give no text at all.
  struct Case {
    Goods goods;
    UIToolTips::Details details;
    const char* texts;
  } const cases[] = {
      {{SoldierCard, "101001", 2},
       {},
       "Riflemen|[077828]Green[-]|Rifleman|100|20|1|8|22|12|4|4|From the campaign|"},
      {{SoldierCard, "101008", 0},
       {},
       "Flamethrowers|[5a1386]Purple[-]|Flamethrower|120|40|1|5|24|9|3|3|From the shop|"},
      {{SoldierCard, "101008"},
       {},
       "Flamethrowers|[5a1386]Purple[-]|Flamethrower|120|40|1|5|24|9|3|3|From the shop|"},
      {{SoldierCard, "101101"}, {}, "Soldier experience|Raises the level of soldiers|the daily dungeon|"},
      {{GeneralCard, "4003", 3},
       {},
       "General Stone|1|United States|20|200|Focus fire|Squads nearby attack one enemy|Trap|Blasts when an "
       "enemy steps in and deals 60 damage|"},
      {{Equip, "26007"},
       {.level = 7},
       "Sight|Level.7|[ea7f00]Orange[-]|Attack|10||||From the daily dungeon|"},
      {{Equip, "26008"}, {}, "Equipment experience|Raises the level of equipment|special operations|"},
      {{Gold}, {}, "Gold|Pays for battles and upgrades| the campaign the base|"},
      {{Gift, "22001"}, {}, "Level gift|Gold x 100|Diamonds x 10|"},
      {{Gift, "22001"}, {.shopItem = "23401"}, "Level gift|Gold x 100|Diamonds x 10|200|"},
      {{Gift, "22001"}, {.shopItem = "23402"}, "Level gift|Gold x 100|Diamonds x 10|5||"},
      {{PlayerBuff, "1"}, {}, "More gold from battles|More experience from battles|"},
      {{PlayerBuff, "2"}, {}, "More gold from battles|"},
      {{Material, "25001"}, {}, ""}};
  for (const auto& [goods, details, texts] : cases) {
    UIToolTips::ShowCommonForDropType((*window)->root, goods, UIToolTips::Click, details);
    EXPECT_EQ(Texts(), texts);
    // The second icon belongs to buff 1, the one with two effects to tell.
    EXPECT_EQ(bool(IsVisible("m_buff_Icon2")), goods.type == PlayerBuff && goods.id == "1");
    Hide("UI_ToolTips");
  }
}

TEST_F(ToolTips, SellGiftsOfTheShop) {
  // Opens the gift as an offer of the shop and buys it. The tooltip must close with the tap
  // itself; the wait after that leaves time for a request.
  const auto buy = [&](const char* shopItem) {
    UIToolTips::ShowCommonForDropType((*window)->root, {Gift, "22001"}, UIToolTips::Click,
                                      {.shopItem = shopItem});
    Tap("m_Gift_BuyBtn");
    EXPECT_FALSE(IsShown("UI_ToolTips"));
    Wait(0.1);
  };
  Received();
  // This offer asks first: nothing is sent until the question with the price of 200 is confirmed.
  // Offer 23501 below goes out at once.
  buy("23401");
  EXPECT_EQ(Received(), "");
  EXPECT_EQ(Text("m_content_Last"), "200. Go on?");
  Tap("m_Sure_Btn");
  Wait(0.1);
  EXPECT_EQ(Received(), "CSShopBuy {shopDataList { itemID: 23401 count: 1 }}\n");
  buy("23501");
  EXPECT_EQ(Received(), "CSShopBuy {shopDataList { itemID: 23501 count: 1 }}\n");
  UIToolTips::ShowCommonForDropType((*window)->root, {Gift, "22001"});
  EXPECT_FALSE(IsVisible("m_Gift_BuyBtn"));
}

TEST_F(ToolTips, EndWithTheTouchThatTheyExplain) {
  (*window)->rewards.InitServerRewardList({}, {{Gold}});
  const CardData& card = *The<PlayerCardsData>().GetCardArray().at(0);
  // The touch is the same in both rounds, and the given way alone decides whether the tooltip
  // outlives it. It lasts 0.1, less than the 0.6 for which a cell is held above, so the tooltip
  // seen here is the one shown by the direct call.
  for (const auto how : {UIToolTips::LongPress, UIToolTips::Click}) {
    Press("m_grid[1]");
    UIToolTips::ShowSoldier((*window)->root, card, how);
    Wait(0.1);
    EXPECT_TRUE(IsShown("UI_ToolTips"));
    Release();
    Wait(0.1);
    EXPECT_EQ(bool(IsShown("UI_ToolTips")), how == UIToolTips::Click);
  }
}

}  // namespace

}  // namespace game
