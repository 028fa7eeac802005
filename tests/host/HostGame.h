#pragma once

#include <functional>
#include <gtest/gtest.h>
#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "host/Entry.h"
#include "host/headless/Headless.h"

// A game of a few lines. It writes down what the host calls and does what a test wants at such a call.
struct HostGame {
  std::map<std::string, host::E_UIType, std::less<>> windows;
  std::map<std::string, std::function<void()>, std::less<>> when;  // "Full.OnShow"
  std::string calls;                                               // with blanks between
  bool writesFrames = false;                                       // also what comes in every tick

  void Called(const std::string& call);
  void CalledInFrame(const std::string& call) {
    if (writesFrames) Called(call);
  }
  std::string Take() { return std::exchange(calls, ""); }  // since the last time
};
HostGame& TheGame();

class HostTest : public testing::Test {
 protected:
  HostTest() { host::headless::StartGame(); }
  ~HostTest() override {
    host::headless::EndGame();
    TheGame() = {};
  }

  static void Ticks(int number) {
    while (number-- > 0) host::headless::Tick();
  }
};
