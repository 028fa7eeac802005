/*
 * Measures how long the soldier hub takes to open, with a small and with a large collection of
 * cards. The cards are put into the server's account before the login, which brings them to the
 * player.
 */
#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include "Windows/Soldiers/UI_Soldier_Blank.h"
#include "bench/StartedGame.h"
#include "host/Windows.h"
#include "host/headless/Headless.h"
#include "server/Account.h"
#include "struct.pb.h"

namespace game {
namespace {

// Until its first frame is drawn.
void OpenSoldierHub(benchmark::State& state) {
  StartedGame play;
  auto& cards = play.server.AccountOf("anna").cards;
  const int first = int(cards.size());
  while (int(cards.size()) < state.range(0)) {
    // Goes round the cards the account had at first, so there must be at least one. With 6 of them
    // the seventh copies card 0, is called card7 and gets level 1 + 7 % 10 = 8.
    const protomessage::BagSoldierInfo same = cards[cards.size() % first];
    protomessage::BagSoldierInfo& card = cards.emplace_back(same);
    card.set_itemid(fmt::format("card{}", cards.size()));
    card.set_level(1 + int(cards.size()) % 10);
  }
  play.LogIn();

  for (auto _ : state) {
    Show_UI_Soldier_Blank();
    host::headless::Tick();
    state.PauseTiming();
    if (int(UI_Soldier_Blank_Controller_Get_SoldiersData().size()) < state.range(0) / 2)
      return state.SkipWithError("The hub lacks cards.");
    // Closing and waiting are not timed; they let each iteration open the window from a closed
    // state.
    play.Hide("UI_Soldier_Blank");
    play.Wait(1);
    state.ResumeTiming();
  }
}
BENCHMARK(OpenSoldierHub)->Arg(20)->Arg(2000)->Iterations(50)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace game
