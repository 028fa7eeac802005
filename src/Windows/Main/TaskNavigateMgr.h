#pragma once

namespace game {

class Row;

namespace TaskNavigateMgr {
void OpenSystemModuleUI(const Row& task);  // the screen where the player can work on it
}

}  // namespace game
