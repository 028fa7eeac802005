#include <benchmark/benchmark.h>

#include "Net/NetManagerBridge.h"
#include "bench/StartedGame.h"
#include "host/Clock.h"
#include "message.pb.h"

namespace game {

namespace {

// So many requests go out in each frame, and their replies come with the next. The time counts for one.
void RequestAndReply(benchmark::State& state) {
  StartedGame play;
  play.LogIn();

  Scope scope;
  long asked = 0, answered = 0;
  RegisterMsgHandle<protomessage::SCUpdateExp>(scope, [&] { ++answered; });
  const int atOnce = int(state.range(0));
  while (state.KeepRunningBatch(atOnce)) {
    for (int i = 0; i < atOnce; ++i) The<NetManagerBridge>().Send(protomessage::CSUpdateExp());
    asked += atOnce;
    play.Wait(host::FixedStep());
    play.server.Forget();
  }
  play.Wait(host::FixedStep());
  if (answered != asked) state.SkipWithError("replies are missing");
  state.SetItemsProcessed(asked);
}
BENCHMARK(RequestAndReply)->Arg(1)->Arg(50);

}  // namespace

}  // namespace game
