#pragma once

#include <string_view>

namespace game {

class CommonArmy;

// Opens the editor of a mode's army, with the mode's own window as its tab.
void EditCommonArmy(CommonArmy& army, std::string_view tab);

}  // namespace game
