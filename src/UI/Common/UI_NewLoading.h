#pragma once

namespace game {

// Covers the screen while a scene loads: a bar and a tip. Who starts the load shows it, the bar hides it.

// The mode picks the tips: 1 for most scenes, 3 for the way into the base. It counts when the window is
// loaded.
void UI_NewLoading_Show(int mode);
void UI_NewLoading_Progress(double value);                 // 0 to 1; at 1 the window hides
void UI_NewLoading_Progress_RestProceed(double fraction);  // of the way that is left
void UI_NewLoading_ServerInitDataSendOver();               // after the login's reply

}  // namespace game
