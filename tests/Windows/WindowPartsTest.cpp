/*
 * Checks parts that several windows share: the bars with the player's currencies and the lists of
 * rewards. Small views hold the part in question, and Open<> gives each a window for as long as
 * the variable lives. Currencies change through messages that the game hears as if from the
 * server; then the labels, icons and opened windows are read. The fixture starts each test with
 * 1000 gold and an empty record of requests.
 */
#include <fmt/format.h>

#include "Data/PlayerData/PlayerData.h"
#include "Framework/The.h"
#include "Global/TimeUtils.h"
#include "Windows/Common/RewardList.h"
#include "Windows/Common/TopResource.h"
#include "Windows/Common/UITopResource.h"
#include "struct.pb.h"
#include "tests/OpenWindow.h"
#include "tests/Play.h"

namespace game {

namespace {

struct WindowParts : BasePlay {
  void SetUp() override {
    BasePlay::SetUp();
    SetGold(1000);
    Received();
  }
  void SetGold(int total) {
    // Doubled braces are how fmt writes single ones, so the game hears currency { type: GOLD
    // value: 1000 }. The value is the new total and not a difference.
    Hear("SCCurrencyChange", fmt::format("currency {{ type: GOLD value: {} }}", total));
  }
};

struct BarView : ui::View {
  TopResource resources{this};
};

TEST_F(WindowParts, GoldCountsUpToTheNewTotal) {
  Open<BarView> window("Base", "m_TopResource");
  EXPECT_EQ(Text("m_gold_number"), "1K");
  // From here on a new total is held back until AddGold() lets the number count up to it.
  window->resources.PrepareAnimation();
  SetGold(1100);
  EXPECT_EQ(Text("m_gold_number"), "1K");
  window->resources.AddGold({0, 0, 0}, 100);
  // Half a second leads half way from 1000 to 1100.
  Wait(0.5);
  EXPECT_EQ(Text("m_gold_number"), "1.05K");
  EXPECT_TRUE(window->resources.gold.flight.IsActive());
  // Preparing again stops the count where it is, at 1050.
  window->resources.PrepareAnimation();  // for the next harvest
  Wait(0.6);
  EXPECT_EQ(Text("m_gold_number"), "1.05K");
  // Even an amount of 0 sets the count going again, since it runs to the player's total and not to
  // a sum of the amounts.
  window->resources.AddGold({0, 0, 0}, 0);
  Wait(1.1);
  EXPECT_EQ(Text("m_gold_number"), "1.1K");
  EXPECT_FALSE(window->resources.gold.flight.IsActive());
  SetGold(900);
  EXPECT_EQ(Text("m_gold_number"), "900");

  window->resources.PrepareAnimation();
  // UpdateData() ends the preparation, so the gold that is added next starts no flight.
  window->resources.UpdateData();  // the window was covered
  window->resources.AddGold({0, 0, 0}, 100);
  Wait(1.1);
  EXPECT_FALSE(window->resources.gold.flight.IsActive());
  window->resources.PrepareAnimation();  // but nothing comes
  SetGold(800);
  EXPECT_EQ(Text("m_gold_number"), "900");
  // A preparation that nothing follows runs out by itself, and then the number catches up.
  Wait(11);
  EXPECT_EQ(Text("m_gold_number"), "800");
}

TEST_F(WindowParts, EachBarHasItsOwnShopButton) {
  Open<BarView> below("Base", "m_TopResource");
  {
    // The upper window lives until the end of this block. After that the lower bar must still
    // follow the gold and answer to its own button.
    Open<BarView> above("Army", "AnchorTopRight");
    EXPECT_EQ(above->resources.root.LocalPosition(), host::Vec3(-426, -30, 0));
    Tap("Army/m_shop_btn");
    Wait(0.1);
    EXPECT_EQ(Received(), "CSShopData {}\n");
    // With this type the same button leads to the purchase of keys and not to the shop.
    above->resources.SetShowType(TopResource_ShowType::MilitaryExploitAndKeys);
    Tap("Army/m_shop_btn");
    EXPECT_TRUE(IsShown("UI_Purchase_Key"));
  }
  SetGold(900);
  EXPECT_EQ(Text("Base/m_gold_number"), "900");
  Tap("Base/m_shop_btn");
  Wait(0.1);
  EXPECT_EQ(Received(), "CSShopData {}\n");
}

TEST_F(WindowParts, ABarShowsTwoCurrencies) {
  Hear("SCCurrencyChange", "currency { type: MILITARY_EXPLOIT value: 7 }");
  Hear("SCCurrencyChange", "currency { type: DIAMOND value: 2000 }");
  Hear("SCCurrencyChange", "currency { type: ARENA_CHALLENGE_TIMES value: 5 }");
  Open<BarView> window("Base", "m_TopResource");
  using enum TopResource_ShowType;
  // The names of the types don't give the order: DiamondAndTicket puts the tickets first. Gold is
  // shortened to 1K, while 2000 diamonds are written out. The 3 tickets are not set in this test
  // but belong to the state it starts with.
  const std::tuple<TopResource_ShowType, const char*, const char*, const char*, const char*> cases[] = {
      {GoldAndDiamond, "coin", "1K", "money", "2000"},
      {GoldAndTicket, "coin", "1K", "Scroll", "3"},
      {DiamondAndTicket, "Scroll", "3", "money", "2000"},
      {DiamondAndMilitaryExploit, "JunGong", "7", "money", "2000"},
      {MilitaryExploitAndKeys, "JunGong", "7", "Key", "5"}};
  for (const auto& [type, firstIcon, first, secondIcon, second] : cases) {
    window->resources.SetShowType(type);
    EXPECT_EQ(window->resources.gold.icon.SpriteName(), firstIcon);
    EXPECT_EQ(Text("m_gold_number"), first);
    EXPECT_EQ(window->resources.diamond.icon.SpriteName(), secondIcon);
    EXPECT_EQ(Text("m_diamond_number"), second);
  }
}

TEST_F(WindowParts, AGoldBuffTakesThePlaceOfTheIcon) {
  // The end of the buff is reckoned from the server's time, so the heartbeat has to come first.
  Until(WasSent("CSHeartBeat"), 100);
  // 90 * 1000 milliseconds are a minute and a half, of which the label shows the whole minute,
  // "1m".
  const auto end = std::int64_t(The<TimeUtils>().GetCurrentServerTime()) + 90 * 1000;
  Hear("SCBuffData", fmt::format("pbBuffData {{ buffTemplateId: 1 endTime: {} }}", end));
  Open<BarView> window("Base", "m_TopResource");
  const host::Object icon = window->resources.gold.icon;
  const host::Object buff = window->resources.root.FindChild("m_gold_buf");
  EXPECT_TRUE(icon.IsActive());  // it was not told what to show
  window->resources.SetShowType(TopResource_ShowType::GoldAndDiamond);
  EXPECT_FALSE(icon.IsActive());
  EXPECT_EQ(Text("m_gold_buf_leftTime"), "1m");
  // Another currency in this place gets the icon back, although the buff is still running.
  window->resources.SetShowType(TopResource_ShowType::DiamondAndTicket);
  EXPECT_TRUE(icon.IsActive());
  EXPECT_FALSE(buff.IsActive());
  window->resources.SetShowType(TopResource_ShowType::GoldAndDiamond);
  // One second more than the buff lasts.
  Wait(91);
  EXPECT_TRUE(icon.IsActive());
  EXPECT_FALSE(buff.IsActive());
}

struct OlderView : ui::View {
  UITopResource resources{this};
};

TEST_F(WindowParts, AnOlderBarShowsPlainNumbers) {
  // This bar doesn't shorten its numbers: it says 1000 where the other one says 1K.
  Open<OlderView> window("Archive", "m_supply_number label\nm_gold_number label\nm_diamond_number label\n");
  EXPECT_EQ(Text("m_gold_number"), "1000");
  SetGold(1234);
  EXPECT_EQ(Text("m_gold_number"), "1234");
}

struct RewardsView : ui::View {
  // A tap explains a reward unless another gesture is given, as it is for the held list. The plain
  // list names no prefab and gets cells with other backgrounds.
  RewardList tapped{this, "m_tapped", UIPrefabDefines::pathStageRewardItem};
  RewardList held{this, "m_held", UIPrefabDefines::pathStageRewardItem, host::Press::LongPressBegin};
  RewardList plain{this, "m_plain"};
};

TEST_F(WindowParts, RewardsComeAfterResources) {
  Open<RewardsView> window("Rewards", "m_tapped grid\nm_held grid\nm_plain grid\n");
  // In the tapped list the entry with 100 shows its count, while the one with 30 shows item_random
  // in that place. The plain list shows both counts.
  const Drop drop{{{.type = E_ItemType::Equip, .id = "26001", .star = 2, .count = 4}, 1, 1, 100},
                  {{.type = E_ItemType::Material, .id = "25001", .count = 5}, 1, 1, 30}};
  // A resource without a type appears as gold. Its negative count is written with the sign and in
  // red.
  const std::vector<ResourceReward> resources{{.count = -5}};
  // The second filling must replace the first: three cells are expected, not six.
  for (const bool isCountShow : {false, true})
    window->tapped.InitConfigRewardList(resources, drop, {isCountShow});
  window->plain.InitConfigRewardList({}, drop);
  EXPECT_EQ(Look("Rewards"), R"(Rewards
  m_tapped           grid
    ItemBox1         button
      item_Color     sprite
      item_typeIcon  sprite "resultmoney"
      item_Name      label "Gold"
      item_count     label "-5"
    ItemBox2         button
      item_Color     sprite "Bg_lv"
      item_typeIcon  sprite "equip_26001"
      item_Name      label "Rifle"
      item_count     label "4"
    ItemBox3         button
      item_Color     sprite "Bg_bai"
      item_typeIcon  sprite "material_25001"
      item_Name      label "Parts"
      item_random    sprite
  m_held             grid
  m_plain            grid
    ItemBox1         button
      item_Color     sprite "Soldier_Bg_Lv"
      item_typeIcon  sprite "equip_26001"
      item_Name      label "Rifle"
      item_count     label "4"
    ItemBox2         button
      item_Color     sprite "Soldier_Bg_Bai"
      item_typeIcon  sprite "material_25001"
      item_Name      label "Parts"
      item_count     label "5"
)");
  EXPECT_EQ(window->tapped.cells[0].item.count.Color(), (host::Color{1, 0, 0}));
}

TEST_F(WindowParts, EachListExplainsItsOwnRewards) {
  Open<RewardsView> window("Rewards", "m_tapped grid\nm_held grid\nm_plain grid\n");
  protomessage::DropItemInfo item;
  item.set_droptype("DIAMOND_DROP");
  window->tapped.InitServerRewardList({{.count = 5}}, {});
  window->held.InitServerRewardList({}, {ToGoods(item)});
  // A short tap is not the gesture of this list, so it explains nothing.
  Tap("m_held[1]");
  EXPECT_FALSE(IsShown("UI_ToolTips"));
  Press("m_held[1]");
  Wait(0.6);
  EXPECT_EQ(Text("m_Res_Name"), "Diamonds");
  Release();
  // The tooltip has to be gone before the other list is tapped, or the name read at the end could
  // be the old one.
  Tap("m_mask");
  EXPECT_FALSE(IsShown("UI_ToolTips"));
  Tap("m_tapped[1]");
  EXPECT_EQ(Text("m_Res_Name"), "Gold");
}

}  // namespace

}  // namespace game
