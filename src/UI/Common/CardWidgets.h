#pragma once

#include <optional>
#include <string>

#include "Data/Items.h"
#include "Data/PlayerData/CardData.h"
#include "host/Widgets.h"

// What cards, generals and equipment look like, widget by widget. Faces.h has them in groups.
namespace game {

// ---- Soldier cards ----

void SetupSoldierIcon(host::Sprite widget, const CardData& card);
void SetupSoldierIconWithStar(host::Sprite widget, int star, const RowId& card);
void SetupSoldierName(host::Label widget, const CardData& card);  // a kind without a row is a fault
void SetupBackpackCardQuality(host::Button button, host::Sprite widget, int star);  // either can be none
std::string SoldierGrade(int star);                                                 // "Green", in its colour
// A skill of soldiers; without one the picture is hidden and the labels are empty.
void SetSkillIcon(const std::optional<std::string>& skill, host::Sprite icon, host::Label name,
                  host::Label description);

// ---- Generals ----

void SetupGeneralIcon(host::Sprite widget, const RowId& general);  // nothing for one without a row
void SetupGeneralSourceName(host::Label widget, const RowId& general);

// ---- Equipment of soldier cards ----

void SetSoldierEquipPosIcon(host::Sprite widget, int place);
void SetSoldierEquipQuality(host::Button button, host::Sprite widget, int quality);  // no button is normal

// ---- Backgrounds of cards and goods, by the stars 1 to 5. Any other number has the first ----

IconPair GF_GetSoldierBGIcon(int star);
void GlobalFunction_SetSoldierBgColor(host::Sprite widget, int star);
void GlobalFunction_SetRewardBgColor(host::Sprite widget, int star);

// How the cells of a list of rewards, made from this prefab, get theirs; null for another prefab.
using SetBackground = void (*)(host::Sprite widget, int star);
SetBackground GlobalFunction_GetColorFunction(std::string_view prefab);

}  // namespace game
