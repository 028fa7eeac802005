#pragma once

namespace game {

// Empties everything that the game holds of an account, as its login goes out and when the game is back at
// the login.
void Back2LoginAndReset2OriginData();

}  // namespace game
