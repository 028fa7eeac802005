/*
 * Reads older tables from short texts and checks what is derived from their cells: populations,
 * effect lists, triggers and armies.
 */
#include <gtest/gtest.h>

#include "Spare/OlderTables.h"

namespace game {
namespace {

TEST(OlderTables, CellsGoByPosition) {
  const Table soldiers =
      ReadOlderTable("soldier", "1001|rifle||||a,b|||||||||||||||||||3\r\n1002||||||||||||||||||||||||5");
  EXPECT_EQ(soldiers.Find(1001).List("ragdollBodies").size(), 2);
  const Table cards =
      ReadOlderTable("Card", "id|icon\r\n7|a,b|1|1|1|1001:2,1002:1,9:1|1|3\r\n8|a,b|1|1|1|-1\r\n");
  // The line with the headings counts as a row too, so three lines give 3.
  EXPECT_EQ(cards.size(), 3);
  // Two of 1001 with 3 each and one of 1002 with 5 make 11; the unknown 9 adds nothing.
  EXPECT_EQ(TotalPopulation(cards.Find(7), soldiers), 11);
  EXPECT_EQ(TotalPopulation(cards.Find(8), soldiers), 0);
  const Table skills =
      ReadOlderTable("strategy_skill", "5|raid|1|3|80|2|4|11,12|13|-1|30|9|1|2|0|-1|raid|x\r\n");
  EXPECT_EQ(GetEffect(skills.Find(5).Text("effectBefore")), (std::vector<std::string>{"11", "12"}));
  // A cell of -1 means none, here as in the card and birth rows.
  EXPECT_TRUE(GetEffect(skills.Find(5).Text("effectEnd")).empty());
}

TEST(OlderTables, TriggersOpenAndCloseSpawnPoints) {
  const Table births = ReadOlderTable("birth",
                                      "1|a|2|gate|1|x|1|1|1|5|A:10:2,B:4:1\r\n"
                                      "2|b|2|gate|2|wall|1|1|1|5|-1\r\n"
                                      "3|c|1|gate|2|gate\r\n");
  auto triggers = MonsterInfo_AddMonsterBirthAttribute(births);
  // The x of the first row makes no trigger. The third row names gate twice, yet it stays Open and
  // lists 3 once.
  EXPECT_EQ(triggers.size(), 2);
  EXPECT_EQ(triggers["gate"].func, "Open");
  EXPECT_EQ(triggers["gate"].BornID, (std::vector<std::string>{"1", "2", "3"}));
  EXPECT_EQ(triggers["wall"].func, "Close");
  auto armies = StayArmies(births.Find(1));
  EXPECT_EQ(armies["A"].total, 10);
  EXPECT_EQ(armies["B"].single, 1);
  EXPECT_TRUE(StayArmies(births.Find(2)).empty());
}

}  // namespace
}  // namespace game
