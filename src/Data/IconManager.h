#pragma once

#include <string_view>

#include "Data/Table.h"

// The pictures of what a mail brings. None for what is unknown.
namespace game::IconManager {

IconPair GetNormalIcon(std::string_view field);  // of the attachment: "gold", "supply", ...
IconPair GetHeroIcon(const RowId& general);
IconPair GetSoldierIcon(const RowId& card, int star);
IconPair GetGiftItemIcon();
inline IconPair GetEquipmentIcon() { return {}; }

}  // namespace game::IconManager
