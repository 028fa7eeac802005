#pragma once

#include "Data/PlayerData/CardData.h"
#include "Data/Table.h"
#include "host/Widgets.h"

// What cards, generals, equipment and materials look like, widget by widget. Faces.h has them in groups.
namespace game {

struct GeneralData;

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

// The frame around what is sold. Every quality but 1 to 5 has a plain one.
void SetRewardQualitySprite(host::Sprite widget, int quality);

// ---- No screen shows these ----

void SetupSoldierHeadWithStar(host::Sprite widget, int star, const RowId& card);
void SetupSoldierHead(host::Sprite widget, const CardData& card);
void SetupSoldierTypeIcon(host::Sprite widget, const CardData& card);
// The second skill of its first soldiers. The label, which can be none, tells its name and what it does.
void SetupSoldierSkill(const CardData& card, host::Sprite widget, host::Label label = {});
// The second and the third, of a card that the player has. What they do stands on the child "skill_desc".
void SetupSoldierSkills(const std::string& card, host::Object second, host::Object third);
// The cards that the next star takes: how many the player has of how many. Hidden at the last star.
void SetupUISoldierAdvanceInfo(const CardData& card, host::Sprite widget, host::Label label);
// Fills the children of a whole cell with a card that the player has.
void SetCardInfo(host::Object cell, const std::string& card);
void SetCardStar(host::Object cell, int stars);

void SetupGeneralTypeIcon(host::Sprite widget, const GeneralData& general);
void SetupGeneralName(host::Label widget, const RowId& general);
void SetupMaterialIcon(host::Sprite widget, const RowId& material);
void SetupMaterialName(host::Label widget, const RowId& material);

// Quality 1 to 5.
void SetupCardQuality(host::Sprite widget, int quality);
void SetupSoldierQualitySp(host::Sprite widget, int quality);
void SetupSoldierQuality(host::Widget widget, int quality);  // in its colour
int GF_GetSoldierColorResourceIndex(int rank);  // 1 to 5, from the rank in which a card grows: 1 to 11

}  // namespace game
