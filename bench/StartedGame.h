#pragma once

#include "host/headless/Device.h"
#include "play/Driver.h"

// A game on its login screen, for a measurement. It writes no log.
class StartedGame : public Driver {
 public:
  StartedGame() {
    host::headless::PrintLog(false);
    Start();
    Until(IsShown("UI_Login"));
  }
};
