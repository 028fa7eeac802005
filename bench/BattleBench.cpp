/*
 * Times whole battles in the headless host, tick by tick. Two classes set the stage: March lets
 * squads walk along roads, and War sets two sides against each other. Each starts a game, enters a
 * battle built from generated text, and waits until that battle exists. The benchmarks then drive
 * the clock themselves with Tick and reach the battle through the SceneManager. Besides the time
 * they report counters such as allocations per tick, which also show whether the expected walking
 * or fighting took place.
 */
#include <benchmark/benchmark.h>
#include <cmath>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "bench/Allocations.h"
#include "bench/StartedGame.h"
#include "host/headless/Headless.h"
#include "tests/TestBattle.h"

namespace game {
namespace {

constexpr int squadSize = 5, squadsAtOnce = 10;

// Squads of five riflemen come down one road; their way points lie 20 apart.
class March {
 public:
  explicit March(int soldiers) {
    std::string objects = "road floor=400,40 at=250\n", records;
    for (int squad = 0; squad < soldiers / squadSize; ++squad) {
      const std::string name = fmt::format("born_{}", squad);
      // Ten squads stand abreast and the next ten 4 behind them. Squad 13 gets x = 400 - 4 * 1 =
      // 396 and z = 4 * 3 - 18 = -6, the same z as road_3, which it will walk.
      objects += fmt::format("{} at={},0,{}\n", name, 400 - 4 * (squad / squadsAtOnce),
                             4 * (squad % squadsAtOnce) - 18);
      // Born point and road are tied to the squad by name only, so the names here must match those
      // in the objects. Squads 3, 13 and 23 share road_3.
      records += fmt::format("1;{};11:True:1:0:0:0:1:2001,{},{}:road_{}:False:0:null:False:-1:-1:null\n",
                             name, squadSize, squadSize, squad % squadsAtOnce);
    }
    for (int line = 0; line < squadsAtOnce; ++line) {
      objects += fmt::format("road_{}\n", line);
      for (int x = 360; x > 0; x -= 20) objects += fmt::format("  {} at={},0,{}\n", x, x, 4 * line - 18);
    }
    // The battle does not exist yet when this returns, hence the ticks until the SceneManager has
    // one. Until then battle() must not be called, as it dereferences the result unchecked.
    BattleManager_EnterBattle(BattleOnField(objects, records));
    while (!The<SceneManager>().Battle()) play_.Wait(0.02);
    battle().maxEnemyPop = soldiers;
    while (battle().GetTime() < 2) play_.Wait(0.02);
  }

  static BattleScene& battle() { return *The<SceneManager>().Battle(); }

 private:
  StartedGame play_;
};

void Walk(benchmark::State& state) {
  // Not used by name afterwards, but it owns the running game and so has to live as long as the
  // ticks and the counters.
  const March march(int(state.range(0)));
  const long before = Allocations();
  for (auto _ : state) host::headless::Tick();
  // The difference since `before` is divided by the number of iterations, which gives allocations
  // per tick.
  state.counters["allocations"] =
      benchmark::Counter(double(Allocations() - before), benchmark::Counter::kAvgIterations);
  const auto& units = March::battle().actors.Units();
  state.counters["walking"] =
      double(std::ranges::count_if(units, [](const auto& unit) { return unit->IsMoving(); }));
}
// With a fixed number of iterations each run covers the same stretch of the march, however fast
// the machine is.
BENCHMARK(Walk)->Arg(60)->Arg(300)->Iterations(4000)->Unit(benchmark::kMicrosecond);

// 150 soldiers of each side, in three rows of squads: the sides come from afar, or each squad has its enemies
// before it.
struct Sides {
  std::string soldier;
  double health;
  int own, ownNext, enemies, enemiesNext;  // where the first row stands, and how far from it the next
};

class War {
 public:
  explicit War(const Sides& sides) {
    std::string objects, records;
    for (int lane = 0; lane < lanes; ++lane) {
      const int z = 4 * lane - 18;
      objects += fmt::format("line_{0}\n  1 at=50,0,{1}\n  2 at=50\n", lane, z);
      for (int row = 0; row < rows; ++row) {
        objects += fmt::format("own_{0}_{1} at={2},0,{3}\nenemy_{0}_{1} at={4},0,{3}\n", lane, row,
                               sides.own + sides.ownNext * row, z, sides.enemies + sides.enemiesNext * row);
        records += fmt::format(
            "1;own_{0}_{1};11:False:0:0:0:0:1:null:line_{0}:False:0:null:False:-1:-1:null\n"
            "1;enemy_{0}_{1};11:False:1:0:0:0:1:null:line_{0}:False:0:null:False:-1:-1:null\n",
            lane, row);
      }
    }
    BattleEntry entry = BattleOnField(objects, records);
    entry.timeLimit = 1e9;
    // Only the models are wanted from this side; the soldiers who fight are made by AddSquad once
    // the battle runs.
    entry.self = SideOf("101001:1,101008:4");  // so that their models are loaded
    BattleManager_EnterBattle(entry);
    while (!The<SceneManager>().Battle() || battle().gameState != E_BATTLE_STATE::Run) play_.Wait(0.02);
    for (int lane = 0; lane < lanes; ++lane) {
      for (int row = 0; row < rows; ++row) {
        // Own and enemy squads take turns, so their ids interleave: own_0_0 is squad 1, enemy_0_0
        // squad 2, own_0_1 squad 3. Another order would give other ids.
        AddSquad(sides, E_CAMP::PLAYER, fmt::format("own_{}_{}", lane, row));
        AddSquad(sides, E_CAMP::ENEMY, fmt::format("enemy_{}_{}", lane, row));
      }
    }
  }

  static BattleScene& battle() { return *The<SceneManager>().Battle(); }
  static int Living(E_CAMP camp) {
    return int(std::ranges::count_if(
        battle().actors.Units(), [camp](const auto& unit) { return unit->camp == camp && !unit->IsDead(); }));
  }

 private:
  static constexpr int lanes = 10, rows = 3;

  void AddSquad(const Sides& sides, E_CAMP camp, const std::string& point) {
    // The id is raised first and then used for the five actors below, so the card data of a squad
    // is there before its men.
    battle().battleCardDataMgr.CreateBattleCardData({.itemId = ++squads_, .aiId = "1", .camp = camp});
    for (int i = 1; i <= squadSize; ++i) {
      BattleUnitActor* unit = battle().factory.CreateBattleActor({.squad = squads_,
                                                                  .soldier = sides.soldier,
                                                                  .index = i,
                                                                  .actorType = E_ACTORTYPE::E_MONSTER,
                                                                  .camp = camp,
                                                                  .bornPoint = point});
      // Both values start equal, which is what lets Fire count the hurt as those with less than
      // full health.
      unit->health = unit->currhealth = sides.health;
    }
  }

  StartedGame play_;
  int squads_ = 0;
};

// Riflemen, until one side is gone, which takes about five minutes.
void FightToTheEnd(benchmark::State& state) {
  double ticks = 0, deaths = 0;
  for (auto _ : state) {
    state.PauseTiming();
    // Own rows stand at x = 30, 26 and 22, the enemies at 70, 74 and 78, so the foremost are 40
    // apart.
    const War war({"1001", 1800, 30, -4, 70, 4});
    Scope scope;
    scope.On(GLOBAL_EVENT_BATTLE::SOLDIER_DEATH, [&](E_CAMP, BattleUnitActor& unit) {
      // The order counts, as a sum alone would not show. Actor 7 at tick 100 gives 107, then actor
      // 9 at tick 120 gives 107 * 31 + 129 = 3446; with the two swapped it is 3506. The remainder
      // keeps the numbers small enough for a double to hold them exactly.
      deaths = std::fmod(deaths * 31 + unit.actorId + ticks, 1e9);  // who and when
    });
    const long before = Allocations();
    state.ResumeTiming();
    // Both counts go through all units before each tick and are part of the measured time.
    while (War::Living(E_CAMP::PLAYER) && War::Living(E_CAMP::ENEMY)) {
      host::headless::Tick();
      ++ticks;
    }
    state.PauseTiming();
    // Ticks and deaths are not reset between iterations, so these numbers describe one battle
    // because the benchmark is registered with a single iteration.
    state.counters = {{"ticks", ticks},
                      {"allocations", double(Allocations() - before) / ticks},
                      {"own", War::Living(E_CAMP::PLAYER)},
                      {"enemies", War::Living(E_CAMP::ENEMY)},
                      {"deaths", deaths}};
    state.ResumeTiming();
  }
}
BENCHMARK(FightToTheEnd)->Iterations(1)->Unit(benchmark::kMillisecond);

// All 300 fire without end.
void Fire(benchmark::State& state) {
  // Own rows stand at 20, 40 and 60, the enemies at 23, 43 and 63: each squad has its opponents 3
  // ahead. The huge health keeps the numbers on both sides up while they fire.
  const War war({std::to_string(state.range(0)), 1e9, 20, 20, 23, 20});
  // These ticks are not timed; they give the squads time to open fire before the counting starts.
  for (int i = 0; i < 500; ++i) host::headless::Tick();
  const long before = Allocations();
  for (auto _ : state) host::headless::Tick();
  state.counters["allocations"] =
      benchmark::Counter(double(Allocations() - before), benchmark::Counter::kAvgIterations);
  const auto& units = War::battle().actors.Units();
  state.counters["hurt"] =
      double(std::ranges::count_if(units, [](const auto& unit) { return unit->currhealth < unit->health; }));
}
BENCHMARK(Fire)->ArgName("soldier")->Arg(1001)->Arg(1008)->Iterations(4000)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace game
