#pragma once

#include <string>
#include <vector>

#include "host/Objects.h"

namespace game {

// The way back to the player's base from anywhere; the base is loaded first if the player is elsewhere.
void ShowMainUI_Win();
void ShowMainUI();  // for who is there

void MainUI_Win_Controller_RefreshLabel();                 // the player has chosen another language
void MainUI_Win_Controller_setChatBtnState(bool isShown);  // the chat covers its own button

// Where the newbie guide points: at a widget by its name, at the n-th child of one (from 0), or at
// {"building", its object}. None as long as it is not there.
host::Object MainUI_Win_FindNewbieGuideTarget(const std::vector<std::string>& key);

}  // namespace game
