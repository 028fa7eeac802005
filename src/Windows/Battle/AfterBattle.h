#pragma once

namespace game {

class BattleScene;

// The way on from the screens that end a battle.

// Whether anything follows a victory yet: a popup, an open stage, or the screen of another mode.
bool CanGoOn(const BattleScene& battle);
// The popups that wait, one a call. Then the next stage, the map as long as that is closed, or the screen of
// another mode.
void ShowNextResultUI(BattleScene& battle);
void ShowModeUI(const BattleScene& battle);  // where the player has chosen this battle

}  // namespace game
