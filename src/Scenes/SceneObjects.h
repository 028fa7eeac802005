#pragma once

#include <string_view>

#include "host/Objects.h"

namespace game {

// Puts an object of the scene on its layer and hands it to whoever reads the properties of that layer.
void ParseScene_SetProperty(host::Object object, std::string_view properties);

}  // namespace game
