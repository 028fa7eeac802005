/*
 * Checks when and where soldiers appear. The fixture builds a map with a single enemy spawn point
 * from the fields of its record, and counts the enemies by kind at given moments of the battle.
 * The wave tests vary size, rhythm and the room left for enemies. The others cover the point at
 * which a card's soldiers come out and how squads share the way lines.
 */
#include "Battle/BattleEvents.h"
#include "Battle/Skill/Skill_Damage.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "tests/BattlePlay.h"

namespace game {

namespace {

using enum E_CAMP;
using Counts = std::map<std::string, int>;  // by kind of soldier

// A map with one spawn point of the enemy.
class Waves : public BattlePlay {
 protected:
  // The fields of its record up to the waves, then those behind the way line.
  void Fight(std::string_view fields, std::string_view rest = "False:0.5:null:False:-1:-1:null") {
    BattlePlay::Fight(BattleOnField("born_enemy at=60\nline_enemy\n  1 at=4\n",
                                    fmt::format("1;born_enemy;11:{}:line_enemy:{}", fields, rest)));
  }

  // The enemies after so many seconds of fighting.
  Counts After(double seconds) {
    // The seconds count from the start of the battle, not from the last call, so calls within a
    // test must go forward in time.
    Wait(seconds - Battle().GetTime());
    Counts counts;
    for (const BattleUnitActor* unit : Units(ENEMY)) ++counts[unit->avatarData.id];
    return counts;
  }
};

// Each wave is complete, and it goes on until every kind has reached its total.
TEST_F(Waves, ComeWhole) {
  // Of 2001 ten are wanted, four per wave, so three full waves bring 12. The other kind has its
  // total of 1 after the first wave but comes along until the end, which makes 3.
  Fight("True:1:0:0:2:1:2001,10,4;2005,1,1");
  EXPECT_EQ(After(0.4), Counts());
  EXPECT_EQ(After(1), (Counts{{"2001", 4}, {"2005", 1}}));
  EXPECT_EQ(After(3), (Counts{{"2001", 8}, {"2005", 2}}));
  EXPECT_EQ(After(5), (Counts{{"2001", 12}, {"2005", 3}}));
  EXPECT_EQ(After(15), (Counts{{"2001", 12}, {"2005", 3}}));
  BattleBornPoint& point = *Battle().bornPoints.GetBornPoint("born_enemy");
  EXPECT_EQ(point.state, E_BORNPOINT_STATE::INACTIVE);
  // A second round brings the field to 30 enemies, more than the usual limit would let in.
  Battle().maxEnemyPop = 100;
  point.Reset();
  point.state = E_BORNPOINT_STATE::PAUSE;
  EXPECT_EQ(After(25), (Counts{{"2001", 24}, {"2005", 6}}));
}

TEST_F(Waves, ComeOneByOne) {
  // Soldiers come a second apart, one kind after the other. 2001 has its total after the first
  // wave, but 2005 needs a second, so both come again: 4 and 2.
  Fight("True:1:1:1:2:1:2001,2,2;2005,2,1");
  EXPECT_EQ(After(1), (Counts{{"2001", 1}}));
  EXPECT_EQ(After(2), (Counts{{"2001", 2}}));
  EXPECT_EQ(After(3), (Counts{{"2001", 2}, {"2005", 1}}));
  EXPECT_EQ(After(4.5), (Counts{{"2001", 2}, {"2005", 1}}));
  EXPECT_EQ(After(15), (Counts{{"2001", 4}, {"2005", 2}}));
}

TEST_F(Waves, WaitForRoom) {
  Fight("True:1:0:0:2:1:2001,3,3");
  // The limit is 20 and a wave comes whole or not at all: 18 + 3 is too many, 17 + 3 just fits.
  Battle().curEnemyPop = 18;
  EXPECT_EQ(After(2), Counts());
  Battle().curEnemyPop = 17;
  EXPECT_EQ(After(3), (Counts{{"2001", 3}}));
}

TEST_F(Waves, FillTheRoomOneByOne) {
  Fight("True:1:1:1:2:1:2001,3,3");
  // One by one, two of the three still fit. The third follows within a tenth of a second once a
  // death makes room.
  Battle().curEnemyPop = 18;
  EXPECT_EQ(After(10), (Counts{{"2001", 2}}));
  Dead_Nomal(*Units(ENEMY).at(0));
  EXPECT_EQ(After(10.1), (Counts{{"2001", 2}}));
}

TEST_F(Waves, BringEffectAndTip) {
  std::string tips;
  Scope scope;
  scope.On(UI_Battle_Event::BATTLE_WARNIONG_TIP_SHOW,
           [&](const std::string& tip, E_BATTLE_WARNING_TYPE) { tips += tip + " "; });
  Fight("True:1:0:0:2:1:2001,2,2", "False:0:null:False:130022:907:null");
  Wait(1);
  // One wave of two soldiers shows its tip twice.
  EXPECT_EQ(tips, "130022 130022 ");
  EXPECT_TRUE(Units(ENEMY).at(0)->sprite.FindChild("eff_flash(Clone)"));
}

TEST_F(BattlePlay, CardsComeAtTheForemostOpenPoint) {
  // Each point names the one before it, which gives the chain born_self, born_2, born_3.
  const BattleEntry field =
      BattleOnField("born_2 at=20\nborn_3 at=30\n",
                    "1;born_2;11:False:0:0:0:0:0:null:line_self:False:0:born_self:False:-1:-1:null\n"
                    "1;born_3;11:False:0:0:0:0:0:null:line_self:False:0:born_2:False:-1:-1:null\n");
  Fight(field);
  BattleBornManager& points = Battle().bornPoints;
  // Each call really sends soldiers; -1 means that none came.
  const auto place = [] {
    return Battle().bornPoints.BornByCard(1, PLAYER) ? Units(PLAYER).back()->Position().x : -1;
  };
  using enum E_BORNPOINT_STATE;
  EXPECT_EQ(place(), 2);
  points.SetBornPointState("born_3", ACTIVE);
  EXPECT_EQ(place(), 2);  // the one before it is closed
  points.SetBornPointState("born_2", ACTIVE);
  EXPECT_EQ(place(), 30);
  points.SetBornPointState("born_3", CLOSE);
  EXPECT_EQ(place(), 20);
  points.SetBornPointState("born_self", CLOSE);
  // The first point is closed, so the chain breaks there, although born_2 is still open.
  EXPECT_EQ(place(), -1);

  // Broken chains, in which a point appears twice or names itself, must neither hang the search
  // nor hide the point at 20.
  const std::string last = "1;born_2;11:True:0:0:0:0:0:null:line_self:False:0:", rest = ":False:-1:-1:null";
  for (const std::string& records :
       {last + "null" + rest + "|" + last + "null" + rest,  // it stands there twice
        last + "born_2" + rest}) {                          // before itself
    host::headless::AddFile("field.scene", records);
    Fight(field);
    EXPECT_EQ(place(), 20) << records;
  }
}

TEST(WayLines, AreSharedAmongSquads) {
  // Squads move on by two lines and wrap around. Of five lines they get 0, 2, 4 and 6 - 5 = 1,
  // which is "aceb". With two lines each squad lands on the first, and without lines the answer is
  // empty.
  const std::pair<int, std::string> cases[] = {{0, ""},     {1, "aaaa"}, {2, "aaaa"},
                                               {3, "acba"}, {4, "acac"}, {5, "aceb"}};
  for (const auto& [count, order] : cases) {
    BattleBornPoint point;
    for (int i = 0; i < count; ++i) point.wayLineList.emplace_back(1, char('a' + i));
    std::string given;
    for (int squad = 0; squad < 4; ++squad) given += point.GetWayLine();
    EXPECT_EQ(given, order);
  }
}

}  // namespace

}  // namespace game
