#pragma once

#include <stdexcept>

namespace game {

// A fault in data or code. It ends the host's call that led to it and is logged there; the next tap,
// timer or message works as before.
struct Fault : std::runtime_error {
  using std::runtime_error::runtime_error;
};

}  // namespace game
