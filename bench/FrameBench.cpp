/*
 * Measures two costs that the game bears all the time: a frame in which little happens, and an
 * event on its way to its listeners.
 */
#include <benchmark/benchmark.h>

#include "Framework/LuaEventManager.h"
#include "Framework/Scope.h"
#include "bench/StartedGame.h"
#include "host/Objects.h"
#include "host/headless/Headless.h"

namespace game {
namespace {

// 300 objects, 20 timers and 3 open windows.
void Frame(benchmark::State& state) {
  StartedGame play;
  for (int i = 0; i < 300; ++i) host::NewObject("object").AddComponent<host::BoxCollider>();
  for (const char* window : {"UI_News", "UI_Language_Choice", "UI_Quit_Popup"}) play.Show(window);
  Scope timers;
  // The delays begin at a million so that the timers stay pending; the frames pay for keeping
  // them, not for running them.
  for (int i = 0; i < 20; ++i) timers.After(1'000'000 + i, [] {});
  for (auto _ : state) host::headless::Tick();
}
BENCHMARK(Frame)->Unit(benchmark::kMicrosecond);

// The time counts for one listener.
void EventToListener(benchmark::State& state) {
  // One broadcast is counted as a batch of 100 iterations, so the time shown is that of one
  // listener. The batch has to equal the number of registered listeners.
  constexpr int listeners = 100;
  const StartedGame game;
  const Event<int> event{"BENCH"};
  Scope scope;
  long sum = 0;
  for (int i = 0; i < listeners; ++i) scope.On(event, [&](int number) { sum += number; });
  while (state.KeepRunningBatch(listeners)) Brocast(event, 1);
  benchmark::DoNotOptimize(sum);
}
BENCHMARK(EventToListener);

}  // namespace
}  // namespace game
