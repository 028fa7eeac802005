#pragma once

#include <string>

namespace game {

// Shows what a task has paid. In a battle the next result follows.
void UI_TaskRewards_Show(const std::string& task);

}  // namespace game
