#pragma once

#include <optional>
#include <string_view>

#include "Global/Enums.h"
#include "host/Objects.h"

namespace game {

// The objects of a battle map lie on layers with names. An unknown name is logged and gives none.
std::optional<E_GAMEOBJECT_LAYER> GlobalFunction_GetLayerIndexByName(std::string_view name);

// An object that is gone is logged; one on its own moves, its children stay where they are.
void GlobalFunction_SetLayer(host::Object object, E_GAMEOBJECT_LAYER layer);
std::optional<E_GAMEOBJECT_LAYER> GlobalFunction_SetLayerByName(host::Object object, std::string_view name);

}  // namespace game
