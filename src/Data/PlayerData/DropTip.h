#pragma once

#include <cstdint>
#include <string>

namespace game {

// What an update has brought the player, for whoever tells him. Without a name it is nothing new.
struct [[nodiscard]] DropTip {
  std::string name;
  std::int64_t count = 0;
};

}  // namespace game
