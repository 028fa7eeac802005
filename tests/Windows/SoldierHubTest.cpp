/*
 * Checks what soldier cards gain from feeding and promotion, first with the planning functions
 * alone and then through the windows of the hub. SetUp() gives the account seven cards, c1 to c7,
 * before the login, and the window tests use these ids in the requests they expect and the
 * messages they let the game hear. FeedSoldierCard() and PlanPromotion() return plans, which
 * Sent() turns into text for comparison. Levels() shows the order of the list together with the
 * chosen card, which has to survive sorting, changes of tab and purchases.
 */
#include <fmt/format.h>

#include "Data/Formulas/Feeding.h"
#include "Data/Formulas/Promotion.h"
#include "host/Widgets.h"
#include "server/Account.h"
#include "struct.pb.h"
#include "tests/Play.h"

namespace game {

namespace {

struct SoldierHub : Play {
  // The second card is in an army. Behind the soldiers come experience cards, worth 25 and 10, and promotion
  // cards.
  void SetUp() override {
    Play::SetUp();
    server::Account& account = server.AccountOf("anna");
    account.cards.clear();
    account.armies[0].clear_soldierids();
    auto& place = *account.armies[0].add_soldierids();
    place.set_index(0);
    place.set_soldierid("c2");
    // The first row spells out std::tuple, and the type of the braced rows follows from it.
    for (const auto& [kind, star, level, count] : {std::tuple(101001, 1, 3, 1),
                                                   {101001, 1, 1, 1},
                                                   {101001, 1, 1, 1},
                                                   {101001, 2, 2, 1},
                                                   {101101, 1, 1, 10},
                                                   {101102, 1, 1, 8},
                                                   {101201, 1, 1, 5}}) {
      protomessage::BagSoldierInfo& card = account.cards.emplace_back();
      // The card is already in the list when the size is read, so the ids run from c1 to c7.
      card.set_itemid(fmt::format("c{}", account.cards.size()));
      card.set_cardid(kind);
      card.set_star(star);
      card.set_level(level);
      card.set_quality(1);
      card.set_count(count);
    }
    // This is c4, the one soldier with two stars. It stands first in the hub and is chosen at the
    // start.
    account.cards[3].set_experience(140);  // of 200
    LogIn();
    Tap("m_Sprite_Army_Btn");
  }

  // In the shop to which the hub itself leads, and back.
  void Buy(const char* page, const char* offer) {
    Tap("UI_Soldier_Blank/m_shop_btn");
    Until(IsShown("UI_Shop"));
    Tap(page);
    Tap(std::string(offer) + "/m_buyBtn");
    Wait(0.1);
    Tap("UI_Shop/m_btn_return");
  }

  // "2 [3] 1 1", the chosen one in brackets.
  std::string Levels() {
    std::string levels;
    for (const host::Object& cell : host::FindObject("UI_Soldier_Info").FindChild("m_Grid").GetChildList()) {
      if (!cell.IsActive()) continue;
      // Cuts off the three characters of "Lv."; a shorter text would make substr() throw. A space
      // follows each level, which is why the expected strings end with one.
      const std::string level = cell.FindChild("Level").GetComponent<host::Label>().Text().substr(3);
      levels += cell.FindChild("HighLight").IsActive() ? "[" + level + "] " : level + " ";
    }
    return levels;
  }
};

std::string Sent(const std::vector<IdCount>& plan) {
  std::string sent;
  // The space stands before each id, so that the text can follow the colon of an expected result.
  for (const auto& [id, count] : plan) sent += fmt::format(" {} {}", id, count);
  return sent;
}

PlayerCardsData::Card Card(const char* id, const char* kind, int level, int exp, int count = 1) {
  return std::make_shared<CardData>(
      CardData{.ItemID = id, .CardID = kind, .Level = level, .Star = 1, .Count = count, .Experience = exp});
}

// In these cases level n takes n * 100 experience and costs n * 50 gold. Soldiers go in whole and
// first; experience cards then fill the level that is reached, the cheapest first. In the mixed
// case the rifles bring 40 + 100, which passes the 100 of level 1 and leaves 40 of 200. Eight
// cheap cards give 80 and four dear ones 100, enough for the last 80. That makes 280 given, two
// levels and 50 + 100 gold.
TEST_F(SoldierHub, WhatACardGainsByWhatItIsFed) {
  const auto dear = Card("dear", "101101", 1, 0, 10), cheap = Card("cheap", "101102", 1, 0, 8);
  const auto rifles = Card("rifles", "101001", 3, 30);     // worth 10 + 60 + 30
  const auto veteran = Card("veteran", "101001", 9, 200);  // 10 + 180 + 200
  // Three dear cards give 75 where 60 are missing, while six cheap ones give exactly 60. At level
  // 10 a soldier is still planned, but no experience card and no gold.
  const struct {
    const char* name;
    int level, exp;
    PlayerCardsData::Cards fed;
    const char* result;  // levels gained, experience given, gold: what is sent
  } cases[] = {
      {"nothing", 1, 40, {}, "+0 0 0:"},
      {"what the level takes of a stack", 1, 40, {dear}, "+1 75 50: dear 3"},
      {"the cheapest first, exactly full", 1, 40, {dear, cheap}, "+1 60 50: cheap 6"},
      {"a whole stack and some of the next", 2, 0, {dear, cheap}, "+1 205 100: cheap 8 dear 5"},
      {"one, since the level is full", 1, 100, {dear}, "+1 25 50: dear 1"},
      {"a soldier", 1, 40, {rifles}, "+1 100 50: rifles 1"},
      {"soldiers, through all levels", 1, 40, {veteran, rifles}, "+2 490 150: veteran 1 rifles 1"},
      {"mixed, the soldier first", 1, 40, {dear, cheap, rifles}, "+2 280 150: rifles 1 cheap 8 dear 4"},
      {"up to the last level", 9, 880, {veteran}, "+1 390 450: veteran 1"},
      {"and no further", 10, 900, {veteran, dear}, "+0 390 0: veteran 1"},
  };
  for (const auto& [name, level, exp, fed, result] : cases) {
    const Feeding feeding = FeedSoldierCard(*Card("x", "101001", level, exp), fed);
    EXPECT_EQ(
        fmt::format("+{} {} {}:", feeding.Levels(), feeding.Given(), feeding.Gold()) + Sent(feeding.Plan()),
        result)
        << name;
  }
}

// Two cards are needed here. A stack of promotion cards is split, as in 2 out of 5, but soldiers
// go by the whole stack: after one promotion card a pair makes it 3 of 2.
TEST_F(SoldierHub, WhatAStarTakes) {
  const auto copy = Card("copy", "101001", 1, 0), pair = Card("pair", "101001", 1, 0, 2);
  const auto one = Card("one", "101201", 1, 0), stack = Card("stack", "101201", 1, 0, 5);
  const struct {
    PlayerCardsData::Cards picked;
    const char* result;
  } cases[] = {
      {{}, "0/2:"},
      {{stack}, "2/2: stack 2"},
      {{copy, stack}, "2/2: copy 1 stack 1"},
      {{one, stack}, "2/2: one 1 stack 1"},
      {{one, pair}, "3/2: one 1 pair 2"},
  };
  for (const auto& [picked, result] : cases) {
    const Promotion promotion = PlanPromotion(*Card("x", "101001", 1, 0), picked);
    EXPECT_EQ(fmt::format("{}/{}:", promotion.given, promotion.needed) + Sent(promotion.plan), result);
  }
}

TEST_F(SoldierHub, KeepsTheChosenCard) {
  EXPECT_EQ(Levels(), "[2] 3 1 1 ");
  Tap("m_Grid[2]");
  EXPECT_EQ(Levels(), "2 [3] 1 1 ");
  Tap("m_btn_star_sort");
  EXPECT_EQ(Levels(), "[3] 2 1 1 ");
  Tap("m_btn_level_sort");
  EXPECT_EQ(Levels(), "1 2 [3] 1 ");

  Tap("m_Equip_btn");
  EXPECT_EQ(host::FindObject("m_Tabs").GetComponent<host::TabSelectMarkAnimation>().Button(), "m_Equip_btn");
  Tap("m_equip_btn1");  // lists the pieces for one place
  EXPECT_EQ(Text("UI_Soldier_Equip/m_level_lbl"), "3");
  // In the order 1 2 3 1 the chosen card is the third. The first step leads to the last card, and
  // the second wraps round to the first. Going back from there wraps to the last again.
  Tap("m_next_btn");
  Tap("m_next_btn");
  Tap("m_Info_btn");
  EXPECT_EQ(Levels(), "[1] 2 3 1 ");
  Tap("m_pre_btn");
  EXPECT_EQ(Levels(), "1 2 3 [1] ");

  Tap("m_btn_close");
  Tap("m_Sprite_Army_Btn");
  // A hub that is opened anew has forgotten both the sorting and the choice.
  EXPECT_EQ(Levels(), "[2] 3 1 1 ");
  Tap("m_Equip_btn");
  // c4 is the chosen card, so its loss must pass the choice on, here to c1 with level 3.
  Hear("SCBagDeleteSoldier", "soldierID: 'c4'");
  EXPECT_EQ(Text("UI_Soldier_Equip/m_level_lbl"), "3");

  EXPECT_FALSE(IsSeen("UI_Soldier_Equip/m_Grid[6]"));
  Buy("m_btn_Honroshop", "m_ItemGrid_Soldier[2]");
  EXPECT_TRUE(IsSeen("UI_Soldier_Equip/m_Grid[6]"));
  Tap("m_Info_btn");
  // The purchase brings another soldier of level 1, and the choice stays with c1.
  Buy("m_btn_Recovery", "m_ItemGrid_Recharge[1]");
  EXPECT_EQ(Levels(), "[3] 1 1 1 ");
}

TEST_F(SoldierHub, TellsWhetherTheChosenCardCanGetAStar) {
  // The choice moves from c4 to c1, which has one star and needs two cards. Once c3 and c7 are
  // gone, c2 alone is left of its kind and star.
  Tap("m_next_btn");
  EXPECT_TRUE(HasDot("m_Promote_btn"));
  Hear("SCBagDeleteSoldier", "soldierID: ['c3', 'c7']");
  EXPECT_FALSE(HasDot("m_Promote_btn"));
  Hear("SCRefreshBagByDrop", "bagInfo {soldier {itemID: 'x' cardID: 101001 star: 1 count: 1}}");
  EXPECT_TRUE(HasDot("m_Promote_btn"));

  Hear("SCBagDeleteSoldier", "soldierID: ['c1', 'c2', 'c4', 'x']");  // all that he has
  EXPECT_FALSE(HasDot("m_Promote_btn"));
  // y comes without a count, and z holds the two cards that a card with one star needs.
  Hear("SCRefreshBagByDrop",
       "bagInfo {soldier {itemID: 'y' cardID: 101001 star: 1} "
       "soldier {itemID: 'z' cardID: 101001 star: 1 count: 2}}");
  EXPECT_TRUE(HasDot("m_Promote_btn"));
}

TEST_F(SoldierHub, FeedsCardsToTheChosenOne) {
  const auto plan = [this] {
    return Text("m_level_lbl") + " " + Text("m_progress_lbl") + " " + Text("m_cost_lbl");
  };
  Tap("UI_Soldier_Blank/m_Upgrade_btn");
  EXPECT_EQ(plan(), "2 140/200 0");
  // 60 are missing up to 200, so three cards of 25 are planned: 140 + 75 = 215.
  Tap("m_Grid[1]");
  EXPECT_EQ(plan(), "2+[00FF00]1[-] 215/200 100");
  Tap("m_Grid[2]");  // the cheaper ones are enough
  EXPECT_EQ(plan(), "2+[00FF00]1[-] 200/200 100");
  Received();
  Tap("m_upgrade_btn");
  // This tap falls before the answer and must not send a second request.
  Tap("m_upgrade_btn");
  Wait(0.1);
  EXPECT_EQ(Received(), "CSSoldierUpGrade {soldierId: \"c4\" cardId { soldierId: \"c6\" count: 6 }}\n");
  EXPECT_EQ(server.AccountOf("anna").Card("c4")->level(), 3);
  Wait(1);
  // Ten cards of 25 and two of 10 remain: 250 + 20 = 270. That is short of 300, so there is no
  // level to pay for.
  EXPECT_EQ(plan(), "3 270/300 0");  // what is left is still picked

  // This is c3, a soldier of level 1 worth 10 + 20 = 30, which fills 270 up to exactly 300. It is
  // missing from the list afterwards.
  Tap("m_Grid[3]");
  Tap("m_upgrade_btn");
  Tap("m_Info_btn");  // before the answer
  Wait(0.1);
  EXPECT_EQ(Levels(), "[4] 3 1 ");
}

TEST_F(SoldierHub, PromotesTheChosenCard) {
  // The third of these cards serves in the arena.
  for (const char* widget : {"m_Grid[4]", "m_Promote_btn", "m_Grid[3]", "m_Grid[1]", "m_promote_btn"})
    Tap(widget);
  EXPECT_TRUE(HasText("A card of an army can't be used up"));
  for (const char* widget : {"m_Sure_Btn", "m_Info_btn"}) Tap(widget);

  Tap("m_Grid[2]");
  Tap("m_Promote_btn");
  EXPECT_FALSE(HasText("Lv.2"));  // that one has another star
  // c2 and c3 take both places, so the tap on the promotion cards that follows changes nothing.
  Tap("m_Grid[2]");
  Tap("m_Grid[3]");
  Tap("m_Grid[1]");  // two are enough
  EXPECT_EQ(Text("m_progress_lbl") + " " + Text("m_cost_lbl"), "2/2 200");
  Received();
  Tap("m_promote_btn");
  EXPECT_TRUE(HasText("A card of an army can't be used up"));
  Tap("m_Sure_Btn");
  EXPECT_EQ(Received(), "");

  // Another tap takes c2 out again and makes room for a promotion card beside c3.
  Tap("m_Grid[2]");
  Tap("m_Grid[1]");
  Tap("m_promote_btn");
  // Leaving the tab and picking the same cards once more must not lead to a second request while
  // the first is unanswered.
  Tap("m_Info_btn");
  Tap("m_Promote_btn");
  Tap("m_Grid[3]");
  Tap("m_Grid[1]");
  Tap("m_promote_btn");  // there is no answer yet
  Wait(0.1);
  EXPECT_EQ(Received(),
            "CSSoldierUpStar {soldierId: \"c1\" cardUId { soldierId: \"c3\" count: 1 } "
            "cardUId { soldierId: \"c7\" count: 1 }}\n");
  EXPECT_EQ(Text("m_title2") + ": " + Text("m_prop1_lbl") + " " + Text("m_prop11_lbl"), "Level 3: 22 23");
  Tap("m_Confirm");
  Tap("m_Info_btn");
  // c1 now has two stars, as c4 has, and the higher level, so it comes first; c3 is used up.
  EXPECT_EQ(Levels(), "[3] 2 1 ");
}

}  // namespace

}  // namespace game
