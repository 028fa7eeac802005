/*
 * Checks the walkable mesh and the agents that move on it, using a small map with a wall, a gate
 * and a raised terrace. Tests ask for points and ray hits directly, or give an agent a destination
 * and step the clock while reading the model's position. Expected places and step counts follow
 * from the map's measures and from a speed times 0.02 seconds a tick. Changes to the map take
 * effect when a tick ends, so a tick has to pass between a change and a check of its result.
 */
#include <cmath>
#include <glm/geometric.hpp>

#include "host/Assets.h"
#include "host/Clock.h"
#include "host/Ground.h"
#include "host/headless/Agents.h"
#include "host/headless/Assets.h"
#include "tests/host/HostGame.h"
#include "tests/host/WalkingUnit.h"

namespace host {

namespace {

using namespace headless;

// A wall across the ground with an opening at its far end, which the gate can close; a terrace on the right.
constexpr std::string_view map = R"([map]
ground   floor=40,20 at=20
terrace  floor=4,20 at=38,1
wall     block box=1,3,16 at=20,0,-2
gate     obstacle=off box=1,3,4 at=20,0,8
)";

class HostGround : public HostTest {
 protected:
  HostGround() { LoadMap(); }

  // Separate from the constructor because one test loads the map a second time after restarting
  // the game.
  static void LoadMap() {
    AddScenes(map);
    GameScene::LoadScene("map");
    Tick();
  }

  // All places of the model until it has arrived.
  static std::vector<Vec3> Walk(const WalkingUnit& unit, const Vec3& to) {
    std::vector<Vec3> places{unit.model.Position()};
    unit.agent.SetDestination(to);
    // The limit ends the loop when a unit never arrives. The list begins with the starting place,
    // so it holds one more place than there were steps.
    while (!unit.agent.IsArrivingDestination(0) && places.size() < 10'000) {
      Tick();
      places.push_back(unit.model.Position());
    }
    return places;
  }
};

TEST_F(HostGround, GivesTheNearestPointOfTheMesh) {
  struct {
    const char* name;
    Vec3 point;
    double distance;
    // Empty when no point of the mesh lies within the distance. The ground spans x 0 to 40 and z
    // -10 to 10, so the point at the corner is 0.8 off on both axes, about 1.13 away and beyond
    // its limit of 1. The wall spans x 19.5 to 20.5, so from 19.75 the left side is nearer.
    std::optional<Vec3> nearest;
  } const cases[] = {
      {"on the mesh, as it came", {1.23456789, 0, -3.3}, 0.5, Vec3(1.23456789, 0, -3.3)},
      {"at the very edge", {0, 0, 10}, 0.5, Vec3(0, 0, 10)},
      {"above the ground", {5, 0.5, 5}, 1, Vec3(5, 0, 5)},
      {"too far above it", {5, 2, 5}, 1, std::nullopt},
      {"on the terrace", {38, 1, 0}, 0.5, Vec3(38, 1, 0)},
      {"beside the ground", {10, 0, 12}, 100'000, Vec3(10, 0, 10)},
      {"at a corner, within the box but not within the distance", {-0.8, 0, -10.8}, 1, std::nullopt},
      {"far away", {-5000, 0, 0}, 100'000, Vec3(0, 0, 0)},
      {"in the wall", {19.75, 0, 0}, 1000, Vec3(19.5, 0, 0)},
  };
  for (const auto& [name, point, distance, nearest] : cases) {
    SCOPED_TRACE(name);
    EXPECT_EQ(SamplePosition(point, distance), nearest);
    // Where SamplePosition finds nothing, this function answers with -1000 on all three axes
    // instead of an empty value.
    EXPECT_EQ(RandomPointOnNavMesh(point, distance), nearest.value_or(Vec3(-1000)));
  }
  // The new scene replaces the map, so even a huge distance finds no mesh.
  GameScene::LoadScene("a scene without ground");
  Tick();
  EXPECT_FALSE(SamplePosition({5, 0, 5}, 100'000));
}

TEST_F(HostGround, RaysHitTheHighestFloor) {
  const Vec3 down(0, -1, 0);
  EXPECT_EQ(GetRayCastHitbyRay_dm({{5, 30, 5}, down}, "terrainLayer"), Vec3(5, 0, 5));
  EXPECT_EQ(GetRayCastHitbyRay_dm({{38, 30, 5}, down}, "terrainLayer"), Vec3(38, 1, 5));
  // The slanted ray falls 3 units to the ground and moves 3 along x on the way, from 5 to 8.
  EXPECT_EQ(GetRayCastHitbyRay_dm({{5, 3, 5}, {1, -1, 0}}, "terrainLayer"), Vec3(8, 0, 5));
  EXPECT_FALSE(GetRayCastHitbyRay_dm({{50, 30, 5}, down}, "terrainLayer"));
  EXPECT_FALSE(GetRayCastHitbyRay_dm({{5, 30, 5}, -down}, "terrainLayer"));
  EXPECT_FALSE(GetRayCastHitbyRay_dm({{5, 30, 5}, down}, "eggsLayer"));
}

TEST_F(HostGround, AWayLeadsRoundTheWall) {
  const WalkingUnit unit({10.1, 0, -7});
  const Vec3 goal(31.7, 0, -3.3);
  const std::vector<Vec3> places = Walk(unit, goal);
  EXPECT_EQ(places.back(), goal);
  // The shortest way bends at the two corners of the wall's end, at x 19.5 and 20.5 with z 6, and
  // is 1 unit long between them. That makes about 31.6 units, or 527 steps of 0.06 once the last,
  // shorter one is rounded up.
  const double shortest = glm::distance(places[0], {19.5, 0, 6}) + 1 + glm::distance(Vec3(20.5, 0, 6), goal);
  EXPECT_EQ(places.size() - 1, std::size_t(std::ceil(shortest / (3 * 0.02))));
  for (std::size_t i = 1; i < places.size(); ++i) {
    const Vec3& place = places[i];
    EXPECT_LE(glm::distance(place, places[i - 1]), 3 * 0.02 + 1e-9);
    // The margins of 0.01 let the unit touch the side and the end of the wall, but not enter it.
    EXPECT_FALSE(std::abs(place.x - 20) < 0.49 && place.z < 5.99) << place.x << "," << place.z;
  }
  // On arrival the model still faces along the last leg, from the wall's corner to the goal.
  EXPECT_LT(glm::distance(unit.model.Forward(), glm::normalize(goal - Vec3(20.5, 0, 6))), 1e-6);
}

TEST_F(HostGround, ASquadStandsInFormationWhenItsLeaderHalts) {
  const WalkingUnit leader({2, 0, 9}, 2);
  // Places relative to the leader; ToWorld turns them with its heading.
  const Vec3 slots[] = {{1, 0, -1}, {-1, 0, -1}, {0, 0, -2.5}};
  const WalkingUnit followers[] = {WalkingUnit({2, 0, 5}, 2), WalkingUnit({3, 0, 5}, 2),
                                   WalkingUnit({4, 0, 5}, 2)};
  leader.agent.SetDestination({36, 0, 0});
  const auto march = [&](int ticks) {
    bool isMoving = false;
    while (ticks-- > 0) {
      isMoving = false;
      // FollowTarget has to be called again before every tick. The |= calls it for each follower
      // even when an earlier one is already moving, which || would skip.
      for (int i = 0; i < 3; ++i) isMoving |= followers[i].agent.FollowTarget(leader.model, slots[i], 10);
      Tick();
    }
    return isMoving;
  };
  // In 400 ticks at 0.04 the leader walks 16 units. The wall's corner is about 17.8 away, so it is
  // still on its first straight leg and the slots have not turned.
  EXPECT_TRUE(march(400));
  for (int i = 0; i < 3; ++i)  // one step behind
    EXPECT_NEAR(glm::distance(followers[i].model.Position(), leader.model.ToWorld(slots[i])), 0.04, 1e-6);
  leader.agent.StopMove();
  // With the leader halted, the followers close the last step and then stand exactly in their
  // slots.
  EXPECT_FALSE(march(3));
  for (int i = 0; i < 3; ++i) EXPECT_EQ(followers[i].model.Position(), leader.model.ToWorld(slots[i]));
}

TEST_F(HostGround, AnOpenGateLetsThroughWhoWaitsBeforeIt) {
  const auto gate = FindObject("gate").GetComponent<NavMeshObstacle>();
  // The gate starts as a disabled obstacle; it is made to carve and enabled here, and the tick
  // then cuts it out of the mesh.
  gate.SetCarving(true);
  gate.SetEnabled(true);
  Tick();
  const WalkingUnit unit({15, 0, 8});
  unit.agent.SetDestination({25, 0, 8});
  Ticks(200);
  // With the gate closed there is no way across, so the unit stops at the nearest point it can
  // reach. It is then 5.5 from its goal, which is why arrival within 3 is denied.
  EXPECT_EQ(unit.model.Position(), Vec3(19.5, 0, 8));
  EXPECT_FALSE(unit.agent.IsArrivingDestination(3));
  EXPECT_EQ(SamplePosition({19.75, 0, 8}, 1), Vec3(19.5, 0, 8));

  gate.SetEnabled(false);
  EXPECT_EQ(SamplePosition({19.75, 0, 8}, 1), Vec3(19.5, 0, 8));  // the mesh changes as the frame ends
  // No new destination is given: the unit has kept the old one and walks on once the gate is gone
  // from the mesh.
  Ticks(200);
  EXPECT_EQ(unit.model.Position(), Vec3(25, 0, 8));

  gate.SetEnabled(true);
  Tick();
  // The middle of the gate is equally far from both its sides, so the test only asks that it is no
  // longer on the mesh.
  EXPECT_NE(SamplePosition({20, 0, 8}, 1), Vec3(20, 0, 8));
  gate.Destroy();
  Tick();
  EXPECT_EQ(SamplePosition({20, 0, 8}, 1), Vec3(20, 0, 8));
}

TEST_F(HostGround, ArrivalIsMeasuredToTheLastDestination) {
  const WalkingUnit unit({30, 0, 0}, 3.7);
  // Without a destination no distance counts as arriving, however large.
  EXPECT_FALSE(unit.agent.IsArrivingDestination(1000));
  EXPECT_EQ(Walk(unit, {37.123, 0, 1.3}).back(), Vec3(37.123, 1, 1.3));  // up on the terrace
  EXPECT_EQ(Walk(unit, {30, 0, -15}).back(), Vec3(30, 0, -10));          // the goal lies beside the mesh

  unit.agent.SetDestination({30, 0, 0});
  Ticks(2);
  unit.agent.StopMove();
  const Vec3 place = unit.model.Position();
  // Two ticks from z -10 at 0.074 each leave 9.852 to the goal, between the two limits. The
  // stopped agent still measures to its last destination.
  EXPECT_FALSE(unit.agent.IsArrivingDestination(9.8));
  EXPECT_TRUE(unit.agent.IsArrivingDestination(9.9));
  unit.model.SetPosition({0, -1, 0});  // somebody else may move it meanwhile
  Ticks(2);
  EXPECT_EQ(unit.model.Position(), Vec3(0, -1, 0));

  unit.agent.SetDestination({30, 0, 0});
  // Neither a stopped clock nor, after it, a disabled agent moves the model, although a
  // destination is set.
  SetTimeScale(0);
  Ticks(2);
  SetTimeScale(1);
  unit.agent.SetAgentEnabled(false);
  Ticks(2);
  EXPECT_EQ(unit.model.Position(), Vec3(0, -1, 0));
  unit.agent.SetAgentEnabled(true);
  Tick();
  // The agent has kept its own place: the model comes back from where it was put and is one step
  // on from where the agent had stopped.
  EXPECT_NEAR(glm::distance(unit.model.Position(), place), 3.7 * 0.02, 1e-9);
}

// Also behind a leader beyond the wall, and with a pause on the way.
TEST_F(HostGround, TheSameWalkGivesTheSameNumbers) {
  int pause = 0;  // frames
  const auto walk = [&] {
    const WalkingUnit leader({25.3, 0, -9.1}, 2.9), follower({3.3, 0, -9.1}, 2.9);
    std::vector<Vec3> places;
    leader.agent.SetDestination({33.3, 0, 9.7});
    for (int step = 0; step < 600; ++step) {
      // Frames at time scale 0 must not change the walk. The first run pauses for 0 frames and the
      // second for 7.
      if (step == 105) {
        SetTimeScale(0);
        Ticks(pause);
        SetTimeScale(1);
      }
      follower.agent.FollowTarget(leader.model, {0, 0, -1}, 10);
      Tick();
      places.push_back(follower.model.Position());
    }
    return places;
  };
  const std::vector<Vec3> first = walk();
  pause = 7;
  EndGame();
  StartGame();
  LoadMap();
  // Compares every place exactly, without tolerance, after a fresh start of the game.
  EXPECT_EQ(walk(), first);
}

TEST_F(HostGround, TroubleOnTheWayComesFromTests) {
  const WalkingUnit unit({1, 0, 1});
  EXPECT_FALSE(unit.agent.IsCrowdingOut() || unit.agent.IsAcrossingAbstacle());
  // Walking never sets these two states here; the test switches them by hand.
  SetCrowdingOut(unit.agent, true);
  EXPECT_TRUE(unit.agent.IsCrowdingOut());
  SetAcrossingAbstacle(unit.agent, true);
  EXPECT_TRUE(unit.agent.IsAcrossingAbstacle());
}

}  // namespace

}  // namespace host
