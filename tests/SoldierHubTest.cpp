#include <fmt/format.h>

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
    for (const auto& [kind, star, level, count] : {std::tuple(101001, 1, 3, 1),
                                                   {101001, 1, 1, 1},
                                                   {101001, 1, 1, 1},
                                                   {101001, 2, 2, 1},
                                                   {101101, 1, 1, 10},
                                                   {101102, 1, 1, 8},
                                                   {101201, 1, 1, 5}}) {
      protomessage::BagSoldierInfo& card = account.cards.emplace_back();
      card.set_itemid(fmt::format("c{}", account.cards.size()));
      card.set_cardid(kind);
      card.set_star(star);
      card.set_level(level);
      card.set_quality(1);
      card.set_count(count);
    }
    account.cards[3].set_experience(140);  // of 200
    LogIn();
    Tap("m_Sprite_Army_Btn");
  }

  // "2 [3] 1 1", the chosen one in brackets.
  std::string Levels() {
    std::string levels;
    for (const host::Object& cell : host::FindObject("UI_Soldier_Info").FindChild("m_Grid").GetChildList()) {
      if (!cell.IsActive()) continue;
      const std::string level = cell.FindChild("Level").GetComponent<host::Label>().Text().substr(3);
      levels += cell.FindChild("HighLight").IsActive() ? "[" + level + "] " : level + " ";
    }
    return levels;
  }
};

TEST_F(SoldierHub, KeepsTheChosenCard) {
  EXPECT_EQ(Levels(), "[2] 3 1 1 ");
  Tap("m_Grid[2]");
  EXPECT_EQ(Levels(), "2 [3] 1 1 ");
  Tap("m_btn_star_sort");
  EXPECT_EQ(Levels(), "[3] 2 1 1 ");
  Tap("m_btn_level_sort");
  EXPECT_EQ(Levels(), "1 2 [3] 1 ");

  Tap("m_Equip_btn");
  EXPECT_EQ(Text("UI_Soldier_Equip/m_level_lbl"), "3");
  Tap("m_next_btn");
  Tap("m_next_btn");
  Tap("m_Info_btn");
  EXPECT_EQ(Levels(), "[1] 2 3 1 ");
  Tap("m_pre_btn");
  EXPECT_EQ(Levels(), "1 2 3 [1] ");

  Tap("m_btn_close");
  Tap("m_Sprite_Army_Btn");
  EXPECT_EQ(Levels(), "[2] 3 1 1 ");
}

TEST_F(SoldierHub, FeedsCardsToTheChosenOne) {
  const auto plan = [this] {
    return Text("m_level_lbl") + " " + Text("m_progress_lbl") + " " + Text("m_cost_lbl");
  };
  Tap("UI_Soldier_Blank/m_Upgrade_btn");
  EXPECT_EQ(plan(), "2 140/200 0");
  Tap("m_Grid[1]");
  EXPECT_EQ(plan(), "2+[00FF00]1[-] 215/200 100");
  Tap("m_Grid[2]");  // the cheaper ones are enough
  EXPECT_EQ(plan(), "2+[00FF00]1[-] 200/200 100");
  Received();
  Tap("m_upgrade_btn");
  Tap("m_upgrade_btn");
  Wait(0.1);
  EXPECT_EQ(Received(), "CSSoldierUpGrade {soldierId: \"c4\" cardId { soldierId: \"c6\" count: 6 }}\n");
  EXPECT_EQ(server.AccountOf("anna").Card("c4")->level(), 3);
  Wait(1);
  EXPECT_EQ(plan(), "3 270/300 0");  // what is left is still picked

  Tap("m_Grid[3]");
  Tap("m_upgrade_btn");
  Wait(1.1);
  Tap("m_Info_btn");
  EXPECT_EQ(Levels(), "[4] 3 1 ");
}

TEST_F(SoldierHub, PromotesTheChosenCard) {
  Tap("m_Grid[2]");
  Tap("m_Promote_btn");
  Tap("m_Grid[2]");
  Tap("m_Grid[3]");
  Tap("m_Grid[1]");  // two are enough
  EXPECT_EQ(Text("m_progress_lbl") + " " + Text("m_cost_lbl"), "2/2 200");
  Received();
  Tap("m_promote_btn");
  EXPECT_TRUE(HasText("A card of an army can't be used up"));
  Tap("m_Sure_Btn");
  EXPECT_EQ(Received(), "");

  Tap("m_Grid[2]");
  Tap("m_Grid[1]");
  Tap("m_promote_btn");
  Wait(0.1);
  EXPECT_EQ(Received(),
            "CSSoldierUpStar {soldierId: \"c1\" cardUId { soldierId: \"c3\" count: 1 } "
            "cardUId { soldierId: \"c7\" count: 1 }}\n");
  EXPECT_EQ(Text("m_title2") + ": " + Text("m_prop1_lbl") + " " + Text("m_prop11_lbl"), "Level 3: 22 23");
  Tap("m_Confirm");
  Tap("m_Info_btn");
  EXPECT_EQ(Levels(), "[3] 2 1 ");
}

}  // namespace

}  // namespace game
