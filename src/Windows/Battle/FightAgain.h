#pragma once

namespace game {

class BattleScene;

// The same battle from its beginning. The present one stops, and the server hears nothing of it.
void FightAgain(BattleScene& battle);

}  // namespace game
