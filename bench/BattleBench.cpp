#include <benchmark/benchmark.h>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "bench/Allocations.h"
#include "host/headless/Headless.h"
#include "host/headless/Settings.h"
#include "play/Driver.h"
#include "tests/TestBattle.h"

namespace game {
namespace {

constexpr int squadSize = 5, squadsAtOnce = 10;

// Squads of five riflemen come down one road; their way points lie 20 apart.
class March {
 public:
  explicit March(int soldiers) {
    host::headless::PrintLog(false);
    play_.Start();
    std::string objects = "road floor=400,40 at=250\n", records;
    for (int squad = 0; squad < soldiers / squadSize; ++squad) {
      const std::string name = fmt::format("born_{}", squad);
      objects += fmt::format("{} at={},0,{}\n", name, 400 - 4 * (squad / squadsAtOnce),
                             4 * (squad % squadsAtOnce) - 18);
      records += fmt::format("1;{};11:True:1:0:0:0:1:2001,{},{}:road_{}:False:0:null:False:-1:-1:null\n",
                             name, squadSize, squadSize, squad % squadsAtOnce);
    }
    for (int line = 0; line < squadsAtOnce; ++line) {
      objects += fmt::format("road_{}\n", line);
      for (int x = 360; x > 0; x -= 20) objects += fmt::format("  {} at={},0,{}\n", x, x, 4 * line - 18);
    }
    BattleManager_EnterBattle(BattleOnField(objects, records));
    while (!The<SceneManager>().Battle()) play_.Wait(0.02);
    battle().maxEnemyPop = soldiers;
    while (battle().GetTime() < 2) play_.Wait(0.02);
  }

  static BattleScene& battle() { return *The<SceneManager>().Battle(); }

 private:
  Driver play_;
};

void Walk(benchmark::State& state) {
  const March march(int(state.range(0)));
  const long before = Allocations();
  for (auto _ : state) host::headless::Tick();
  state.counters["allocations"] =
      benchmark::Counter(double(Allocations() - before), benchmark::Counter::kAvgIterations);
  const auto& units = March::battle().actors.Units();
  state.counters["walking"] =
      double(std::ranges::count_if(units, [](const auto& unit) { return unit->IsMoving(); }));
}
BENCHMARK(Walk)->Arg(60)->Arg(300)->Iterations(4000)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace game
