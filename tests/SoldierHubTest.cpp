/*
 * Gives an account four cards, logs in and opens the army's window, then checks the order of the
 * cards and the place of the chosen one after sorting, after paging on the equip page and after
 * reopening.
 */
#include <fmt/format.h>

#include "host/Widgets.h"
#include "server/Account.h"
#include "struct.pb.h"
#include "tests/Play.h"

namespace game {

namespace {

struct SoldierHub : Play {
  // The second card is in an army.
  void SetUp() override {
    Play::SetUp();
    server::Account& account = server.AccountOf("anna");
    account.cards.clear();
    account.armies[0].clear_soldierids();
    auto& place = *account.armies[0].add_soldierids();
    place.set_index(0);
    place.set_soldierid("c2");
    for (const auto& [star, level] : {std::pair(1, 3), {1, 1}, {1, 1}, {2, 2}}) {
      protomessage::BagSoldierInfo& card = account.cards.emplace_back();
      // The card is already in the list here, so the ids run from c1 and the second one matches
      // the id placed in the army.
      card.set_itemid(fmt::format("c{}", account.cards.size()));
      card.set_cardid(101001);
      card.set_star(star);
      card.set_level(level);
      card.set_quality(1);
      card.set_count(1);
    }
    LogIn();
    Tap("m_Sprite_Army_Btn");
  }

  // "2 [3] 1 1", the chosen one in brackets.
  std::string Levels() {
    std::string levels;
    for (const host::Object& cell : host::FindObject("UI_Soldier_Info").FindChild("m_Grid").GetChildList()) {
      // Cuts off the three characters before the number; a shorter text would make substr throw.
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
  // The mark belongs to the card and not to its place: the one with level 3 goes from second to
  // first and then to third.
  EXPECT_EQ(Levels(), "[3] 2 1 1 ");
  Tap("m_btn_level_sort");
  EXPECT_EQ(Levels(), "1 2 [3] 1 ");

  Tap("m_Equip_btn");
  EXPECT_EQ(Text("UI_Soldier_Equip/m_level_lbl"), "3");
  Tap("m_next_btn");
  Tap("m_next_btn");
  Tap("m_Info_btn");
  // Paging goes round: from the third card, two steps lead past the fourth to the first, and one
  // step back from there leads to the last.
  EXPECT_EQ(Levels(), "[1] 2 3 1 ");
  Tap("m_pre_btn");
  EXPECT_EQ(Levels(), "1 2 3 [1] ");

  Tap("m_btn_close");
  Tap("m_Sprite_Army_Btn");
  EXPECT_EQ(Levels(), "[2] 3 1 1 ");
}

}  // namespace

}  // namespace game
