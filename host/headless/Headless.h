#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "host/Device.h"

// The other end of the headless host: who plays or tests the game holds it.
namespace host::headless {

void StartGame();  // throws when a file of the host can't be read
void EndGame();    // preferences, settings and the journal stay
void Tick();       // 0.02 seconds

// One call from the host into the game: whatever is thrown is logged and ends that one call.
template <class Call>
void Guard(Call&& call) {
  try {
    call();
  } catch (const std::exception& fault) {
    LogUtil::LogError(fault.what());
  }
}

// An answer for the game: it comes in the next tick, in order of asking.
void Answer(std::function<void()> answer);

}  // namespace host::headless
