/*
 * Measures a tick of 300 units face to face, once idle and once with skills released whenever they
 * are ready. Standing is the base line: what Firing takes beyond it is the price of the skills and
 * their effects.
 */
#include <benchmark/benchmark.h>

#include "bench/StartedGame.h"
#include "host/headless/Headless.h"
#include "tests/OpenField.h"

namespace game {
namespace {

// 150 against 150, who have health for ever and fire as soon as they may.
class Fight {
 public:
  explicit Fight(const char* soldier) {
    for (int i = 0; i < 150; ++i) {
      // Three ranks of 50. Pair 120 stands at z = -5 with own at x = -2 and enemy at 7; the ranks
      // are 5, 7 and 9 apart.
      const double z = i % 50 - 25, x = i / 50;
      units_.emplace_back(&field_.Own(soldier, -x, z), &field_.Enemy(soldier, 5 + x, z));
    }
    for (const auto& [own, enemy] : units_) {
      for (BattleUnitActor* unit : {own, enemy}) {
        unit->health = unit->currhealth = 1e12;
        unit->SetColliderBoxEnabled(unit->actorId % 5 == 0);
      }
    }
    play_.Wait(1);
  }

  void Fire() const {
    for (const auto& [own, enemy] : units_) {
      // Who is still cooling down is passed over, so the load of a tick depends on how many are
      // ready.
      if (!own->skillManager.IsCD()) own->ReleaseSkill(*enemy);
      if (!enemy->skillManager.IsCD()) enemy->ReleaseSkill(*own);
    }
  }

 private:
  StartedGame play_;
  // Built from play_, so it has to be declared after it.
  OpenField field_{play_};
  std::vector<std::pair<BattleUnitActor*, BattleUnitActor*>> units_;
};

void Standing(benchmark::State& state) {
  const Fight fight("1001");
  for (auto _ : state) host::headless::Tick();
}
BENCHMARK(Standing)->Unit(benchmark::kMicrosecond);

void Firing(benchmark::State& state, const char* soldier) {
  const Fight fight(soldier);
  for (auto _ : state) {
    fight.Fire();
    host::headless::Tick();
  }
}
BENCHMARK_CAPTURE(Firing, missiles, "1001")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Firing, atOnce, "2001")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Firing, flames, "1008")->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace game
