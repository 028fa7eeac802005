#pragma once

namespace game {

void ShowUIBattleAndSetAlpha(double alpha);

}  // namespace game
