#pragma once

#include <string>
#include <vector>

#include "host/Objects.h"

namespace game {

// What a step of the newbie guide points at: the widget of that name, or with a number behind it the n-th
// child of a grid, from 1.
host::Object UI_Battle_FindNewbieGuideTarget(const std::vector<std::string>& key);

void ShowUIBattleAndSetAlpha(double alpha);

}  // namespace game
