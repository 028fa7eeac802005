#include <glm/geometric.hpp>
#include <numbers>
#include <set>

#include "tests/BattlePlay.h"

namespace game {

namespace {

using enum E_CAMP;

class March : public BattlePlay {
 protected:
  // Calls a card and gives its squad.
  BattleCardData& Call(std::string_view card) {
    Tap(card);
    Wait(0.02);
    return Units(PLAYER).back()->squad;
  }

  // As in the next wave of a spawn point.
  static BattleUnitActor& Reinforce(const BattleCardData& squad, const char* soldier) {
    return *Battle().factory.CreateBattleActor({.squad = squad.itemId,
                                                .soldier = soldier,
                                                .index = 1,
                                                .actorType = E_ACTORTYPE::E_SOLIDER,
                                                .camp = PLAYER,
                                                .bornPoint = "born_self"});
  }

  void Kill(BattleUnitActor& soldier) {
    Battle().events.SetActorDeath(soldier, E_SOILDER_STRATEGY_DEATH_TYPE::NORMAL);
    Wait(0.02);
  }

  void AwaitRest(const BattleCardData& squad) {
    const auto rest = [&] {
      return std::ranges::all_of(squad.soldierList, [](int id) {
        return Battle().actors.GetUnit(id)->curStrategy() == E_SOILDER_STRATEGY::IDLE;
      });
    };
    Until({rest, "they don't rest"});
  }

  // How far the soldiers are from their places around the captain, at most.
  static double Disorder(BattleCardData& squad) { return Disorder(squad, squad.aiData.teamPos1); }
  static double Disorder(BattleCardData& squad, const std::vector<host::Vec2>& formation) {
    double most = 0;
    for (const int id : squad.soldierList) {
      const BattleUnitActor& soldier = *Battle().actors.GetUnit(id);
      if (soldier.IsCaptain()) continue;
      const host::Vec2 place = squad.TakeFormationPlace(soldier, formation);
      most = std::max(
          most, glm::distance(soldier.Position(), squad.Captain()->sprite.ToWorld({place.x, 0, place.y})));
    }
    return most;
  }
};

TEST_F(March, LeadsRoundAWallToTheEndOfTheLine) {
  BattleEntry entry =
      BattleOnField("wall block box=1,3,16 at=20,0,-3\nborn_enemy at=43.9\n",
                    "1;born_enemy;11:False:1:0:0:0:0:2006,1,1:null:True:0:null:False:-1:-1:null");
  entry.self = SideOf("101001:3");
  The<AIListInfo>().Init("1,0:-1@1:-1@-1:-1@2:-1,1:0@-1:0@2:0@-2:0,0,False,0,0,0|");
  Fight(entry);
  BattleCardData& squad = Call("m_soldier1");
  ASSERT_EQ(squad.soldierList.size(), 5);
  double detour = 0;
  for (int i = 0; i < 1000; ++i) {
    Wait(0.02);
    for (const BattleUnitActor* soldier : Units(PLAYER)) {
      const host::Vec3 place = soldier->Position();
      EXPECT_FALSE(std::abs(place.x - 20) < 0.5 && std::abs(place.z + 3) < 8) << "in the wall";
      detour = std::max(detour, place.z);
    }
  }
  EXPECT_GT(detour, 5);
  EXPECT_LT(glm::distance(squad.Captain()->Position(), host::Vec3(36, 0, 0)), 1);
  EXPECT_LE(Disorder(squad), 0.02);
  const std::string field = Objects();
  Wait(5);
  EXPECT_EQ(Objects(), field);
  // In reach of the line's end, but not of those who stand there.
  Battle().bornPoints.SetBornPointState("born_enemy", E_BORNPOINT_STATE::ACTIVE);
  Until({[] { return !Units(ENEMY).empty(); }, "nobody comes"});
  const BattleUnitActor& enemy = *Units(ENEMY).at(0);
  Until({[&] { return enemy.currhealth < enemy.health; }, "he is unhurt"});
  Wait(1);
  EXPECT_LE(Disorder(squad, squad.aiData.teamPos2), 0.1);
  // When the captain falls those who fire stay where they are, and nobody comes to stand in their spots.
  for (int i = 0; i < 4; ++i) Reinforce(squad, "1001");
  for (const auto& unit : Battle().actors.Units()) unit->health = unit->currhealth = 10000;
  Wait(12);
  Kill(*squad.Captain());
  Wait(4);
  ASSERT_EQ(squad.soldierList.size(), 8);
  for (const int one : squad.soldierList) {
    EXPECT_EQ(Battle().actors.GetUnit(one)->curStrategy(), E_SOILDER_STRATEGY::Fire);
    for (const int other : squad.soldierList) {
      const host::Vec3 place = Battle().actors.GetUnit(other)->Position();
      EXPECT_TRUE(one == other || !Battle().actors.GetUnit(one)->IsWithinRangePoint(place, 0.5));
    }
  }
}

// The end of their line lies in a rock.
TEST_F(March, TheNextOneLeadsWhenTheCaptainDies) {
  BattleEntry entry = BattleOnField("rock block box=5,3,5 at=37\n");
  entry.self = SideOf("101001:3");
  Fight(entry);
  BattleCardData& squad = Call("m_soldier1");
  Wait(3);
  const std::vector<int> soldiers = squad.soldierList;
  const auto place = [&](int soldier) {
    return squad.TakeFormationPlace(*Battle().actors.GetUnit(soldiers.at(soldier)), squad.aiData.teamPos1);
  };
  const std::vector<host::Vec2> places{place(2), place(3), place(4)};
  squad.alertTargetList = squad.fireTargetList = {4711};
  Kill(*squad.Captain());
  EXPECT_EQ(squad.captainName, soldiers[1]);
  EXPECT_TRUE(squad.alertTargetList.empty() && squad.fireTargetList.empty());  // he looks for himself
  EXPECT_EQ((std::vector{place(2), place(3), place(4)}), places);
  AwaitRest(squad);
  EXPECT_LT(glm::distance(squad.Captain()->Position(), host::Vec3(34.5, 0, 0)), 1);
  EXPECT_LE(Disorder(squad), 0.02);
  EXPECT_EQ(Text("m_lbl_people"), "4/20");

  // Those who come later take the places of the dead, and there is room for all.
  Kill(*Battle().actors.GetUnit(soldiers[2]));
  for (int i = 0; i < 6; ++i) Reinforce(squad, "1001");
  std::set<std::pair<double, double>> taken;
  for (const int id : squad.soldierList) {
    const host::Vec2 held = squad.TakeFormationPlace(*Battle().actors.GetUnit(id), squad.aiData.teamPos1);
    if (id != squad.captainName) taken.emplace(held.x, held.y);
  }
  EXPECT_EQ(taken.size(), 8);
  EXPECT_TRUE(taken.contains({places[0].x, places[0].y}));
}

// The place of one lies in it, and the nearest ground is where another stands.
TEST_F(March, ComesToRestBesideAWall) {
  Fight(BattleOnField("wall block box=3,3,9 at=34,0,-1\n"));
  Call("m_soldier1");
  Wait(20);
  const std::string field = Objects();
  Wait(1);
  EXPECT_EQ(Objects(), field);
}

TEST_F(March, GunnersFollowATank) {
  BattleEntry entry = BattleOnField();
  entry.self = SideOf("101006:1,101009:1,101009:2,101003:1");
  Fight(entry);
  BattleUnitActor& tank = *Call("m_soldier1").Captain();
  Call("m_soldier4");  // medics, who have no use for it
  Wait(0.5);
  BattleCardData& squad = Call("m_soldier2");
  Wait(3);
  EXPECT_EQ(squad.TankShield(), &tank);
  // Who is sent elsewhere follows no more, until he is told to.
  squad.Captain()->MoveToTargetPosition({0, 0, 0}, 1);
  EXPECT_FALSE(squad.Captain()->IsFollowingTarget(tank, {0, -5}));
  tank.buffManager.AddBuff("6013");  // a stun of five seconds
  AwaitRest(squad);
  EXPECT_TRUE(tank.IsInVertigo());
  Wait(5);
  AwaitRest(squad);
  EXPECT_LE(glm::distance(squad.Captain()->Position(), tank.GetPositionAtBackOfTarget()), 0.02);
  EXPECT_LE(Disorder(squad), 0.02);
  // Others bring a tank along, which they lead themselves.
  BattleCardData& others = Call("m_soldier3");
  Wait(15);
  AwaitRest(others);
  EXPECT_LT(glm::distance(others.Captain()->Position(), host::Vec3(36, 0, 0)), 1);
  // Now it covers these, and who joins the first squad again has none.
  while (squad.HasLiveSolider()) Kill(*squad.Captain());
  Wait(0.5);
  EXPECT_EQ(others.TankShield(), &tank);
  Reinforce(squad, "1009");
  EXPECT_EQ(squad.TankShield(), nullptr);
  // Without it they go to the end of their own way.
  Kill(tank);
  Wait(5);
  EXPECT_LT(glm::distance(others.Captain()->Position(), host::Vec3(36, 0, 0)), 1);
}

// Two enemies wait at x 40.
struct Targets : BattlePlay {
  void SetUp() override {
    BattlePlay::SetUp();
    Fight(BattleOnField("born_enemy at=40\n",
                        "1;born_enemy;11:True:1:0:0:0:0:2001,2,2:null:True:0:null:False:-1:-1:null"));
    Wait(0.1);
  }
};

// The captains leave room for each other: a third of the widest angle to one side, to the other, the whole.
TEST_F(Targets, AreApproachedFromDifferentSides) {
  const BattleUnitActor& enemy = *Units(ENEMY).at(0);
  std::vector<double> parts;
  for (int i = 0; i < 4; ++i) {
    Battle().bornPoints.BornByCard(1, PLAYER);
    BattleCardData& squad = Units(PLAYER).back()->squad;
    squad.AddToAlertList(enemy.actorId);
    ASSERT_EQ(squad.GetAndSetLockedTarget(), &enemy);
    const BattleUnitActor& captain = *squad.Captain();
    const host::Vec3 way = enemy.Position() - captain.Position(),
                     point = squad.GetMoveAlertPosition(captain, enemy) - captain.Position();
    EXPECT_NEAR(glm::length(point), glm::length(way), 1e-9);
    // Once on his way he keeps to it.
    squad.Captain()->MoveToTargetPosition(captain.Position() + point, 1);
    squad.Captain()->sprite.SetPosition(captain.Position() + host::Vec3(1, 0, 0));
    EXPECT_EQ(squad.GetMoveAlertPosition(captain, enemy), *captain.Destination());
    // Clockwise from above.
    const double angle = std::asin((way.z * point.x - way.x * point.z) / glm::dot(way, way));
    const double widest = std::asin(captain.attackRange / glm::length(way)) - std::numbers::pi / 180;
    parts.push_back(std::round(angle / widest * 3e6) / 1e6);
  }
  EXPECT_EQ(parts, (std::vector<double>{-1, 1, -3, -1}));
}

TEST_F(Targets, InReachComeFirstForWhoRestsOnHisWay) {
  Battle().bornPoints.BornByCard(1, PLAYER);
  BattleCardData& squad = Units(PLAYER).at(0)->squad;
  const BattleUnitActor &enemy = *Units(ENEMY).at(0), &nearer = *Units(ENEMY).at(1);
  squad.AddToAlertList(enemy.actorId);
  ASSERT_EQ(squad.GetAndSetLockedTarget(), &enemy);
  squad.AddToFireTargetList(nearer.actorId);
  EXPECT_EQ(squad.GetAndSetLockedTarget(), &enemy);
  squad.Captain()->SetStrategy(E_SOILDER_STRATEGY::IDLE);
  EXPECT_EQ(squad.GetAndSetLockedTarget(), &nearer);
}

TEST_F(Targets, ThatAreBasesAreNeverForgotten) {
  BattleUnitActor& enemy = *Units(ENEMY).at(0);
  const int base = Battle().actors.Buildings().at(0)->actorId;
  enemy.AddToAlertList(base);
  enemy.RemoveFromAlertList(base);
  EXPECT_EQ(enemy.squad.alertTargetList, std::vector{base});
}

// Infantry of the player walks by points 3 apart, as far as there is ground; others by those of the map.
TEST_F(BattlePlay, WayLinesAreDenseForInfantry) {
  Fight(BattleOnField("wall block box=3,3,20 at=18,0,0\nborn_enemy\nline_enemy\n  1 at=20\n  2 at=10\n",
                      "1;born_enemy;11:False:1:0:0:0:0:null:line_enemy:False:0:null:False:-1:-1:null"));
  const auto points = [](const char* line, E_SOLDIERTYPE type) {
    std::vector<double> points;
    for (const host::Vec3& point : Battle().wayPoints.GetLine(line, type)->points) points.push_back(point.x);
    return points;
  };
  using enum E_SOLDIERTYPE;
  EXPECT_EQ(points("line_self", INFANTRY), (std::vector<double>{12, 15, 21, 24, 24, 27, 30, 33, 36, 36}));
  EXPECT_EQ(points("line_self", TANK), (std::vector<double>{12, 24, 36}));
  EXPECT_EQ(points("line_enemy", INFANTRY), (std::vector<double>{20, 10}));
  EXPECT_EQ(Battle().wayPoints.GetLine("end_green01", INFANTRY), nullptr);
}

}  // namespace

}  // namespace game
