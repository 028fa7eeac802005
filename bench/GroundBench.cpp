/*
 * Measures walking on the ground: squads that cross a map with obstacles, and frames in which the
 * mesh itself changes. Map starts the host with one small scene and ends it again. Each Squad
 * steers its agents in Update, and the Tick after it moves them.
 */
#include <benchmark/benchmark.h>

#include "host/Assets.h"
#include "host/Ground.h"
#include "host/headless/Assets.h"
#include "host/headless/Device.h"
#include "host/headless/Headless.h"
#include "tests/host/WalkingUnit.h"

namespace host {
namespace {

using namespace headless;

// The ground reaches from x = 0 to 200 and z = -30 to 30. The wall leaves a way only where z is
// above 0, the barrier only below -10, so nobody can walk straight through on one side.
constexpr std::string_view wideMap = R"([map]
ground   floor=200,60 at=100
wall     block box=1,3,30 at=50,0,-15
house    block box=10,3,10 at=100,0,5
barrier  obstacle box=1,3,40 at=150,0,10
)";

class Map {
 public:
  Map() {
    PrintLog(false);
    StartGame();
    AddScenes(wideMap);
    GameScene::LoadScene("map");
    Tick();
  }
  ~Map() { EndGame(); }
};

// Slot 0 is the leader's own place; the others lie in a wedge behind him and double as the offsets
// his followers keep.
constexpr Vec3 slots[] = {{0, 0, 0}, {1, 0, -1}, {-1, 0, -1}, {2, 0, -2}, {-2, 0, -2}};

// A leader who goes there and back through the whole map, and four who follow him.
struct Squad {
  std::vector<WalkingUnit> units;
  Vec3 end, otherEnd;

  // Squad 3 heads for z = 3 * 5 - 22 = -7 and comes back to z = 7. The second point uses the
  // first, which relies on `end` being declared before `otherEnd`.
  explicit Squad(int number) : end(195, 0, number % 10 * 5 - 22), otherEnd(5, 0, -end.z) {
    for (const Vec3& slot : slots) units.emplace_back(Vec3(5 + number * 3, 0, end.z) + slot);
    units[0].agent.SetDestination(end);
  }

  void Update() {
    if (units[0].agent.IsArrivingDestination(1)) {
      std::swap(end, otherEnd);
      units[0].agent.SetDestination(end);
    }
    for (std::size_t i = 1; i < units.size(); ++i) units[i].agent.FollowTarget(units[0].model, slots[i], 10);
  }
};

void March(benchmark::State& state) {
  const Map map;
  std::vector<Squad> squads;
  for (int i = 0; i < state.range(0) / 5; ++i) squads.emplace_back(i);
  for (auto _ : state) {
    for (Squad& squad : squads) squad.Update();
    Tick();
  }
}
BENCHMARK(March)->Arg(60)->Arg(300)->Unit(benchmark::kMicrosecond);

// A frame in which the barrier rises or falls.
void NewMesh(benchmark::State& state) {
  const Map map;
  const auto barrier = FindObject("barrier").GetComponent<NavMeshObstacle>();
  for (auto _ : state) {
    barrier.SetEnabled(!barrier.Enabled());
    Tick();
  }
}
BENCHMARK(NewMesh)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace host
