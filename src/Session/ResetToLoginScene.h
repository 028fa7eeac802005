#pragma once

namespace game {

// Leaves for the login: the scene, every window, and all that was known of the account.
void ResetToLoginScene();

}  // namespace game
