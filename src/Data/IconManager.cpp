/*
 * Finds the pictures for a mail's attachments: resources by field name in a fixed list, generals
 * through their table row, soldier cards through Items.
 */
#include "Data/IconManager.h"

#include "Data/AtlasResourceMapping.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/Items.h"

namespace game::IconManager {

namespace {

constexpr std::pair<std::string_view, AtlasResourceMapping::Icon> normalIcons[] = {
    {"gold", AtlasResourceMapping::coin},           {"supply", AtlasResourceMapping::buji2},
    {"diamond", AtlasResourceMapping::money},       {"militaryExploit", AtlasResourceMapping::JunGong},
    {"warExploit", AtlasResourceMapping::huizhang}, {"food", AtlasResourceMapping::food},
    {"fuel", AtlasResourceMapping::fuel},           {"gift", AtlasResourceMapping::Gift}};

}  // namespace

IconPair GetNormalIcon(std::string_view field) {
  // The match is exact, capitals included: "warExploit" is found, "warexploit" is not.
  for (const auto& [name, icon] : normalIcons) {
    if (name == field) return icon;
  }
  return {};
}

IconPair GetHeroIcon(const RowId& general) {
  // Reads the "Head" column, whereas GeneralLook in Items takes "Icon".
  const Row row = GeneralHelper::GetGeneralInfo(general);
  return row ? row.Icon("Head") : IconPair();
}

IconPair GetSoldierIcon(const RowId& card, int star) { return GF_GetSoldierIcon(card, star); }

IconPair GetGiftItemIcon() { return AtlasResourceMapping::Gift; }

}  // namespace game::IconManager
