#pragma once

#include <string>
#include <string_view>

#include "host/Objects.h"

// Plays the game as a person would.
class Driver {
 public:
  ~Driver();

  void Start();
  void Wait(double seconds);
  void Tap(std::string_view widget);  // throws when a finger could not do it, and says why
  void Back();                        // the phone's back key
  bool IsShown(std::string_view window) const;

 private:
  bool _started = false;
};
