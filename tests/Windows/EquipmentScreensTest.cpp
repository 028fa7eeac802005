/*
 * Checks how a piece of equipment grows when others are fed to it, and how worn pieces change the
 * numbers of a card. The first test calls FeedSoldierEquip on hand-made pieces and compares the
 * result as one line of text. The others tap through the windows: Open leads to the equipment of
 * the first card, and PutOn waits for the server's answer. Where a test taps on without that wait,
 * it acts on purpose while the request is still under way.
 */
#include <fmt/format.h>

#include "Data/ConfigData/EquipTables.h"
#include "Data/Formulas/Feeding.h"
#include "Framework/The.h"
#include "server/Account.h"
#include "tests/BattlePlay.h"

namespace game {

namespace {

// The first card of the new player is a squad of riflemen: 100 health, 20 attack, reach 8.
struct EquipmentScreens : BattlePlay {
  void Open() {
    Tap("m_Sprite_Army_Btn");
    Tap("m_Equip_btn");
  }
  void PutOn(const char* cell) {
    Tap(cell);
    Tap("m_bag_equip_btn");
    Wait(0.1);
  }
};

// Pieces are shared pointers because the lists of fed pieces hold them that way. A count above 1
// makes a stack, which can be used up in part.
std::shared_ptr<SoldierEquipData> Piece(const char* id, const char* kind, int level, int exp, int count = 1) {
  auto piece = std::make_shared<SoldierEquipData>();
  piece->equipUUID = id;
  piece->equipTempId = kind;
  piece->level = level;
  piece->exp = exp;
  piece->count = count;
  return piece;
}

TEST_F(EquipmentScreens, APieceGrowsByWhatItIsFed) {
  const auto rifle = Piece("rifle", "26001", 1, 0), helmet = Piece("helmet", "26002", 3, 30);
  // In the cases below the helmet brings 90 experience, the worn rifle 400 and each manual 100.
  const auto worn = Piece("worn", "26001", 4, 320), manuals = Piece("manuals", "26008", 1, 0, 5);
  const auto one = Piece("one", "26008", 1, 0, 1);
  // These rows serve the last two cases: a kind that brings no experience, and a level 12 that
  // needs none. A level 13 follows it, yet the piece must stay at 12.
  The<SoldierEquipConfigData>().Add("id|quality|type_2|exp\r\n#\r\n9|1|2|0\r\n");
  The<SoldierEquipExpConfigData>().Add("level|type1_exp|type1_exp_gold\r\n#\r\n12|0|0\r\n13|100|0\r\n");
  // Single pieces are used before stacks, whatever their order in the list, and a stack gives only
  // what fills the level. In the mixed case, worn brings 400: 300 fill level 3 and 100 remain.
  // Level 4 needs 400, so three manuals complete it, and the gold is 150 + 200 = 350. A bar that
  // is already full still takes one manual to rise, except at level 10, where experience stops at
  // 1000.
  const struct {
    const char* name;
    std::shared_ptr<SoldierEquipData> piece;
    PlayerEquipsData::Pieces fed;
    const char* result;  // levels gained, experience of how much, gold: what is sent
  } cases[] = {
      {"nothing", Piece("x", "26001", 2, 40), {}, "+0 40/200 0:"},
      {"one piece", Piece("x", "26001", 2, 40), {helmet}, "+0 130/200 0: helmet 1"},
      {"a piece that fills the level", Piece("x", "26001", 2, 110), {helmet}, "+1 0/300 100: helmet 1"},
      {"a piece that fills two", Piece("x", "26001", 1, 0), {worn}, "+2 100/300 150: worn 1"},
      {"what the level takes of a stack", Piece("x", "26001", 2, 40), {manuals}, "+1 40/300 100: manuals 2"},
      {"one, since the level is full", Piece("x", "26001", 2, 200), {manuals}, "+1 100/300 100: manuals 1"},
      {"a whole stack", Piece("x", "26007", 2, 40), {manuals}, "+0 540/1000 0: manuals 5"},
      {"mixed, the piece first",
       Piece("x", "26001", 3, 0),
       {manuals, worn},
       "+2 0/500 350: worn 1 manuals 3"},
      {"two stacks for two levels",
       Piece("x", "26001", 1, 0),
       {one, manuals},
       "+2 0/300 150: one 1 manuals 2"},
      {"up to the last level", Piece("x", "26001", 9, 880), {worn}, "+1 380/1000 450: worn 1"},
      {"and no further", Piece("x", "26001", 10, 900), {worn, rifle}, "+0 1000/1000 0: worn 1 rifle 1"},
      {"a full bar takes nothing", Piece("x", "26001", 10, 1000), {manuals}, "+0 1000/1000 0:"},
      {"a level that needs nothing", Piece("x", "26001", 12, 0), {rifle}, "+0 0/0 0: rifle 1"},
      {"a stack that is worth nothing", Piece("x", "26001", 1, 0), {Piece("y", "9", 1, 0, 3)}, "+0 0/100 0:"},
  };
  for (const auto& [name, piece, fed, result] : cases) {
    const Feeding feeding = FeedSoldierEquip(*piece, fed);
    std::string shown =
        fmt::format("+{} {}/{} {}:", feeding.Levels(), feeding.Exp(), feeding.Need(), feeding.Gold());
    // An empty plan adds nothing, so such a line ends with the colon.
    for (const auto& [id, count] : feeding.Plan()) shown += fmt::format(" {} {}", id, count);
    EXPECT_EQ(shown, result) << name;
  }
}

TEST_F(EquipmentScreens, WhatACardWearsCountsInItsNextBattle) {
  server.AccountOf("anna").level = 10;  // pieces grow no further than their player
  Open();
  EXPECT_EQ(Text("m_Grid[1]/Name"), "Sight");  // the best piece comes first
  PutOn("m_Grid[1]");
  EXPECT_EQ(Text("m_prop2_lbl"), "20[00ff00]+10");
  EXPECT_EQ(Text("m_Grid[1]/Name"), "Backpack");

  // With a slot chosen, the worn piece and the one picked from the bag are shown side by side,
  // each with its own button.
  Tap("m_equip_btn1");
  EXPECT_EQ(Text("m_Grid[1]/Name"), "Rifle");
  Tap("m_Grid[1]");
  EXPECT_EQ(Text("m_body_equip/name_lbl") + ": " + Text("equip_btn/label"), "Sight: Take off");
  EXPECT_EQ(Text("m_bag_equip/name_lbl") + ": " + Text("m_bag_equip_btn/label"), "Rifle: Put on");

  Tap("m_body_upgrade_btn");
  EXPECT_EQ(Text("m_level_next"), "1(+0)");
  EXPECT_EQ(Text("m_Grid[1]/Name") + Text("m_Grid[1]/Count"), "Care manual5");
  Tap("m_Grid[1]");
  // All five manuals are used up: the level rises by one with nothing left over, at a price of 50
  // gold.
  EXPECT_EQ(Text("m_level_next") + " " + Text("m_progress_lbl") + " " + Text("m_cost_lbl"),
            "2(+1) 0/1000 50");
  EXPECT_EQ(Text("m_property_info1/property_value_lbl"), "10+[00FF00]2[-]");
  Received();
  Tap("m_Upgrade_btn");
  // The second tap comes before the answer and must not send a second request.
  Tap("m_Upgrade_btn");
  Wait(0.1);
  EXPECT_EQ(Received(),
            "CSSoldierEquipUpGrade {equipId: \"e5\" equipCardId { soldierId: \"e6\" count: 5 }}\n");
  EXPECT_EQ(Text("m_level_next") + " " + Text("m_progress_lbl") + " " + Text("m_Grid[1]/Name"),
            "2(+0) 0/1000 Rifle");

  // The refusal arrives when the upgrade tab is already closed. The tip must still appear, and the
  // bonus stays at the 12 reached before.
  server.Answer("SCSoldierEquipUpResult", "status: CODE_GOLD_NOT_ENOUGH");
  Tap("m_Grid[1]");
  Tap("m_Upgrade_btn");
  Tap("m_Back_btn");  // before the answer
  Wait(0.1);
  EXPECT_TRUE(HasText("Too little gold"));
  EXPECT_EQ(Text("m_prop2_lbl"), "20[00ff00]+12");
  Tap("m_Info_btn");
  // This tab adds base and bonus: 20 + 12 = 32 attack. The text is kept to be compared with the
  // unit in battle.
  const std::string numbers = Text("m_prop1_lbl") + " " + Text("m_prop2_lbl");
  EXPECT_EQ(numbers, "100 32");

  BattleEntry battle = BattleOf(protomessage::BATTLE_PVE_TYPE);
  battle.self = {};
  battle.self.UpdateDataByTeam({.cards = {"c1"}});  // a general would help them, too
  Fight(battle);
  Tap("m_soldier1");
  Wait(0.1);
  const BattleUnitActor& rifleman = *Units(E_CAMP::PLAYER).at(0);
  EXPECT_EQ(ToText(rifleman.health) + " " + ToText(rifleman.attack), numbers);
}

TEST_F(EquipmentScreens, TakenOffItLiesInTheBagAgain) {
  Open();
  Tap("m_equip_btn1");
  EXPECT_FALSE(HasText("Take off"));
  // The second cell holds the rifle, as the check after taking it off confirms.
  PutOn("m_Grid[2]");
  Tap("m_equip_btn1");
  Tap("equip_btn");
  Wait(0.1);
  EXPECT_EQ(Text("m_prop2_lbl"), "20");
  EXPECT_EQ(Text("m_Grid[2]/Name"), "Rifle");

  for (const char* widget : {"m_Grid[2]", "m_bag_equip_btn", "m_Grid[2]"}) Tap(widget);  // before the answer
  Wait(0.1);
  EXPECT_EQ(Text("m_bag_equip_btn/label"), "Take off");
  Tap("m_bag_equip_btn");
  Wait(0.1);

  // Only the next request is refused. The one after it succeeds, which is why the attack below
  // starts at 20 + 10 = 30.
  server.Answer("SCSoldierEquipOnResult", "status: CODE_SOLDIER_EQUIP_NOT_EXIST");
  PutOn("m_Grid[2]");

  // The numbers follow on whichever tab the player looks at by then.
  for (const char* widget : {"m_Grid[2]", "m_bag_equip_btn", "m_Promote_btn"}) Tap(widget);
  Wait(0.1);
  std::string attack = Text("m_prop2_lbl");
  int level = 1;
  for (const char* tab : {"m_Promote_btn", "UI_Soldier_Blank/m_Upgrade_btn", "m_Info_btn"}) {
    Tap(tab);
    // The server reports the worn rifle one level higher while a tab is open. Levels 2, 3 and 4
    // add 2 attack each, so the three tabs show 32, 34 and 36.
    Hear("SCUpdateSoldierEquips",
         fmt::format("soldierEquip {{equipUUID: 'e1' equipTempId: 26001 level: {} count: 1 soldierId: 'c1'}}",
                     ++level));
    attack += " " + Text("m_prop2_lbl");
  }
  EXPECT_EQ(attack, "30 32 34 36");
}

}  // namespace

}  // namespace game
