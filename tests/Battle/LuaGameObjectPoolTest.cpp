/*
 * Checks how the pool lends out copies of an original by name, hides them when they come back and
 * lends them again. Copies are told apart by their number within the pool, and the tests follow
 * these numbers through creating, taking and returning. Further tests destroy objects behind the
 * pool's back or replace and clear it while copies are still out, where old references must do no
 * harm.
 */
#include <fmt/format.h>

#include "Battle/LuaGameObjectPool.h"
#include "Framework/Fault.h"
#include "host/Assets.h"
#include "host/headless/Assets.h"
#include "host/headless/Headless.h"
#include "tests/Play.h"

namespace game {

namespace {

struct PoolTest : Play {
  // Its number among all that the pool has made, 0 for none.
  int Take(std::string_view name = "shell") {
    taken.push_back(pool.GetItem(name));
    return taken.back() ? taken.back().index + 1 : 0;
  }

  LuaGameObjectPool pool;
  // Empty answers are kept too, so taken[n] belongs to the call n of Take, counted from 0.
  std::vector<LuaGameObjectPoolItemRef> taken;
};

std::string StateOf(const LuaGameObjectPoolItemRef& item) {
  const std::string state = fmt::format("{} on {} at {}", item.obj.IsActive() ? "active" : "off",
                                        item.obj.GetLayer(), item.obj.Position().z);
  const host::Object below = item.obj.FindChild("picture");
  return below ? fmt::format("{}, picture on {}", state, below.GetLayer()) : state;
}

// Some kinds stay active and move to layer 25, others are switched off, and UI is moved to z
// -1000. Taking an item again restores the layers, the children's too, but not the position.
TEST_F(PoolTest, EachKindHidesInItsWay) {
  using enum LuaPoolResourceTypeEnum;
  const struct {
    const char* prefab;
    LuaPoolResourceTypeEnum type;
    const char *returned, *takenAgain;
  } cases[] = {
      {"[loop] layer=3 particles=loop", normal, "active on 25 at 7", "active on 3 at 7"},
      {"[model] layer=3\nbody\n  picture layer=4", normal, "active on 25 at 7, picture on 25",
       "active on 3 at 7, picture on 4"},
      {"[fixed] layer=3 body=fixed", normal, "active on 25 at 7", "active on 3 at 7"},
      {"[free] layer=3 body=free", NonKinematicRigidBody, "active on 25 at 7", "active on 3 at 7"},
      {"[puff] layer=3 particles body=free", partical, "off on 25 at 7", "active on 3 at 7"},
      {"[icon] layer=3 particles\nicon widget", UI, "active on 3 at -1000", "active on 3 at -1000"},
      {"[panel] layer=5 particles", UI, "active on 5 at -1000", "active on 5 at -1000"},
      {"[tail] layer=5\ntail trail", trailRanderer, "off on 25 at 7", "active on 5 at 7"},
  };
  for (const auto& [prefab, type, returned, takenAgain] : cases) {
    SCOPED_TRACE(prefab);
    host::headless::AddLayouts(prefab);
    // For "[loop] layer=3" the bracket is at 5, which leaves the four letters of the name.
    const std::string text = prefab, name = text.substr(1, text.find(']') - 1);
    pool.CreateItem(host::LoadResource(name));
    const LuaGameObjectPoolItemRef item = pool.GetItem(name);
    EXPECT_EQ(item.type, type);
    EXPECT_EQ(bool(item.trailRander), type == trailRanderer);
    item.obj.SetPosition({0, 0, 7});
    item.Hide();
    pool.ReturnItem(item);
    EXPECT_EQ(StateOf(item), returned);
    EXPECT_EQ(StateOf(pool.GetItem(name)), takenAgain);
  }
}

TEST_F(PoolTest, WhatCameBackLastGoesOutFirst) {
  EXPECT_FALSE(pool.GetItem("shell"));
  EXPECT_THROW(pool.CreateItem({}), Fault);
  const host::Object original = host::NewObject("shell"), parent = host::NewObject("parent");
  pool.CreateItem(original, 3, parent);
  EXPECT_FALSE(original.IsActive());
  // Three copies are made ahead and the last goes out first. The fourth is made on demand, under
  // the same parent.
  for (const int expected : {3, 2, 1, 4}) EXPECT_EQ(Take(), expected);
  EXPECT_EQ(parent.GetChildList().size(), 4);

  taken[2].obj.SetParent({});
  // Returns numbers 1, 4 and 1 again. The repetition is ignored, so 4 and 1 go out once each and
  // then 5 is new.
  for (const int n : {2, 3, 2}) pool.ReturnItem(taken[n]);  // one of them twice
  EXPECT_EQ(taken[2].obj.GetParent(), parent);
  for (const int expected : {4, 1, 5}) EXPECT_EQ(Take(), expected);
  pool.ReturnItem(taken[2]);  // somebody else has it by now
  EXPECT_EQ(Take(), 6);
}

TEST_F(PoolTest, ObjectsThatAreGoneAreForgotten) {
  const host::Object original = host::NewObject("shell"), parent = host::NewObject("parent");
  pool.CreateItem(original, 2, parent);
  Take();
  taken[0].obj.SetParent({});
  parent.Destroy();  // with the free one
  host::headless::Tick();
  // Number 1 was destroyed with the parent, so a new copy is made instead.
  EXPECT_EQ(Take(), 3);
  pool.ReturnItem(taken[0]);
  EXPECT_FALSE(taken[0].obj.GetParent());
  EXPECT_EQ(Take(), 2);
  original.Destroy();
  host::headless::Tick();
  EXPECT_EQ(Take(), 0);
}

TEST_F(PoolTest, ANewerPoolOfTheSameNameTakesOver) {
  pool.CreateItem(host::NewObject("shell"), 2);
  Take();
  pool.CreateItem(host::NewObject("shell"));
  Take();
  // This one belongs to the older pool and is destroyed instead of being lent again.
  pool.ReturnItem(taken[0]);
  host::headless::Tick();
  EXPECT_FALSE(taken[0]);
  EXPECT_EQ(Take(), 2);
  EXPECT_NE(taken[1].obj, taken[2].obj);

  pool.Clear();
  pool.ReturnItem(taken[1]);
  EXPECT_EQ(Take(), 0);
  host::headless::Tick();
  pool.ReturnItem(taken[1]);
  EXPECT_FALSE(taken[1]);
  // Clear also removes copies that were still out, such as taken[2].
  EXPECT_FALSE(host::FindObject("shell"));
  EXPECT_FALSE(host::FindObject("shell(Clone)"));
}

}  // namespace

}  // namespace game
