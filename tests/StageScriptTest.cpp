/*
 * Fights one battle on a field with eleven gates and checks which of them show their tip, what
 * becomes of a spawn point and who wins. The fixture gathers the warning tips as they are sent.
 * The test writes each gate's object and record from one row of a table, so its place, its
 * conditions and the tip expected of it stay together.
 */
#include "Battle/BattleEvents.h"
#include "host/Battlefield.h"
#include "tests/BattlePlay.h"

namespace game {

namespace {

using enum E_CAMP;

// What the objects of a map do as units walk, fight and die.
class StageScript : public BattlePlay {
 protected:
  void SetUp() override {
    BattlePlay::SetUp();
    scope_.On(UI_Battle_Event::BATTLE_WARNIONG_TIP_SHOW,
              [this](const std::string& tip, E_BATTLE_WARNING_TYPE) { tips.push_back(tip); });
  }

  static E_BORNPOINT_STATE PointState(const std::string& name) {
    // The name has to be one of the map's spawn points, as the result is used without a check.
    return Battle().bornPoints.GetBornPoint(name)->state;
  }
  static std::string Result() {
    return !Battle().result.IsDecided() ? "" : Battle().result.GetBattleResult() ? "won" : "lost";
  }

  std::vector<std::string> tips;

 private:
  // Declared after tips and so destroyed before it, which ends the listening while the list still
  // exists.
  Scope scope_;
};

// Soldiers of the player and, from the first gate on, friends march to x = 36, enemies from 90 to 70.
TEST_F(StageScript, AGateActsOnceForWhomItWaits) {
  // Marks a gate that must not act; its tip is left out of the expected ones.
  const std::string silent = "130010";
  // The first three conditions have to hold together, and each may list several values. The gate
  // at 14 acts on 0,1:3,1:1002,1001, while those at 8, 10 and 12 each have one value that doesn't
  // fit and stay silent.
  const struct {
    int x;
    const char* gate;  // who sets it off, and what it does up to the spawn points
    std::string tip;
  } cases[] = {
      {6, "null:null:null:null:null:null:null:1:1:allies:old_camp", "130012"},
      {8, "1:null:null:null:null:null:null:-1:-1", silent},
      {10, "0:3:null:null:null:null:null:-1:-1", silent},
      {12, "0:null:1002:null:null:null:null:-1:-1", silent},
      {14, "0,1:3,1:1002,1001:null:null:null:null:-1:-1", "130022"},
      {16, "2:null:null:null:null:null:null:-1:-1", "130023"},
      {34, "0:null:null:null:null:0:null:-1:-1", "130024"},
      {80, "null:null:null:null:null:null:null:-1:-1", silent},
      {82, "1:null:null:null:null:null:null:-1:-1", "130025"},
      {84, "0,2:null:null:null:null:null:null:-1:-1", silent},
      {86, "0,1:null:null:null:null:null:null:-1:-1", "130026"},
  };
  std::string objects = "allies at=4\nold_camp at=60\nenemies at=90\nline_enemy\n  1 at=70\n";
  std::string records =
      "1;allies;11:False:2:0:0:0:0:2501,1,1:line_self:False:0:null:False:-1:-1:null\n"
      "1;old_camp;11:True:1:0:0:99:0:null:null:False:0:null:False:-1:-1:null\n"
      "1;enemies;11:True:1:0:0:0:0:2001,2,2:line_enemy:False:0:null:False:-1:-1:null\n";
  std::vector<std::string> expected;
  for (const auto& [x, gate, tip] : cases) {
    objects += fmt::format("gate_{0} box=1,1,20 at={0}\n", x);
    records += fmt::format("1;gate_{0};10:{1}:eff_marker:{2}\n", x, gate, tip);
    if (tip != silent) expected.push_back(tip);
  }
  Fight(BattleOnField(objects, records));
  Tap("m_soldier1");
  Wait(30);
  // Enemies come from the far end and reach 86 before 82, so tips arrive out of order, while the
  // rows expect rising ones. Repeats survive the sorting, so a gate that acted twice would fail
  // the comparison.
  std::ranges::sort(tips);
  EXPECT_EQ(tips, expected);
  // The gate at 6 names allies and old_camp at its end: the first is opened and the second closed.
  EXPECT_EQ(PointState("old_camp"), E_BORNPOINT_STATE::CLOSE);
  EXPECT_EQ(Result(), "won");
}

}  // namespace

}  // namespace game
