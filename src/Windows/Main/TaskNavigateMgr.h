#pragma once

namespace game {

class Row;

namespace TaskNavigateMgr {
bool LeadsSomewhere(const Row& task);
void OpenSystemModuleUI(const Row& task);  // the screen where the player can work on it
}  // namespace TaskNavigateMgr

}  // namespace game
