/*
 * Plays the shop from the login to the purchase: goods for gold, goods for diamonds, recharges for
 * cash, and card draws with their reveal. A case taps a button, gives the server a moment to
 * answer, and then compares the messages sent, the money and the labels. Many steps tap twice or
 * cut the line, to see that one wish is never paid for twice. The account on the server can be
 * changed directly, which sets up prices that can or can't be paid.
 */
#include "Data/ConfigData/ShopTables.h"
#include "Data/PlayerData/PlayerData.h"
#include "UI/List.h"
#include "Windows/Armies/UI_SelectSodier.h"
#include "enum.pb.h"
#include "host/headless/Platform.h"
#include "server/Account.h"
#include "tests/Play.h"

namespace game {

namespace {

using namespace protomessage;

// Built on Play and not on BasePlay: the login happens in Open or in the case, so the account can
// be changed before it.
struct Shop : Play {
  void Open(const char* tab) {
    LogIn();
    Tap("m_Sprite_shop_Btn");
    Until(IsShown("UI_Shop"));
    Tap(tab);
    // Drops the messages of the login and of the opening, so that a case compares only its own.
    Received();
  }
  void Answer() { Wait(0.1); }
  // Riflemen, flamethrowers and experience, whatever else the pools hold.
  void DrawKnownCards() {
    // The numbers go by position: the two zeros of CardPool 24003 leave only its third entry to be
    // drawn.
    server.AccountOf("anna").draws = {
        {"CardPool 24001", {1000000}}, {"CardPool 24002", {1000000}}, {"CardPool 24003", {0, 0, 1000000}}};
  }

  static std::int64_t Money(ProtoCurrency currency) { return The<PlayerData>().GetCurrency(currency); }
};

TEST_F(Shop, SellsForGoldAtOnce) {
  Open("m_btn_Recovery");
  EXPECT_EQ(Text("m_ItemGrid_Recharge[1]/m_SoldierName"), "Howitzer");
  Tap("m_ItemGrid_Recharge[1]/m_buyBtn");
  Tap("m_ItemGrid_Recharge[1]/m_buyBtn");  // too fast to be meant
  Answer();
  EXPECT_EQ(server.Received("CSShopBuy"), 1);
  EXPECT_EQ(Money(GOLD), 900);
  EXPECT_EQ(Text("m_ItemGrid_Recharge[1]/m_buyBtn/Label"), "Sold out");
  // The price has to go with the offer, not only the text of the button.
  EXPECT_FALSE(HasValue("m_ItemGrid_Recharge[1]/m_moneyLabel", "100"));

  Hear("SCShopUpdateItem", "shopDataList {itemID: 23502 count: 0}");
  EXPECT_EQ(Text("m_ItemGrid_Recharge[2]/m_buyBtn/Label"), "Sold out");
  // Offers that were asked for before the purchase answer nothing.
  Tap("m_ItemGrid_Recharge[3]/m_buyBtn");
  // The new list arrives while the purchase is still under way and puts 23504 into the first cell,
  // where the next tap lands.
  server.Push("SCShopData", "shopDataList {itemID: 23504 count: 1}");
  Wait(0.02);
  Tap("m_ItemGrid_Recharge[1]/m_buyBtn");
  Answer();
  // Only 100 has gone since the 900 above, although two buttons were tapped.
  EXPECT_EQ(Money(GOLD), 800);
}

TEST_F(Shop, AsksBeforeItTakesDiamonds) {
  Open("m_btn_Honroshop");
  Tap("m_ItemGrid_Soldier[3]/m_buyBtn");
  EXPECT_TRUE(HasText("20. Go on?"));
  Tap("m_Cancel_Btn");
  Answer();
  // A cancelled question must send nothing; only the second try, which is confirmed, costs its 20
  // diamonds.
  EXPECT_EQ(Received(), "");
  Tap("m_ItemGrid_Soldier[3]/m_buyBtn");
  Tap("m_Sure_Btn");
  Answer();
  EXPECT_EQ(Received(), "CSShopBuy {shopDataList { itemID: 23103 count: 1 }}\n");
  EXPECT_EQ(Money(DIAMOND), 980);

  // The fourth cell sells no card: it renews the offers, for 10 diamonds, from 980 to 970.
  Tap("m_ItemGrid_Soldier[4]/m_buyBtn");
  Tap("m_Sure_Btn");
  Answer();
  EXPECT_EQ(Received(), "CSShopGoldRefresh {}\n");
  EXPECT_EQ(Money(DIAMOND), 970);
}

TEST_F(Shop, LeavesCashToThePhone) {
  Open("m_btn_Concurrency");
  EXPECT_EQ(Text("m_ItemGrid_Recharge[2]/m_itemIcon/Label"), "Bonus +10");
  Journal();
  Tap("m_ItemGrid_Recharge[2]/m_buyRechargeBtn");
  Answer();
  EXPECT_EQ(Asked("PayOrderForm"), "PayOrderForm sample.diamonds 5");
  // The order goes to the payment of the phone, and the server hears nothing of it at this point.
  EXPECT_EQ(Received(), "");
}

TEST_F(Shop, OpensOnThePageThatIsWanted) {
  Open("m_btn_Conscription");
  // The button leads from the draws to the recharges. Once the shop was closed and opened again,
  // it starts on the soldiers and not on the page that was left.
  Tap("UI_Shop/m_shop_btn");
  Answer();
  EXPECT_TRUE(IsVisible("m_ItemGrid_Recharge"));
  EXPECT_FALSE(IsVisible("m_BG_DrawSoldier"));
  Tap("m_btn_return");
  Tap("m_Sprite_shop_Btn");
  Until(IsShown("UI_Shop"));
  EXPECT_TRUE(IsVisible("m_ItemGrid_Soldier"));
}

TEST_F(Shop, OpensForWhoeverHasTooFewDiamonds) {
  // Set before the login, so that the client learns of the empty purse from the start.
  server.AccountOf("anna").currencies[DIAMOND] = 0;
  LogIn();
  Show("UI_Purchase_Key");
  Tap("m_Purchase_Btn");
  EXPECT_TRUE(HasText("Not enough diamonds"));
  Tap("m_Sure_Btn");
  Until(IsShown("UI_Shop"));
  Tap("m_ItemGrid_Recharge[2]/m_buyRechargeBtn");
}

TEST_F(Shop, ListsWhatTheServerOffers) {
  Open("m_btn_Honroshop");
  Hear("SCShopData", "shopDataList {itemID: 23102} lastRefreshTime: 5000000000000");
  EXPECT_TRUE(HasText("Sight"));
  EXPECT_FALSE(HasText("Armoured car"));
  // In this table page 1 is open and comes first, while page 3 is closed. The tap on the closed
  // page gives a message and leaves the offers on the screen, so Sight is still there.
  The<ShopPageState>().Init("id|open|first\r\n#\r\n1|1|1\r\n3|0|0\r\n");
  Tap("m_btn_General");
  EXPECT_TRUE(HasText("Coming soon") && HasText("Sight"));
  // The page can't change, but its offers are asked for anew, and 23101 brings back the armoured
  // car.
  server.Answer("SCShopData", "shopDataList {itemID: 23101}");
  Tap("UI_Shop/m_shop_btn");  // leads to one that is closed, too
  Answer();
  EXPECT_TRUE(HasText("Armoured car"));
}

TEST_F(Shop, RemindsOfPagesThatWereNotOpened) {
  LogIn();
  Tap("m_Sprite_shop_Btn");
  Until(IsShown("UI_Shop"));
  EXPECT_TRUE(HasDot("m_btn_Honroshop") && HasDot("m_btn_Concurrency"));
  Tap("m_btn_Concurrency");
  EXPECT_TRUE(HasDot("m_btn_Honroshop") && !HasDot("m_btn_Concurrency"));
}

TEST_F(Shop, BringsNewGoodsAtMidnight) {
  Set("time", "2026-01-31T22:57:00");
  Open("m_btn_Honroshop");
  // At 22:57:00 midnight is 1:03:00 away, so 01:02:00 comes after one minute and 59:59 about two
  // minutes later, when the hours are no longer shown.
  Until(HasText("01:02:00"), 90);
  Until(HasText("59:59"), 200);
  Set("time", "2026-01-31T23:59:50");
  Received();
  // Runs from ten seconds before midnight to ten seconds after it. The goods must be asked for
  // once, not with each tick, and the countdown then starts again from a whole day.
  Wait(20);
  EXPECT_EQ(server.Received("CSShopData"), 1);
  Until(HasText("23:59:30"));
}

TEST_F(Shop, TellsWhatItSells) {
  Open("m_btn_General");
  Tap("m_ItemGrid_Hero[1]");
  EXPECT_TRUE(IsShown("UI_ToolTips"));
  Hide("UI_ToolTips");
  Tap("m_ItemGrid_Hero[1]/m_heroIcon");
  EXPECT_TRUE(IsShown("UI_General_Preview"));
  Tap("UI_General_Preview/m_BackBtn");

  The<CardPoolData>().Init(
      "id|weight\r\n#\r\n24001|101001:1:1:60,25001:2:1:10\r\n24002|101008:1:4:100\r\n"
      "24003|101003:1:1:30\r\n");
  ShowSelectSodier({.window = "MainUI_Win"});  // below the shop
  Tap("m_btn_Conscription");
  Tap("m_DrawSoldierTipsIcon");
  EXPECT_EQ(Text("UI_Recruiting_Preview/m_Grid[1]/Name"), "Riflemen");
  EXPECT_EQ(Text("UI_Recruiting_Preview/m_Grid[2]/Name"), "Flamethrowers");
  Tap("UI_Recruiting_Preview/m_Close_Btn");
  // The picker of soldiers has a close button of the same name, and the one tapped in the preview
  // must not close it.
  EXPECT_TRUE(IsShown("UI_SelectSodier"));
  Tap("m_DrawSoldierTipsIcon_scroll");
  EXPECT_FALSE(HasText("Flamethrowers"));
}

// ---- Draws ----

TEST_F(Shop, DrawsOneCard) {
  DrawKnownCards();
  Open("m_btn_Conscription");
  Journal();
  Tap("m_buySoldierBtn_scroll");
  Tap("m_buySoldierBtn_scroll");
  Until(IsShown("UI_DrawCardResult"));
  EXPECT_EQ(server.Received("CSDrawCard"), 1);
  EXPECT_EQ(Text("m_Fuel_Cost"), "1");
  // The reveal is timed closely: after 3.4 seconds the card and the button are still hidden, and
  // 0.3 seconds later the name is there.
  Wait(3.4);
  EXPECT_FALSE(IsVisible("m_One_Soldier_Popup") || IsVisible("m_Buy_Again_Btn"));
  Wait(0.3);
  EXPECT_EQ(Text("m_SingleSoldier_Name"), "Riflemen");

  server.Answer("SCDrawCard", "success: 2");
  Tap("m_Buy_Again_Btn");
  Until(HasText("Not enough draw tickets"));
  // The picture makes room for the message and comes back once it is confirmed.
  EXPECT_FALSE(IsVisible("m_Person_Icon"));
  Tap("m_Sure_Btn");
  EXPECT_TRUE(IsVisible("m_Person_Icon"));
  Received();
  Tap("m_Buy_Again_Btn");
  Answer();
  EXPECT_EQ(Received(), "CSDrawCard {multiple: 23202}\n");

  Tap("m_Back_Btn");
  // Longer than a reveal takes, so a result that came after the player left would have opened its
  // window again by now.
  Wait(4);
  EXPECT_TRUE(IsShown("UI_Shop") && !IsShown("UI_DrawCardResult"));
}

TEST_F(Shop, SellsOnceOnADeadLine) {
  Open("m_btn_Conscription");
  server.Silent();
  // Four taps get no answer on the dead line. None of them may be sent late after the new
  // connection, so with the last tap the server counts a single draw.
  for (int i = 0; i < 4; ++i) {
    Tap("m_buySoldierBtn_scroll");
    Wait(11);
  }
  server.Cut();
  Until(IsShown("UI_Login_remind"), 1);
  Wait(60);
  Tap("UI_Login_remind/m_Btn");
  Wait(0.04);
  Tap("m_buySoldierBtn_scroll");
  Until(IsShown("UI_DrawCardResult"));
  EXPECT_EQ(server.Received("CSDrawCard"), 1);
}

TEST_F(Shop, OffersNoDrawOfAnEarlierLogin) {
  Open("m_btn_Conscription");
  host::headless::LogOutOfPlatform();
  LogIn("bob");
  // Bob's answer holds no offers. If anna's were still known, the tap below would send a draw.
  server.Answer("SCShopData", "lastRefreshTime: 5000000000000");
  Tap("m_Sprite_shop_Btn");
  Until(IsShown("UI_Shop"));
  Tap("m_btn_Conscription");
  Received();
  Tap("m_buySoldierBtn");
  Answer();
  EXPECT_EQ(Received(), "");
}

TEST_F(Shop, RevealsTenCardsOneByOne) {
  const auto revealed = [] {
    const host::Object grid = host::FindObject("UI_DrawCardResult").FindChild("m_Grid");
    // Counts from the first cell up to the first one that isn't shown, so a gap would end the
    // count.
    int count = 0;
    while (ui::ShownCell(grid, count)) ++count;
    return count;
  };
  DrawKnownCards();
  Open("m_btn_Conscription");
  Tap("m_buySoldierBtn");
  Until(IsShown("UI_DrawCardResult"));
  // Ten cards cost 90 of the 1000 diamonds.
  EXPECT_EQ(Money(DIAMOND), 910);
  EXPECT_EQ(Text("m_Fuel_Cost"), "90");
  EXPECT_EQ(revealed(), 1);
  Wait(2.2);
  EXPECT_EQ(revealed(), 3);

  // The fourth is a changed one, which has the screen to itself.
  Until(HasValue("m_SingleSoldier_Name", "Flamethrowers"), 1);
  EXPECT_FALSE(IsVisible("m_Back_Btn"));
  Wait(4);
  // The fourth card waits for the player: 4 seconds pass without a fifth, and only the tap lets
  // the others follow.
  EXPECT_EQ(revealed(), 4);
  Tap("m_HoleWnd_Btn");
  EXPECT_EQ(Text("UI_DrawCardResult/m_Grid[4]/m_Soldier_Name"), "[5a1386]Flamethrowers[-]");
  Wait(0.8);
  // The next card doesn't come at once after the tap; the remaining six need the longer wait
  // below.
  EXPECT_EQ(revealed(), 4);
  Wait(6);
  EXPECT_EQ(revealed(), 10);

  server::Account& account = server.AccountOf("anna");
  // One diamond short of the price of 90, then exactly enough. The change is made on the server
  // without telling the client.
  account.currencies[DIAMOND] = 89;
  Tap("m_Buy_Again_Btn");
  Until(HasText("Too few diamonds"));
  Tap("m_Sure_Btn");
  account.currencies[DIAMOND] = 90;
  Tap("m_Buy_Again_Btn");
  Answer();
  // A new draw starts again from its first card and shows none of the ten before.
  EXPECT_EQ(revealed(), 1);
}

}  // namespace

}  // namespace game
