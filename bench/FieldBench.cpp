/*
 * Measures the host's battlefield without the game's own logic: sightings, area queries, missiles,
 * turning turrets and animation controllers. Every benchmark builds the same Battle of 300 units,
 * whose constructor starts the host and whose destructor ends it. The loops then call either one
 * pass of a single system or a whole Tick. Positions follow from the index of a unit alone, so
 * each run meets the same crowd.
 */
#include <benchmark/benchmark.h>

#include "host/Battlefield.h"
#include "host/headless/Assets.h"
#include "host/headless/Headless.h"
#include "host/headless/Steps.h"

namespace host {
namespace {

using namespace headless;

// Reports bring actor ids, while the units are kept by index; subtracting this turns one into the
// other.
constexpr int firstActor = 10001;

// Two armies of 150 in squads of 5, whose captains look out. They stand in each other's way.
class Battle {
 public:
  Battle() {
    StartGame();
    while (LoadedScene().empty()) Tick();  // it replaces all objects
    for (int i = 0; i < 300; ++i) {
      const bool isOwn = i % 2 == 0;
      // Ten indices in a row make one own and one enemy squad, even ones own, odd ones enemy. Unit
      // 13 is an enemy with squad 1 and man 1, and stands at x = 30 + 7 + 1 = 38, z = 3 + 0.7 =
      // 3.7.
      const int squad = i / 10, man = i / 2 % 5;
      const Object model = NewObject("model");
      model.SetLayer(isOwn ? 17 : 16);
      model.SetPosition({(isOwn ? 20 : 30) + squad * 7 % 10 + man, 0, squad * 3 % 20 + 0.7 * man});
      model.SetParent(NewObject("unit"));
      const auto unit = model.AddComponent<BattleUnitActorComponent>();
      // Must come before the range, since a new id ends the ranges.
      unit.SetActorID(firstActor + i);
      // Everyone needs a range in order to be found. Own men on layer 17 search with 27, which
      // finds layer 16, and the enemies search with 28, which finds 17. Only man 0 of each squad
      // keeps searching after the next line.
      unit.AddIdentifyRange(isOwn ? 27 : 28, 12, 8);
      if (man != 0) unit.DisableAlertAttackIdentifyRange();
      units.push_back(unit);
    }
    Tick();
  }
  ~Battle() { EndGame(); }

  std::vector<BattleUnitActorComponent> units;
};

// 60 captains and 300 actors; with walkers some come and go in each pass.
void Detection(benchmark::State& state) {
  const Battle battle;
  double way = 0.06;
  for (auto _ : state) {
    for (int i = 0; i < state.range(0); ++i) battle.units[i].Move({way, 0, 0});
    // The step changes its sign after each pass, so the walkers swing around their places and the
    // crowd does not drift apart.
    way = -way;
    DetectActors();
  }
}
BENCHMARK(Detection)->Arg(0)->Arg(300)->Unit(benchmark::kMicrosecond);

void AreaQuery(benchmark::State& state) {
  const Battle battle;
  for (auto _ : state)
    benchmark::DoNotOptimize(ActorIdentifyMgr::GetActorListBySphere({25, 0, 10}, 3, GetLayerMask({16})));
}
BENCHMARK(AreaQuery)->Unit(benchmark::kMicrosecond);

void TenAreas(benchmark::State& state) {
  const Battle battle;
  for (int i = 0; i < 10; ++i) ActorIdentifyMgr::AddRect2D(NewObject("trigger"), i, GetLayerMask({17}), {});
  for (auto _ : state) WatchAreas();
}
BENCHMARK(TenAreas)->Unit(benchmark::kMicrosecond);

// A whole tick. Each missile and each turret starts anew when it is done.
void Fight(benchmark::State& state) {
  const Battle battle;
  const std::function<void(int)> shoot = [&](int i) {
    // Unit 45 shoots from (15, 1.5, 5) to (23, 1.5, 7). That is about 8.2 long, so at speed 30 a
    // new shot follows after little more than a quarter of a second.
    const Vec3 start(i % 40 + 10, 1.5, i % 20);
    const MissileData data{.start = start, .end = start + Vec3(8, 0, 2), .speed = 30, .mask = 1 << 16};
    battle.units[i].GetChild(0).GetComponent<BattleMissileActorComponent>().SetMissileData(
        i, data, [](int, int) {}, shoot);
  };
  int target = 0;
  const std::function<void(int)> aim = [&](int owner) {
    // The target is shared by all turrets and moves on by 77: 77, 154, 231, 8 and so on. As 77 and
    // 300 have no common divisor, all units have their turn before one repeats.
    const BattleUnitActorComponent& unit = battle.units[owner - firstActor];
    unit.RotatePaoTa(unit.GetChild(0), battle.units[target = (target + 77) % 300], 90);
  };
  for (int i = 0; i < 300; ++i) {
    const Object part = NewObject("part");
    // The part becomes child 0, which shoot and aim look up, so it has to be in place before
    // either is called. All units get one, also those that never shoot, to keep the number of
    // objects equal between the variants.
    part.SetParent(battle.units[i]);
    part.AddComponent<BattleMissileActorComponent>();
    battle.units[i].SetRotateProcessEndEventDelegate(aim);
    if (i < state.range(0)) shoot(i);
    if (i < state.range(1)) aim(firstActor + i);
  }
  for (auto _ : state) Tick();
}
BENCHMARK(Fight)
    ->ArgNames({"missiles", "turrets"})
    ->Args({0, 0})
    ->Args({100, 0})
    ->Args({0, 100})
    ->Unit(benchmark::kMicrosecond);

// 300 units ask whether they play, and play something else from time to time.
void Controllers(benchmark::State& state) {
  const Battle battle;
  for (const auto& unit : battle.units)
    for (const auto type : {ActorAnimationType::IDLE, ActorAnimationType::FIRE})
      unit.animationController().AddState(type);
  int frame = 0;
  for (auto _ : state) {
    ++frame;
    for (int i = 0; i < 300; ++i) {
      const auto controller = battle.units[i].animationController();
      benchmark::DoNotOptimize(controller.IsPlayingAnimation(ActorAnimationType::FIRE));
      // Units are staggered so that 6 of the 300 start anew in each frame; in frame 1 these are
      // 49, 99 and so on up to 299.
      if ((frame + i) % 50 == 0) controller.PlayAnimation(ActorAnimationType::FIRE, WrapMode::Loop);
    }
  }
}
BENCHMARK(Controllers)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace host
