/*
 * Builds maps from lines of text, objects on one side and their records on the other, and checks
 * what gates, counters, timers and spawn points do in a running battle. The fixture listens for
 * warning tips and collects them, so a tip in a record serves as the mark that its object has
 * acted. Tests start the fight, send soldiers or kill enemies by hand, let time pass, and then
 * compare the tips, the states of the spawn points and the result. One test plays a whole stage of
 * the game, and the last calls the older spawning functions directly.
 */
#include "Battle/BattleEvents.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Spare/BornLogic.h"
#include "server/Account.h"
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

  // The point must exist in the map, since the pointer is used unchecked.
  static E_BORNPOINT_STATE PointState(const std::string& name) {
    return Battle().bornPoints.GetBornPoint(name)->state;
  }
  // Empty as long as the battle is undecided, so a test can tell "not yet" from "lost".
  static std::string Result() {
    return !Battle().result.IsDecided() ? "" : Battle().result.GetBattleResult() ? "won" : "lost";
  }

  // Enemies at x 60 who stay there, and what stands in the map besides.
  static BattleEntry WithEnemies(const std::string& waves, const std::string& objects,
                                 const std::string& records) {
    // The objects and records passed in are appended as they are, so each of their lines has to
    // bring its own line break.
    return BattleOnField("enemies at=60\n" + objects, "1;enemies;11:True:1:0:0:0:0:" + waves +
                                                          ":null:True:0:null:False:-1:-1:null\n" + records);
  }
  static BattleUnitActor* Enemy(const std::string& soldier) {
    for (BattleUnitActor* unit : Units(ENEMY))
      if (unit->avatarData.id == soldier) return unit;
    return nullptr;
  }
  static void Kill(const std::string& soldier) {
    // Takes the first enemy of that kind, and one must be on the field.
    Battle().events.SetActorDeath(*Enemy(soldier), E_SOILDER_STRATEGY_DEATH_TYPE::NORMAL);
  }

  std::vector<std::string> tips;

 private:
  // Declared after the tips and so destroyed before them, as members go in reverse order. The
  // handler writes to the tips.
  Scope scope_;
};

// Soldiers of the player and, from the first gate on, friends march to x = 36, enemies from 90 to 70.
TEST_F(StageScript, AGateActsOnceForWhomItWaits) {
  const std::string silent = "130010";
  // In the first field 0 is the player, 1 the enemy and 2 a friend. Further fields narrow it down,
  // and all must fit: the gate at 12 lets riflemen pass in silence, while the one at 14 names them
  // too. The gate at 80 names nobody, and enemies alone don't set it off.
  const struct {
    int x;
    const char* gate;  // who sets it off, and what it does up to the spawn points
    std::string tip;
  } cases[] = {
      {6, "null:null:null:null:null:null:null:1:1:allies:old_camp", "130012"},
      {8, "1:null:null:null:null:null:null:-1:-1", silent},
      {10, "0:3:null:null:null:null:null:-1:-1", silent},
      {12, "0:null:1002:null:null:null:null:-1:-1", silent},
      {14, "0,1:3,1:1002,1001:null:null:null:7001,60,0,0:-1:-1", "130022"},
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
    // Boxes one unit wide, at least two apart, so no two gates overlap.
    objects += fmt::format("gate_{0} box=1,1,20 at={0}\n", x);
    records += fmt::format("1;gate_{0};10:{1}:eff_marker:{2}\n", x, gate, tip);
    // Collected in the order of the table, whose tips must ascend to match the sorted list below.
    if (tip != silent) expected.push_back(tip);
  }
  Fight(BattleOnField(objects, records));
  Tap("m_soldier1");
  Wait(30);
  // The two sides reach their gates independently, so the order of tips is no part of the test.
  // Duplicates stay in the list, so a gate acting again for the next soldier would fail it.
  std::ranges::sort(tips);
  EXPECT_EQ(tips, expected);
  // The first gate opens the friends' spawn point and closes this one.
  EXPECT_EQ(PointState("old_camp"), E_BORNPOINT_STATE::CLOSE);
  EXPECT_EQ(Result(), "won");
  // The gate at 14 asks for an effect at 60,0,0.
  EXPECT_NE(Asked("InstanceBoomMark").find("60,0,0"), std::string::npos);
}

TEST_F(StageScript, ACounterActsAsItsLastGoalIsReached) {
  // The enemies die in the order 2001, 2003, 2001, 2003. Two of 2001 are therefore reached at the
  // third death, and one 2001 with two of type 3 at the fourth. The repeating counter starts again
  // after two and acts at 2 and 4. Deaths of the player's side and an inactive counter bring
  // nothing.
  const struct {
    const char *goals, *repeats, *active, *tip;
    std::vector<int> deaths;  // at which of them it acts
  } cases[] = {
      {"1:null:null", "null", "True", "130012", {1}},
      {"1:2001,2:null", "False", "True", "130022", {3}},
      {"1:3:null", "False", "True", "130023", {3}},
      {"1:2001,1:3,2", "False", "True", "130024", {4}},
      {"1:2001,1;2003,1:null", "False", "True", "130025", {2}},
      {"1:2:null", "True", "True", "130026", {2, 4}},
      {"0:1:null", "False", "True", "130052", {}},
      {"1:1:null", "False", "False", "130053", {}},
  };
  std::string objects, records;
  for (const auto& [goals, repeats, active, tip, deaths] : cases) {
    objects += fmt::format("counter_{}\n", tip);
    records += fmt::format("1;counter_{0};22:{1}:null:null:null:null:null:null:null:{2}:{3}:{0}\n", tip,
                           goals, repeats, active);
  }
  Fight(WithEnemies("2001,2,2;2003,3,3", objects, records));
  Wait(0.1);
  std::map<std::string, std::vector<int>> acted;
  int death = 0;
  for (const char* soldier : {"2001", "2003", "2001", "2003"}) {
    Kill(soldier);
    Wait(0.02);
    ++death;
    // Emptying the list after each death files a tip under the death that caused it.
    for (const std::string& tip : std::exchange(tips, {})) acted[tip].push_back(death);
  }
  // Looking up a tip that never came creates an empty list, which is what the last two rows
  // expect.
  for (const auto& counter : cases) EXPECT_EQ(acted[counter.tip], counter.deaths) << counter.goals;
}

// One opens by itself, one at the gate, one is closed there for good before it would lose the battle. Three
// never decide it, since "-1" is no time and no result.
TEST_F(StageScript, ATimerActsOnceAtItsEnd) {
  // In the lists of timers and gate 0 opens an object and 1 closes it. The gate closes "closed"
  // and then tries to open it again, which must have no effect.
  Fight(
      BattleOnField("gate box=1,1,20 at=10\nwaves at=60\nlate at=60\nby_time\nby_gate\nclosed\nend\nkills\n"
                    "no_start\nno_end\nno_result\n",
                    "1;waves;11:True:1:0:0:2:0:2001,99,1:null:True:0:null:False:-1:-1:null\n"
                    "1;late;11:False:1:0:0:0:0:2003,1,1:null:True:0:null:False:-1:-1:null\n"
                    "1;kills;22:1:1:null:null:null:null:null:null:null:7002,60,0,0:False:False:130012\n"
                    "1;by_time;21:3:null:2:null:null:null:0,kills:1,waves:null\n"
                    "1;by_gate;21:2:null:null:null:null:null:null:0,late:7006,60,0,0\n"
                    "1;closed;21:1:null:9:null:null:0:null:null:null\n"
                    "1;end;21:4:null:16:null:null:1:null:null:null\n"
                    "1;no_start;21:1:null:-1:null:null:0:null:null:null\n"
                    "1;no_end;21:-1:null:1:null:null:0:null:null:null\n"
                    "1;no_result;21:1:null:1:null:null:-1:null:null:null\n"
                    "1;gate;10:null:null:null:null:0,by_gate/1,closed/0,closed:null:null:-1:-1:null:-1\n"));
  // Turns a moment of the battle into the time left until then, so the short waits in between
  // don't add up.
  const auto at = [](double time) { return time - Battle().GetTime(); };
  Tap("m_soldier1");
  Wait(at(5));
  // The counter of kills is still inactive, so this death must bring no tip. The same death after
  // the timer's end at 5 seconds does.
  Kill("2001");
  Wait(0.02);
  EXPECT_EQ(tips.size(), 0);
  EXPECT_NE(PointState("waves"), E_BORNPOINT_STATE::INACTIVE);
  Wait(at(5.1));
  Kill("2001");
  Wait(0.02);
  EXPECT_EQ(tips.size(), 1);
  EXPECT_EQ(PointState("waves"), E_BORNPOINT_STATE::INACTIVE);
  Wait(at(10));
  // The gate started a timer that opened this spawn point.
  EXPECT_TRUE(Enemy("2003"));
  Wait(at(34));
  // Still undecided, so neither the closed timer nor those with a "-1" have ended the battle.
  EXPECT_EQ(Result(), "");
  Wait(at(34.2));
  EXPECT_EQ(Result(), "won");
}

// On the map of the fifth stage a timer sends friends. Four riflemen fall, and the boss comes. A strong squad
// opens a nearer spawn point at the gate and kills him, which wins.
TEST_F(StageScript, AMapTellsItsStory) {
  // Sets the account's progress to this stage before the fight is started.
  server.AccountOf("anna").normalStage = 13005;
  Fight("13005");
  EXPECT_EQ(PointState("born_self_2"), E_BORNPOINT_STATE::CLOSE);
  Wait(20);
  EXPECT_FALSE(Units(FRIEND).empty());
  Tap("m_soldier1");
  Wait(0.02);
  // Strengthens only the soldiers who are there now, so it has to follow the frame that brings
  // them.
  for (BattleUnitActor* soldier : Units(PLAYER)) {
    soldier->health = soldier->currhealth = 10000;
    soldier->attack = 500;
  }
  AwaitEnd();
  // Not sorted here: the order in which the tips come is part of the story.
  EXPECT_EQ(tips, (std::vector<std::string>{"130053", "130052"}));
  EXPECT_EQ(PointState("born_self_2"), E_BORNPOINT_STATE::ACTIVE);
  EXPECT_EQ(Result(), "won");
}

TEST_F(StageScript, TheOlderWavesCountDown) {
  Fight(WithEnemies("2001,1,1", "", ""));
  Wait(0.1);
  // A copy, so the states and counts set by hand don't touch the battle's own point, which has
  // already sent one soldier.
  BattleBornPoint point = *Battle().bornPoints.GetBornPoint("enemies");
  point.state = E_BORNPOINT_STATE::ACTIVE;
  point.CurWaveList[0].curTotle = 3;
  point.CurWaveList[0].curSingle = 2;
  EXPECT_TRUE(BornLogic_BornArmyFromTeam(Battle(), point));
  // One was there and a team of two joins him. One of the three is left to come, so the point
  // pauses.
  EXPECT_EQ(Units(ENEMY).size(), 3);
  EXPECT_EQ(point.state, E_BORNPOINT_STATE::PAUSE);
  // A paused point sends nobody. Once active, the queue sends the last one and the point is done.
  EXPECT_FALSE(BornLogic_BornArmyFromQueue(Battle(), point));
  point.state = E_BORNPOINT_STATE::ACTIVE;
  EXPECT_TRUE(BornLogic_BornArmyFromQueue(Battle(), point));
  EXPECT_EQ(Units(ENEMY).size(), 4);
  EXPECT_EQ(point.state, E_BORNPOINT_STATE::INACTIVE);
}

}  // namespace

}  // namespace game
