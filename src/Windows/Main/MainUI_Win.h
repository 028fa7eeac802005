#pragma once

namespace game {

// The way back to the player's base from anywhere; the base is loaded first if the player is elsewhere.
void ShowMainUI_Win();
void ShowMainUI();  // for who is there

void MainUI_Win_Controller_RefreshLabel();                 // the player has chosen another language
void MainUI_Win_Controller_setChatBtnState(bool isShown);  // the chat covers its own button

}  // namespace game
