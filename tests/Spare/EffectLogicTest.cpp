/*
 * Checks that a pool hands out its idle objects before new ones, and that effects move, hit and
 * end as their config row says. The fixture loads four rows, an owner and a target; Fly adds one
 * effect, lets time and the logic advance in turn and returns where the effect's object is then.
 */
#include "Data/ConfigData/EffectConfigData.h"
#include "Spare/EffectLogic.h"
#include "host/Assets.h"
#include "host/headless/Assets.h"
#include "tests/Play.h"

namespace game {

namespace {

using Pools = Play;

TEST_F(Pools, UseTheLongestFreeFirst) {
  ResourcesPool pool;
  EXPECT_FALSE(pool.FindResources("shell"));
  pool.CreatResource(host::NewObject("shell"));
  EXPECT_EQ(pool.FindResources("shell"), 1);
  EXPECT_EQ(pool.FindResources("shell"), 2);
  pool.DeleteResource("shell", 2);
  pool.DeleteResource("shell", 1);
  // Giving 1 back a second time must not list it twice; the third request below gets a new 3 and
  // not 1 again.
  pool.DeleteResource("shell", 1);
  EXPECT_FALSE(pool.GetResource("shell", 1).IsActive());
  EXPECT_EQ(pool.FindResources("shell"), 2);
  EXPECT_EQ(pool.FindResources("shell"), 1);
  EXPECT_EQ(pool.FindResources("shell"), 3);
}

struct Effects : Play {
  void SetUp() override {
    Play::SetUp();
    host::headless::AddLayouts("[shell]\n[owner]\n7\n  firePos at=0,2\n");
    The<EffectConfigData>().Init(
        "id|type|LifeTime|speed\r\n#\r\n1|fly|1|10\r\n2|parabola|9|0\r\n3|fixedpoint|9|10\r\n4|fire|1|0\r\n");
    owner = host::LoadResource("owner").Clone();
    target = host::NewObject("target");
    target.SetPosition({5, 1.2, 0});
  }

  // Where the effect is after a time.
  host::Vec3 Fly(const char* effect, double seconds) {
    logic.Add({.effect = effect,
               .sourceName = "shell",
               .spriteName = "flying",
               .owner = owner,
               .target = target,
               .ownerID = "7",
               .speed = 20,
               .elevation = 30,
               .onHit = [this] { ++hits; }});
    // Half a second makes about 25 steps, and the logic moves the effect only when it is updated
    // by hand after each.
    for (int frame = 0; frame < seconds / 0.02; ++frame) {
      Wait(0.02);
      logic.UpdateEffect();
    }
    return host::FindObject("flying").Position();
  }

  EffectLogic logic;
  host::Object owner, target;
  int hits = 0;
};

TEST_F(Effects, MoveByTheirTrack) {
  const host::Vec3 flown = Fly("1", 0.5);
  // The row's speed of 10 gives 10 * 0.5 = 5; the 20 that Fly passes would give 10.
  EXPECT_NEAR(flown.z, 5, 0.3);
  EXPECT_LT(flown.y, 2);
  logic.ClearEffectTable();
  Fly("2", 0.5);
  EXPECT_EQ(hits, 1);
  EXPECT_FALSE(host::FindObject("flying").IsActive());
  // The target hangs at height 1.2, but this track ends near height 0 below it.
  EXPECT_LT(glm::length(Fly("3", 2) - host::Vec3(5, 0, 0)), 0.2);
  owner.SetPosition({3, 0, 0});
  // The effect sits at the owner's firePos: 3 across from the owner's new place and 2 up from the
  // layout.
  EXPECT_EQ(Fly("4", 0.5), host::Vec3(3, 2, 0));
}

}  // namespace

}  // namespace game
