#pragma once

#include <exception>

#include "Framework/LuaLogUtil.h"

namespace game {

// Calls one of several. Its fault is logged and doesn't stop the others.
template <class Call>
void Guarded(const Call& call) {
  try {
    call();
  } catch (const std::exception& fault) {
    LogError(fault.what());
  }
}

}  // namespace game
