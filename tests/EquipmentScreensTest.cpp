/*
 * Feeds a piece of equipment with others through FeedSoldierEquip and compares the outcome as
 * text. Each case holds a piece, what is offered to it and the expected line, and the loop writes
 * the same kind of line from the Feeding and its plan. The shared pieces and the extra table rows
 * have to be there before the cases run, because needs and worths depend on them.
 */
#include <fmt/format.h>

#include "Data/ConfigData/EquipTables.h"
#include "Framework/The.h"
#include "UI/Soldiers/Feeding.h"
#include "tests/Play.h"

namespace game {

namespace {

struct EquipmentScreens : Play {};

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
  // In the cases below helmet is worth 90 experience, worn 400 and a single manual 100.
  const auto rifle = Piece("rifle", "26001", 1, 0), helmet = Piece("helmet", "26002", 3, 30);
  const auto worn = Piece("worn", "26001", 4, 320), manuals = Piece("manuals", "26008", 1, 0, 5);
  const auto one = Piece("one", "26008", 1, 0, 1);
  The<SoldierEquipConfigData>().Add("id|quality|type_2|exp\r\n#\r\n9|1|2|0\r\n");
  The<SoldierEquipExpConfigData>().Add("level|type1_exp|type1_exp_gold\r\n#\r\n12|0|0\r\n13|100|0\r\n");
  // Worn's 400 fill level 1 (100) and level 2 (200) and leave 100 of the 300 that level 3 needs.
  // The gold is 50 times each level left: 50 + 100 = 150. Single pieces go before stacks, and they
  // go whole. Of a stack only as many go as the present level still needs, so at 40 of 200 it is 2
  // manuals.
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
    // An empty plan adds nothing, so a result that ends with the colon means that nothing is sent.
    for (const auto& [id, count] : feeding.Plan()) shown += fmt::format(" {} {}", id, count);
    EXPECT_EQ(shown, result) << name;
  }
}

}  // namespace

}  // namespace game
