#pragma once

#include <exception>
#include <functional>
#include <string>
#include <string_view>

#include "host/Device.h"

// The other end of the headless host: who plays or tests the game holds it.
namespace host::headless {

void StartGame();            // throws when a file of the host can't be read
void EndGame();              // preferences, settings and the journal stay
void Tick();                 // a frame of 0.02 seconds
void Sleep(double seconds);  // time passes without frames

// One call from the host into the game: whatever is thrown is logged and ends that one call. False then.
template <class Call>
bool Guard(Call&& call) {
  try {
    call();
    return true;
  } catch (const std::exception& fault) {
    LogUtil::LogError(fault.what());
  } catch (...) {
    LogUtil::LogError("something unknown was thrown");
  }
  return false;
}

// Calls a function that the game has given, if it has. The function is a copy: the call may replace it.
template <class... Parameters, class... Arguments>
void Tell(std::function<void(Parameters...)> function, const Arguments&... arguments) {
  if (function) Guard([&] { function(arguments...); });
}

}  // namespace host::headless
