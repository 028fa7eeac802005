#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "host/Objects.h"

namespace game {

// Every window of the game.
std::vector<std::string_view> WindowNames();

bool IsOpen(std::string_view window);  // shown, with no other window over it
void FinishWindows();                  // leaves all that stay until the player closes them, for good
host::Object FindNewbieGuideTarget(std::string_view window, const std::vector<std::string>& key);

}  // namespace game
