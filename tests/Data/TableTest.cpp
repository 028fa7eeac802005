/*
 * Pins down how a table reads its text: the header row names the columns, the second row is
 * ignored, and each later row is found by its first cell. The tests feed short texts in and ask
 * the rows for their cells as text, number, list or icon. Two of them check what is left in the
 * table after a text was refused.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>

#include "Data/Table.h"
#include "Framework/Fault.h"

namespace game {
namespace {

// The table is called "Drop", so the expected messages begin with that name.
Table Read(std::string text, SurplusCells surplus = SurplusCells::Fault) {
  Table table("Drop", surplus);
  table.Read(std::move(text));
  return table;
}

// Gives the message of a Fault, or an empty text when nothing was thrown. Other exceptions pass
// through and fail the test.
std::string Refusal(const std::function<void()>& read) {
  try {
    read();
  } catch (const Fault& fault) {
    return fault.what();
  }
  return "";
}

// Keys are texts: the number 10 finds "10", but 8 doesn't find "08". An empty line is no row,
// while one with a single space is a row with the key " ".
TEST(Table, KeepsItsRowsInOrder) {
  const Table table = Read("ID|Name\r\nid|name\r\n9|A\r\n\r\n10|B\r\n \r\n08|C");
  std::string ids;
  for (const Row& row : table) ids += row.Text("ID") + ";";
  EXPECT_EQ(ids, "9;10; ;08;");
  EXPECT_EQ(table.Find("10").Text("Name"), "B");
  EXPECT_EQ(table.Find(10).Text("Name"), "B");
  EXPECT_EQ(table.Find("08").Text("Name"), "C");
  EXPECT_FALSE(table.Find(8));
}

TEST(Table, IgnoresItsSecondRowWhateverItHolds) {
  // The first "1" is the ignored row, so the second is no duplicate.
  EXPECT_EQ(Read("ID\r\n1\r\n1\r\n").size(), 1);
  EXPECT_EQ(Read("ID\r\n\r\n1\r\n").size(), 1);
  EXPECT_EQ(Read("ID\n#\n1\n2\n").size(), 0);  // without CR all of it is the first row
  EXPECT_EQ(Read("").size(), 0);
}

// The fraction is cut off toward zero, and large amounts stop at a limit: an int at 1000000000
// either way, while 64 bits still hold 3000000000 and stop -1e300 at -1000000000000000. What can't
// be read, or is too large for a double, is 0.
TEST(Table, WholeNumbersComeIntoRange) {
  const struct {
    const char* cell;
    int number;
    std::int64_t amount;
  } cases[] = {{"7.9", 7, 7},
               {"-7.9", -7, -7},
               {"3000000000", 1000000000, 3000000000},
               {"-1e300", -1000000000, -1000000000000000},
               {"1e400", 0, 0},
               {"many", 0, 0}};
  for (const auto& [cell, number, amount] : cases) {
    const Table table = Read(fmt::format("id|a\r\n#\r\n1|{}\r\n", cell));
    EXPECT_EQ(table.Find(1).Whole("a"), number) << cell;
    EXPECT_EQ(table.Find(1).Whole<std::int64_t>("a"), amount) << cell;
  }
}

TEST(Table, CellsAnswerInEveryForm) {
  // Row 2 has empty cells and row 3 has none. Both read as an empty text, but the list is {""} for
  // the one and {} for the other, and Has tells them apart.
  const Table table = Read("id|a|b\r\n#\r\n1| x,,y|0x10\r\n2||\r\n3\r\n4|5|-1.5e1 \r\n5|-1|inf\r\n");
  struct Case {
    int id;
    const char* text;
    double number;
    std::vector<std::string> list;
    const char* sprite;
    bool has;
  };
  const Case cases[] = {{1, " x,,y", 16, {" x", "", "y"}, ",y", true},
                        {2, "", 0, {""}, "", true},
                        {3, "", 0, {}, "", false},
                        {4, "5", -15, {"5"}, "", true},
                        {5, "-1", 0, {"-1"}, "", true}};
  for (const Case& expected : cases) {
    SCOPED_TRACE(expected.id);
    const Row row = table.Find(expected.id);
    EXPECT_EQ(row.Text("a"), expected.text);
    EXPECT_EQ(row.Number("b"), expected.number);
    EXPECT_EQ(row.List("a"), expected.list);
    EXPECT_EQ(row.Icon("a").sprite, expected.sprite);
    EXPECT_EQ(row.Has("a"), expected.has);
    EXPECT_FALSE(row.Has("c"));
  }
}

TEST(Table, RefusesAFaultyTextAsAWhole) {
  Table table = Read("id|n\r\n#\r\n1|old\r\n");
  EXPECT_EQ(Refusal([&] { table.Read("id|n\r\n#\r\n2|a\r\n1001|b\r\n1001|c\r\n"); }),
            "Drop has duplicate key 1001");
  // The "|" at the end opens a third cell, which counts although it is empty.
  EXPECT_EQ(Refusal([&] { table.Read("id|n\r\n#\r\n2|a|\r\n"); }),
            "Drop has more cells than columns in row 2");
  // Neither refused text has left a trace, not even its good row 2.
  EXPECT_EQ(table.size(), 1);
  EXPECT_EQ(table.Find(1).Text("n"), "old");
  EXPECT_EQ(Read("id|n\r\n#\r\n2|a|b\r\n", SurplusCells::Skip).Find(2).Text("n"), "a");
}

// Each text brings its own header, so Name is found in the second column of one and in the third
// of the other. Unlike Read, a refused Add keeps the rows before the fault: 3 stays, while 4 is
// never reached.
TEST(Table, TextsReadIntoOneTableShareTheirIds) {
  Table table("_SoldierBasicInfo");
  table.Add("ID|Name\r\n#\r\n1|own\r\n");
  table.Add("ID|Kind|Name\r\n#\r\n2|x|enemy\r\n");
  EXPECT_EQ(Refusal([&] { table.Add("ID|Name\r\n#\r\n3|friend\r\n1|again\r\n4|late\r\n"); }),
            "_SoldierBasicInfo has duplicate key 1");
  EXPECT_EQ(table.size(), 3);
  EXPECT_EQ(table.Find(1).Text("Name"), "own");
  EXPECT_EQ(table.Find(2).Text("Name"), "enemy");
  EXPECT_EQ(table.Find(3).Text("Name"), "friend");
}

}  // namespace
}  // namespace game
