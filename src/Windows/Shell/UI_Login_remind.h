#pragma once

#include <functional>
#include <string>

namespace game {

// Asks the player to reconnect. An empty message leaves the window's own.
void ShowLoginRemind(std::string message, std::function<void()> onConfirm);

}  // namespace game
