#pragma once

#include <string>

namespace game {

// A text of the server for everybody. It runs over the screen when those before it have had their time.
void setBroadcastWindowInfo(std::string text);

}  // namespace game
