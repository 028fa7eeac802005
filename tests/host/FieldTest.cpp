/*
 * Checks the battlefield that the host provides: ranges that report units, searches in shapes,
 * areas, missiles, turrets, animations, effects and the camera. The fixtures place simple bodies,
 * lead their delegates into the record of TheGame(), let ticks pass and compare the record as
 * text. Reports() covers a single tick; longer courses use Ticks(). A unit takes part in the field
 * once AddIdentifyRange() has been called on it. The numbers fit ticks of 0.02 seconds, and a time
 * scale of 0 holds whatever runs in game time.
 */
#include <fmt/format.h>
#include <fmt/ranges.h>

#include "host/Assets.h"
#include "host/Battlefield.h"
#include "host/Clock.h"
#include "host/Presentation.h"
#include "host/headless/Assets.h"
#include "tests/host/HostGame.h"

namespace host {

namespace {

using namespace headless;

constexpr int eggs = 12, walls = 13, enemy = 16, own = 17;
// Layers of the ranges themselves. As EachRangeSeesItsLayers shows, ownRange sees eggs and enemies
// and enemyRange sees own units, while neither sees walls.
constexpr int ownRange = 27, enemyRange = 28;

// Units are circles of radius 1.
class HostField : public HostTest {
 protected:
  HostField() { AddLayouts("[unit] capsule=1,2\n[house] box=4,2,8\n"); }

  // The unit is not in the field yet: neither ranges nor searches find it before
  // AddIdentifyRange().
  static BattleUnitActorComponent Unit(int id, int layer, double x, double z = 0) {
    const auto unit = LoadResource("unit").Clone().AddComponent<BattleUnitActorComponent>();
    unit.SetLayer(layer);
    unit.SetPosition({x, 0, z});
    unit.SetActorID(id);
    unit.SetAlertCollisionEnterEventDelegate(Write("alert+"));
    unit.SetAlertCollisionExitEventDelegate(Write("alert-"));
    unit.SetAttackCollisionEnterEventDelegate(Write("attack+"));
    unit.SetAttackCollisionExitEventDelegate(Write("attack-"));
    return unit;
  }
  // Sees nobody.
  static BattleUnitActorComponent Target(int id, int layer, double x, double z = 0) {
    const auto unit = Unit(id, layer, x, z);
    // With no layer and no radius the unit still enters the field, so that others can see it.
    unit.AddIdentifyRange(0, 0, 0);
    return unit;
  }
  static Object House(int id, int layer, double x, double z = 0) {
    const Object house = LoadResource("house").Clone();
    house.SetLayer(layer);
    house.SetPosition({x, 0, z});
    const auto actor = house.AddComponent<BattleBaseBuildingActorComponet>();
    actor.SetActorID(id);
    actor.AddIdentifyRange();
    return house;
  }

  // The lambda keeps a view of the text and not a copy, so the text must outlive the delegate. The
  // string literals passed here do.
  static std::function<void(int, int)> Write(std::string_view what) {
    return [=](int owner, int other) { TheGame().Called(fmt::format("{}{}:{}", what, owner, other)); };
  }

  static std::string Reports() {
    // Drops what was recorded earlier, even what a change has caused directly just before, so that
    // the result holds exactly one tick.
    TheGame().Take();
    Tick();
    return TheGame().Take();
  }
};

TEST_F(HostField, ReportsWhoComesAndGoes) {
  const auto captain = Unit(5, own, 0), second = Unit(4, own, 0);
  const auto near = Target(2, enemy, 6), far = Target(3, enemy, 11);
  second.AddIdentifyRange(ownRange, 5, 0);
  captain.AddIdentifyRange(ownRange, 10, 5);
  const auto place = [](const Object& unit, double x) { unit.SetPosition({x, 0, 0}); };

  // Each case starts where the one before has left the units, so their order matters. Within a
  // tick exits come before entries, and alert before attack. Distances run to the edge of a body:
  // near at 6 is 5 away and thus inside a range of 5, and far at 11 is 10 away.
  const struct {
    std::string_view when;
    std::function<void()> change;
    std::string_view reports;
  } cases[] = {
      {"the edge of a body counts", [] {}, "alert+4:2 alert+5:2 alert+5:3 attack+5:2"},
      {"all stay", [] {}, ""},
      {"one comes, one goes", [&] { place(near, 12), place(far, 5); },
       "alert-4:2 alert-5:2 attack-5:2 alert+4:3 attack+5:3"},
      {"the attack range grows", [&] { captain.SetAttackRadius(11); }, "attack+5:2"},
      {"and shrinks", [&] { captain.SetAttackRadius(5); }, "attack-5:2"},
      {"switched off", [&] { captain.DisableAlertAttackIdentifyRange(), place(far, 20); }, "alert-4:3"},
      {"switched on, it reports everyone inside",
       [&] { captain.EnableAlertAttackIdentifyRange(), place(near, 2), place(far, 3); },
       "alert+4:2 alert+4:3 alert+5:2 alert+5:3 attack+5:2 attack+5:3"},
      {"switched on again, nothing new", [&] { captain.EnableAlertAttackIdentifyRange(); }, ""},
      {"a newcomer with a lower id", [&] { Target(1, enemy, 9); }, "alert+5:1"},
      {"one leaves the field, one dies", [&] { near.RemoveIdentifyRange(), far.Destroy(); }, ""},
      {"one comes back", [&] { near.AddIdentifyRange(0, 0, 0); }, "alert+4:2 alert+5:2 attack+5:2"},
      {"no delegate", [&] { captain.SetAlertCollisionExitEventDelegate({}), place(near, 40); },
       "alert-4:2 attack-5:2"},
      {"the owner leaves", [&] { captain.RemoveIdentifyRange(), place(near, 2); }, "alert+4:2"},
  };
  // The attack range doesn't depend on the alert range: grown to 11, it reaches near at 12, which
  // the alert range of 10 has lost. No exit is reported for a unit that dies or is taken out of
  // the field, nor to an owner that is switched off. Switching on again reports everyone inside
  // anew.
  for (const auto& [when, change, reports] : cases) {
    change();
    EXPECT_EQ(Reports(), reports) << when;
  }
}

TEST_F(HostField, EachRangeSeesItsLayers) {
  int id = 1;
  // Ids 1 to 4 stand for eggs, walls, enemy and own, in this order.
  for (int layer : {eggs, walls, enemy, own}) Target(id++, layer, 3);
  const auto soldier = Unit(10, own, 0), medic = Unit(11, own, 0);
  soldier.AddIdentifyRange(ownRange, 5, 0);
  medic.AddIdentifyRange(enemyRange, 5, 0);
  // The medic's attack radius of 0 still touches the soldier, since both stand on the same spot.
  EXPECT_EQ(Reports(), "alert+10:1 alert+10:3 alert+11:4 alert+11:10 attack+11:10");
  // The clones share this name, and the first one made is found: the egg with id 1.
  const Object egg = FindObject("unit(Clone)");
  egg.SetLayer(own);
  // A change of layer brings an entry for the range that now sees the unit, but no exit for the
  // one that has lost it.
  EXPECT_EQ(Reports(), "alert+11:1");
  egg.SetLayer(eggs);
  EXPECT_EQ(Reports(), "alert+10:1");
}

TEST_F(HostField, AReportMayEndOthers) {
  const auto captain = Unit(1, own, 0), victim = Target(3, enemy, 1);
  Target(2, enemy, 1);
  // The first report destroys unit 3 while reports are still being given out. Unit 3 must then be
  // left out, and unit 4 must not.
  captain.SetAlertCollisionEnterEventDelegate([&](int owner, int other) {
    Write("alert+")(owner, other);
    victim.Destroy();
  });
  // Switching off inside the first attack report suppresses the one for unit 4 in the same tick.
  captain.SetAttackCollisionEnterEventDelegate([&](int owner, int other) {
    Write("attack+")(owner, other);
    captain.DisableAlertAttackIdentifyRange();
  });
  captain.AddIdentifyRange(ownRange, 5, 5);
  Target(4, enemy, 1);
  EXPECT_EQ(Reports(), "alert+1:2 alert+1:4 attack+1:2");
}

TEST_F(HostField, FindsActorsInShapes) {
  // A house is 4 wide and 8 long; this one lies across.
  House(9, own, 0, 10).SetLocalEuler({0, 90, 0});
  Target(8, enemy, 3);
  Target(2, enemy, -3);
  Target(1, walls, 0, 5);
  Target(7, own, 4, 4);
  Unit(6, enemy, 0);  // did not enter the field
  constexpr int all = -1;
  using namespace ActorIdentifyMgr;
  const Vec3 here(0), east(1, 0, 0), north(0, 0, 1);
  // Spheres reach to the edge of a body: 8 at x = 3 is 2 away. From (7, 16) the nearest corner of
  // the house, (4, 12), is 5 away. A sector takes the angle to the centre, up to the given value
  // on either side: 7 at (4, 4) lies at 45 degrees, so 44 loses it. A rectangle goes by centres
  // too, with half its width to each side: 8 makes 4 and holds 7, but 7.9 makes 3.95. The ids come
  // in ascending order, however the bodies were made.
  const struct {
    std::string_view what;
    std::vector<int> found, expected;
  } cases[] = {
      {"to the edge of the bodies", GetActorListBySphere(here, 2, all), {2, 8}},
      {"not quite", GetActorListBySphere(here, 1.99, all), {}},
      {"heights don't count", GetActorListBySphere({0, 50, 0}, 4, all), {1, 2, 8}},
      {"masks", GetActorListBySphere(here, 20, GetLayerMask({own, walls})), {1, 7, 9}},
      {"the long side of a box", GetActorListBySphere({5, 0, 10}, 1, all), {9}},
      {"its short side", GetActorListBySphere({0, 0, 13}, 0.9, all), {}},
      {"its corner", GetActorListBySphere({7, 0, 16}, 5, all), {9}},
      {"beside its corner", GetActorListBySphere({7, 0, 16}, 4.9, all), {}},
      {"a sector", GetActorListBySector(here, north, 45, 20, all), {1, 7, 9}},
      {"a narrow one", GetActorListBySector(here, north, 44, 20, all), {1, 9}},
      {"its radius", GetActorListBySector(here, north, 90, 2, all), {2, 8}},
      {"all around", GetActorListBySector(here, east, 180, 4, all), {1, 2, 8}},
      {"a rectangle", GetActorListByRect(here, east, 8, 4, all), {7, 8}},
      {"a narrow one", GetActorListByRect(here, east, 7.9, 4, all), {8}},
      {"a short one", GetActorListByRect(here, north, 1, 9.9, all), {1}},
  };
  for (const auto& [what, found, expected] : cases)
    EXPECT_EQ(fmt::format("{}", found), fmt::format("{}", expected)) << what;
}

TEST_F(HostField, AreasReportWhoEntersAndLeaves) {
  using namespace ActorIdentifyMgr;
  AddLayouts("[trap] box=2,1,6\n");
  const Object gate = LoadResource("trap").Clone(), smoke = LoadResource("trap").Clone();
  // 2.9 is just within 3, half the width of the turned gate.
  const auto man = Target(2, own, 2.9), other = Target(1, enemy, 0);
  gate.SetLocalEuler({0, 90, 0});  // 6 wide now
  AddRect2D(gate, 71, GetLayerMask({own}), Write("gate+"));
  // A mask of 0 lets everyone count here: both units are reported, although their layers differ.
  AddRound2D(smoke, 70, 0, Write("smoke+"), Write("smoke-"));
  AddRect2D(NewObject("spot"), 72, -1, Write("spot+"));
  // The gate was added before the smoke, yet 70 is reported before 71, so the ids give the order.
  // The spot has no box, and unit 1 stands right on it.
  EXPECT_EQ(Reports(), "smoke+70:1 smoke+70:2 gate+71:2 spot+72:1");
  EXPECT_EQ(Reports(), "");

  smoke.SetPosition({0, 0, 2.9});
  // The man leaves the gate, which has no delegate for that, and stays within the smoke, so the
  // tick is silent. When he steps back into the gate, it reports him anew.
  man.SetPosition({0, 0, 3});
  EXPECT_EQ(Reports(), "");
  man.SetPosition({2, 0, 0.9});
  smoke.SetPosition({9, 0, 0});
  EXPECT_EQ(Reports(), "smoke-70:1 smoke-70:2 gate+71:2");

  smoke.SetPosition({0, 0, 0});
  // 70 is the round area, and it must survive the removal of a rectangle with its number.
  RemoveRect2D(70);  // there is none
  RemoveRect2D(71);
  // Out of the field, this unit is not reported any more, although it stands in the middle of the
  // smoke.
  other.RemoveIdentifyRange();
  EXPECT_EQ(Reports(), "smoke+70:2");
  // A death inside an area causes no exit report.
  man.Destroy();
  EXPECT_EQ(Reports(), "");
  Target(3, own, 0);
  // Clear() ends areas and actors alike: the new unit goes unreported, and a wide search finds
  // nobody.
  Clear();
  EXPECT_EQ(Reports(), "");
  EXPECT_TRUE(GetActorListBySphere({}, 100, -1).empty());
}

class HostMissile : public HostField {
 protected:
  const Object object = NewObject("missile");
  const BattleMissileActorComponent missile = object.AddComponent<BattleMissileActorComponent>();

  // Empties the record at the end. Called from inside a report, it therefore wipes out that report
  // as well.
  void Shoot(const MissileData& data, int number = 1) {
    missile.SetMissileData(number, data, Write("hit"),
                           [](int id) { TheGame().Called(fmt::format("arrived{}", id)); });
    TheGame().Take();
  }
};

TEST_F(HostMissile, FliesAndArrivesOnce) {
  // The way is 10 long, with sides of 8 and 6. At 125 a tick covers 2.5, so two ticks lead half
  // way, to (4, 4).
  Shoot({.start = {0, 1, 0}, .end = {8, 7, 0}, .speed = 125});
  Ticks(2);
  EXPECT_EQ(missile.Position(), Vec3(4, 4, 0));
  EXPECT_EQ(TheGame().Take(), "");
  SetTimeScale(0);
  Ticks(10);
  EXPECT_EQ(missile.Position(), Vec3(4, 4, 0));
  SetTimeScale(1);
  Ticks(10);
  EXPECT_EQ(TheGame().Take(), "arrived1");
  EXPECT_EQ(missile.Position(), Vec3(8, 7, 0));

  // Two ticks at 50 cover 2 of 4. Half way is the top of the arc, at 1 + 6 = 7.
  Shoot({.start = {0, 1, 0}, .end = {4, 1, 0}, .speed = 50, .trail = MissileData::Arc, .elevation = 6});
  Ticks(2);
  EXPECT_EQ(missile.Position(), Vec3(2, 7, 0));

  // The third shot is fired from within the arrival of the second. Its Shoot() clears the record,
  // which is why the first tick seems to bring nothing, and its own arrival waits for the next
  // tick.
  TheGame().when["arrived2"] = [&] { Shoot({}, 3); };
  Shoot({.speed = 5}, 2);  // in place of the one that flies; it has no way to go
  Tick();
  EXPECT_EQ(TheGame().Take(), "");
  Tick();
  EXPECT_EQ(TheGame().Take(), "arrived3");
  Shoot({.end = {4, 0, 0}, .speed = 50});
  object.Destroy();
  Ticks(10);
  EXPECT_EQ(TheGame().Take(), "");
}

TEST_F(HostMissile, HitsWhomItTouchesOnItsWay) {
  const auto last = Target(1, enemy, 9);
  // A body reaches 1 to each side, so 0.9 touches the way and 1.1 doesn't.
  Target(2, enemy, 5, 0.9);
  Target(3, enemy, 5, 1.1);  // beside the way
  Target(4, own, 5);
  // The house is 8 long around z = 3.9, so it begins at -0.1 and just crosses the way.
  House(5, walls, 14, 3.9);
  const MissileData level{
      .start = {0, 1, 0}, .end = {20, 1, 0}, .speed = 40, .mask = GetLayerMask({enemy, walls})};
  // Each case changes a fresh copy of the level shot. At 40 a tick covers 0.8, so the way of 20
  // takes 25 of the 30 ticks.
  const auto shoot = [&](auto change) {
    MissileData data = level;
    change(data);
    Shoot(data);
    Ticks(30);
    return TheGame().Take();
  };
  EXPECT_EQ(shoot([](MissileData&) {}), "hit1:2 hit1:1 hit1:5 arrived1");
  // A single tick now covers 40, twice the whole way. Still nobody on it may be skipped, and the
  // hits keep their order.
  EXPECT_EQ(shoot([](MissileData& data) { data.speed = 2000; }), "hit1:2 hit1:1 hit1:5 arrived1");
  // For a missile a mask of 0 means nobody, unlike for the areas above.
  EXPECT_EQ(shoot([](MissileData& data) { data.mask = 0; }), "arrived1");
  // The bodies are 2 high in their layouts, and a missile at 2.1 passes over them.
  EXPECT_EQ(shoot([](MissileData& data) { data.start.y = data.end.y = 2.1; }), "arrived1");
  // The arc carries the missile over unit 2 at x = 5 and down on unit 1 at x = 9.
  const auto arc = [](MissileData& data) {
    data.trail = MissileData::Arc, data.elevation = 10, data.end.x = 9;
  };
  EXPECT_EQ(shoot(arc), "hit1:1 arrived1");
  // Unit 1 leaves the field during the flight, so the missile passes its place without a hit.
  TheGame().when["hit1:2"] = [&] { last.RemoveIdentifyRange(); };
  EXPECT_EQ(shoot([](MissileData&) {}), "hit1:2 hit1:5 arrived1");
}

class HostTurret : public HostField {
 protected:
  const BattleUnitActorComponent tank = Unit(1, own, 0);
  const Object turret = NewObject("paota"), target = NewObject("target");

  HostTurret() {
    turret.SetParent(tank);
    target.SetPosition({-10, 3, 0});
    tank.SetRotateProcessEndEventDelegate(
        [](int owner) { TheGame().Called(fmt::format("turned{}", owner)); });
    TheGame().Take();
  }
  static void ExpectForward(const Object& part, const Vec3& direction) {
    EXPECT_LT(glm::distance(part.Forward(), direction), 1e-9);
  }
};

TEST_F(HostTurret, TurnsAndReportsOnce) {
  tank.SetLocalEuler({0, 180, 0});
  tank.RotatePaoTa(turret, target, 90);
  // From -z to -x is a quarter turn, which takes 50 ticks at 90 degrees a second. The nine ticks
  // with time held don't count, so the single tick after them is the fiftieth.
  Ticks(49);
  EXPECT_EQ(TheGame().Take(), "");
  SetTimeScale(0);
  Ticks(9);
  SetTimeScale(1);
  Tick();
  EXPECT_EQ(TheGame().Take(), "turned1");
  // The target stands 3 higher, but the turret stays level.
  ExpectForward(turret, {-1, 0, 0});

  // With the tank as its target the turret returns to the tank's own direction. 9000 degrees a
  // second are 180 a tick, so the turn ends in the first tick, and the other four must not report
  // it again.
  tank.RotatePaoTa(turret, tank, 9000);  // back
  Ticks(5);
  EXPECT_EQ(TheGame().Take(), "turned1");
  ExpectForward(turret, {0, 0, -1});
  tank.RotatePaoTa(tank, target, 0);  // no turret, no speed
  Ticks(5);
  EXPECT_EQ(TheGame().Take(), "turned1");
  ExpectForward(tank, {-1, 0, 0});
}

TEST_F(HostTurret, EveryTurnEnds) {
  // At 10 degrees a second a quarter turn takes far longer than these ticks, so the reports come
  // from a target that is lost or was not there. The second order replaces the first, and one
  // report ends both.
  tank.RotatePaoTa(turret, target, 10);
  Tick();
  tank.RotatePaoTa(turret, target, 10);
  Tick();
  target.Destroy();
  EXPECT_EQ(Reports(), "turned1");
  tank.RotatePaoTa(turret, FindObject("nobody"), 10);
  EXPECT_EQ(Reports(), "turned1");
  tank.RotatePaoTa(turret, tank, 10);
  // A turn that is stopped makes no report, unlike one that loses its target.
  tank.StopRotatePaoTa(turret);
  EXPECT_EQ(Reports(), "");
}

TEST_F(HostField, AStateLastsAsLongAsItsClips) {
  AddLayouts("[body]\n[moves] clips=Ready:0.1,Aim:0.06,Shoot:0.2,Death:0.1\n");
  // Filled in by the callback below; the Tick() after it has to pass before the unit is used.
  BattleUnitActorComponent unit;
  SetDefaultModuleAvatar(
      "unit", "body",
      [&](Object model, const std::string&) { unit = model.AddComponent<BattleUnitActorComponent>(); },
      "moves", [](Object, Object) {});
  Tick();
  using enum ActorAnimationType;
  const auto controller = unit.animationController();
  const auto add = [&](ActorAnimationType type, std::initializer_list<const char*> clips) {
    const auto state = controller.AddState(type);
    for (const char* clip : clips) state.AddClip(clip, true, 0.3);
  };
  // 0.1 and 0.06 seconds make 8 ticks, and the unknown clip adds none. Neither does the second
  // state of this type, or the 10 ticks of Shoot would show.
  add(READYTOFIRE, {"Ready", "Aim", "unknown"});
  add(READYTOFIRE, {"Shoot"});
  add(FIRE, {"Shoot"});
  add(DEATH, {"Death"});
  const auto ticksOf = [&](ActorAnimationType type) {
    int ticks = 0;
    // The limit ends the count for a looping state, which would go on playing.
    for (; ticks < 100 && controller.IsPlayingAnimation(type); ++ticks) Tick();
    return ticks;
  };
  controller.PlayAnimation(READYTOFIRE, WrapMode::Once);
  EXPECT_EQ(ticksOf(READYTOFIRE), 8);
  controller.PlayAnimation(FIRE, WrapMode::Loop);
  EXPECT_EQ(ticksOf(FIRE), 100);
  controller.PlayAnimation(LOAD, WrapMode::Once);  // the layout has none
  EXPECT_TRUE(controller.IsPlayingAnimation(FIRE));
  EXPECT_FALSE(controller.IsPlayingAnimation(LOAD));
  controller.PlayAnimation(FIRE, WrapMode::Once);
  SetTimeScale(0);
  Ticks(50);
  SetTimeScale(1);
  EXPECT_EQ(ticksOf(FIRE), 10);
  controller.PlayAnimation(DEATH, WrapMode::Once);
  // FIRE can't interrupt DEATH, which lasts its 5 ticks, nor can it follow: it is refused until
  // Reset().
  controller.PlayAnimation(FIRE, WrapMode::Once);
  EXPECT_EQ(ticksOf(DEATH), 5);
  controller.PlayAnimation(FIRE, WrapMode::Once);
  EXPECT_FALSE(controller.IsPlayingAnimation(FIRE));
  controller.Reset();
  add(FIRE, {"Shoot"});
  controller.PlayAnimation(FIRE, WrapMode::Once);
  EXPECT_TRUE(controller.IsPlayingAnimation(FIRE));
}

TEST_F(HostTurret, ReportsComeInTheOrderOfATick) {
  Target(2, enemy, 3);
  tank.AddIdentifyRange(ownRange, 5, 0);
  ActorIdentifyMgr::AddRect2D(target, 7, 0, Write("area+"));
  target.SetPosition({0, 0, 0});
  const auto missile = target.AddComponent<BattleMissileActorComponent>();
  missile.SetMissileData(3, {}, {}, [](int id) { TheGame().Called(fmt::format("arrived{}", id)); });
  // The turret already looks the same way as the tank, so this turn ends in the first tick.
  tank.RotatePaoTa(turret, tank, 90);
  TheGame().writesFrames = true;
  EXPECT_EQ(Reports(),
            "LuaMainFixedUpdate alert+1:2 area+7:1 LuaMainUpdate turned1 arrived3 LuaMainLateUpdate");
  missile.SetMissileData(4, {}, {}, [](int) { TheGame().Called("never"); });
  tank.RotatePaoTa(turret, tank, 90);
  Target(5, enemy, 0);
  // With time held, frames go on without the fixed update, and the new unit, the turn and the
  // missile all stay silent.
  SetTimeScale(0);
  EXPECT_EQ(Reports(), "LuaMainUpdate LuaMainLateUpdate");
}

TEST_F(HostField, NumbersAndCratersGoInGameTime) {
  const auto number = NewObject("number").AddComponent<DamageTextEffectController>();
  TheGame().Take();
  number.PlayText({1, 2, 3}, "-5", [] { TheGame().Called("over"); });
  const auto mark = BoomMark::InstanceBoomMark({1, 0, 1}, 2, 2, 0.1, 0.1, 0.1);
  mark.BeginBoomMark();
  // Three times 0.1 seconds make 15 ticks, after which the mark is gone and its handle tests
  // false.
  Ticks(15);
  EXPECT_FALSE(mark);
  // 49 ticks in all are not enough for the text to end, and the ticks with time held must not add
  // to them.
  Ticks(34);
  SetTimeScale(0);
  Ticks(50);
  EXPECT_EQ(TheGame().Take(), "");
  SetTimeScale(1);
  Ticks(50);
  EXPECT_EQ(TheGame().Take(), "over");
}

TEST_F(HostField, TheCameraFollowsItsTarget) {
  // Without a main camera this has no effect. Loading a scene that has one doesn't make up for it,
  // so the call is repeated below.
  SetCameraFollow();
  EXPECT_FALSE(GetCameraFollow());
  AddScenes("[map]\n\"Main Camera\" camera\nhero\n");
  GameScene::LoadScene("map");
  Tick();
  EXPECT_FALSE(GetCameraFollow());
  SetCameraFollow();
  EXPECT_EQ(GetCameraFollow().camera(), MainCamera());
  GetCameraFollow().SetCamerTarget(FindObject("hero"));
  EXPECT_EQ(GetCameraFollow().Target(), FindObject("hero"));
  GetCameraFollow().SetCamerTarget({});
  EXPECT_FALSE(GetCameraFollow().Target());
}

}  // namespace

}  // namespace host
