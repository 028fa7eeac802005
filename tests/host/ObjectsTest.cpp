/*
 * Checks objects, tweens, a grid and screen geometry on small scenes and layouts written as text.
 * A test adds its text, loads the scene or clones the layout, and then questions the handles it
 * gets. Ticks matter: a scene arrives in one, destroyed objects are gone after one, and a tween
 * moves on by 0.02 seconds in each. Callbacks report to TheGame(), where Take reads the record and
 * empties it.
 */
#include "host/Screen.h"
#include "host/Widgets.h"
#include "host/headless/Assets.h"
#include "tests/host/HostGame.h"

namespace host {

namespace {

using namespace headless;

class HostObjects : public HostTest {
 protected:
  static void ExpectNear(const Vec3& actual, const Vec3& expected) {
    EXPECT_LT(glm::length(actual - expected), 1e-9)
        << actual.x << "," << actual.y << "," << actual.z << " is not " << expected.x << "," << expected.y
        << "," << expected.z;
  }
};

TEST_F(HostObjects, AreFoundByNameAndByPath) {
  AddScenes("[map]\na\n  b off\n    c\nc\na\n  d\n");
  GameScene::LoadScene("map");
  Tick();
  // The c inside b comes before the c at the root, although b is off. A path starts at a root
  // object, which is why "b/c" finds nothing.
  EXPECT_EQ(FindObject("c").GetParent().Name(), "b");
  EXPECT_EQ(FindObject("a/b/c"), FindObject("c"));
  EXPECT_FALSE(FindObject("b/c"));
  EXPECT_FALSE(FindObject("a/d"));  // of two "a" the first counts
  EXPECT_FALSE(FindObject("c").IsActiveInHierarchy());
  EXPECT_TRUE(FindObject("c").IsActive());
}

TEST_F(HostObjects, AnswerUntilTheFrameEnds) {
  const Object parent = NewObject("parent"), child = NewObject("child");
  child.SetParent(parent);
  const auto box = child.AddComponent<BoxCollider>();
  box.SetSize(Vec3(3));
  parent.Destroy();
  parent.SetParent(NewObject("other"));  // nothing brings it back
  // From Destroy on, the object and its children can't be found, but handles still answer. After
  // the tick the component's handle is false and its name empty.
  EXPECT_FALSE(FindObject("child"));
  EXPECT_EQ(box.Size(), Vec3(3));
  Tick();
  EXPECT_FALSE(box);
  EXPECT_EQ(box.Name(), "");
  EXPECT_NE(NewObject("new").GetInstanceID(), parent.GetInstanceID());
}

TEST_F(HostObjects, KeepTheirPlaceUnderANewParent) {
  const Object parent = NewObject("parent"), child = NewObject("child");
  parent.SetPosition({1, 2, 3});
  parent.SetLocalEuler({0, 90, 0});
  parent.SetLocalScale(Vec3(2));
  child.SetPosition({5, 5, 5});
  child.SetParent(parent);
  ExpectNear(child.Position(), {5, 5, 5});
  ExpectNear(child.WorldScale(), Vec3(1));
  // The turn points the parent's z axis along x and the scale doubles the step: (1, 2, 3) + (2, 0,
  // 0).
  ExpectNear(parent.ToWorld({0, 0, 1}), {3, 2, 3});
  parent.SetParent(child);  // would be a ring
  EXPECT_FALSE(parent.GetParent());
  child.SetParent({});
  ExpectNear(child.Forward(), {0, 0, 1});
}

TEST_F(HostObjects, TurnAndMoveByTheirOwnAxes) {
  const Object object = NewObject("object");
  object.LookAt({10, 0, 0});
  ExpectNear(object.LocalEuler(), {0, 90, 0});
  object.Move({0, 0, 2});
  ExpectNear(object.Position(), {2, 0, 0});
  object.Turn({1, 0, 0}, -90);
  ExpectNear(object.Forward(), {0, 1, 0});
  // The angles must come back as they were set, negative ones included. At 90 about x the turns
  // about y and z coincide, so many triples mean the same rotation; the one expected back has z 0.
  for (const Vec3& angles : {Vec3(10, 20, 30), Vec3(-80, 170, -100), Vec3(90, 40, 0)}) {
    object.SetLocalEuler(angles);
    ExpectNear(object.LocalEuler(), angles);
  }
}

TEST_F(HostObjects, TweensRunInOrderOfStarting) {
  AddLayouts(R"([Tip]
mover   widget tween=position:0.1 at=4
waiter  widget tween=alpha:0.1:wait
)");
  const Object tip = LoadResource("Tip").Clone();
  const auto mover = tip.FindChild("mover").GetComponent<PositionTween>();
  const auto waiter = tip.FindChild("waiter").GetComponent<AlphaTween>();
  EXPECT_TRUE(mover.IsRunning());
  EXPECT_FALSE(waiter.IsRunning());
  mover.SetTo({9, 0, 0});
  mover.SetOnFinished([&] {
    TheGame().Called("moved");
    waiter.SetDuration(0);
    waiter.PlayForward();
  });
  waiter.SetOnFinished([] { TheGame().Called("faded"); });
  TheGame().Take();
  // 0.1 seconds are 5 ticks, and from 4 to 9 that is one unit a tick, so 4 ticks give 8. The
  // callback starts the waiter in the fifth tick; even with a duration of 0 it ends in the sixth.
  Ticks(4);
  EXPECT_DOUBLE_EQ(mover.Position().x, 8);
  Tick();
  EXPECT_EQ(mover.Position(), Vec3(9, 0, 0));
  EXPECT_EQ(TheGame().Take(), "moved");
  Tick();
  EXPECT_EQ(TheGame().Take(), "faded");
  mover.PlayReverse();
  Ticks(5);
  EXPECT_EQ(mover.Position(), Vec3(4, 0, 0));
  EXPECT_EQ(TheGame().Take(), "moved");
}

TEST_F(HostObjects, ATweenWaitsForTheFirstSight) {
  AddLayouts("[Tip] off tween=scale:0.02\n");
  const Object tip = LoadResource("Tip").Clone();
  tip.GetComponent<ScaleTween>().SetOnFinished([] { TheGame().Called("seen"); });
  TheGame().Take();
  Ticks(3);
  EXPECT_EQ(TheGame().Take(), "");
  // The tween runs at the first showing. Switching the object off and on again doesn't start it
  // anew, so "seen" is written once.
  for (int i = 0; i < 2; ++i) {
    tip.SetActive(true);
    Ticks(2);
    tip.SetActive(false);
  }
  EXPECT_EQ(TheGame().Take(), "seen");
}

TEST_F(HostObjects, AGridKeepsItsCells) {
  AddLayouts("[UI/Cell] label\n[Window]\ngrid UIDynamicGrid UIScrollGallery cell=50\n");
  const Object window = LoadResource("Window").Clone();
  const auto grid = window.GetChild(0).GetComponent<UIDynamicGrid>();
  int added = 0;
  grid.cellPrefabPath("UI/Cell");
  grid.onItemAdded([&](Object) { ++added; });
  grid.onUpdateItem(
      [](Object cell, int index) { cell.GetComponent<Label>().SetText(std::to_string(index)); });
  grid.GetComponent<UIScrollGallery>().OnCenter(
      [](Object cell) { TheGame().Called("middle:" + cell.GetComponent<Label>().Text()); });
  TheGame().Take();
  // Going from three to two hides the third cell but keeps it as a child, so both added and
  // childrenCount stay at 3.
  grid.itemsCount(3);
  grid.itemsCount(2);
  EXPECT_EQ(added, 3);
  EXPECT_EQ(grid.childrenCount(), 3);
  EXPECT_EQ(grid.GetChild(1).GetComponent<Label>().Text(), "1");
  EXPECT_EQ(grid.GetChild(1).LocalPosition(), Vec3(50, 0, 0));
  EXPECT_FALSE(grid.GetChild(2).IsActive());
  Ticks(2);
  EXPECT_EQ(TheGame().Take(), "middle:0");

  // The callback removes the cells while the grid is still being filled, so growing to 5 has to
  // break off with at most one item left.
  grid.onItemAdded([&](Object) { grid.DestroyCells(); });
  grid.itemsCount(5);
  EXPECT_LE(grid.itemsCount(), 1);
}

TEST_F(HostObjects, ScreenPointsGoThereAndBack) {
  AddScenes("[map]\n\"Main Camera\" camera at=20,30,5\n");
  GameScene::LoadScene("map");
  Tick();
  const Vec3 point(21, 2, 4);
  // The camera looks straight down: the depth is 30 - 2 = 28. One unit of x adds 16 pixels to the
  // centre's 960, and -1 of z takes 16 from its 540.
  EXPECT_EQ(MainCamera().WorldToScreen(point), Vec3(960 + 16, 540 - 16, 28));
  EXPECT_EQ(MainCamera().ScreenToWorld(MainCamera().WorldToScreen(point)), point);
  EXPECT_EQ(WorldToUI(point), Vec3(16, -16, 0));

  AddLayouts("[Box] size=200,100\nm_child  widget at=150\nm_hidden widget at=900 off\n");
  const Object box = LoadResource("Box").Clone();
  // The box reaches from -100 to 100 and its child up to 200, which makes a width of 300. The
  // hidden widget at 900 doesn't count.
  EXPECT_EQ(WidgetBounds(box, box).size, Vec3(300, 100, 0));
  box.SetPosition({-950, 0, 0});
  // At -950 the left edge would lie at -1050. The screen begins at -960, so the box moves to -960
  // + 100.
  KeepInScreen(box, Vec3(200, 100, 0));
  EXPECT_EQ(box.Position(), Vec3(-860, 0, 0));
}

}  // namespace

}  // namespace host
