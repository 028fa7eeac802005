#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Data/Items.h"
#include "Data/Table.h"
#include "host/Presentation.h"
#include "host/Widgets.h"

// What widgets of cards, goods and buttons can show, and no screen does.
namespace game {

struct CardData;
struct GeneralData;

// ---- Soldier cards ----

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
// The light under a card of 2 to 4 stars.
void GlobalFunction_SetSodierQulityEffect(host::UIModelExhibition view, int star);

// Quality 1 to 5.
void SetupCardQuality(host::Sprite widget, int quality);
void SetupSoldierQualitySp(host::Sprite widget, int quality);
void SetupSoldierQuality(host::Widget widget, int quality);  // in its colour
int GF_GetSoldierColorResourceIndex(int rank);  // 1 to 5, from the rank in which a card grows: 1 to 11

// ---- Generals and goods ----

void SetupGeneralTypeIcon(host::Sprite widget, const GeneralData& general);
void SetupGeneralName(host::Label widget, const RowId& general);
void SetupMaterialIcon(host::Sprite widget, const RowId& material);
void SetupMaterialName(host::Label widget, const RowId& material);
// The frame around what is sold. Every quality but 1 to 5 has a plain one.
void SetRewardQualitySprite(host::Sprite widget, int quality);
// The background of the stars 1 to 5. Any other number has the first.
void GlobleFunction_SetBackColorSprite(host::Sprite widget, int star);
// The three parts of a quality mark, the children "1", "2" and "3". Quality 1 to 5.
void SetQualitySprite(host::Object mark, int quality);
// Shows so many of the stars, those at the front.
void GlobleFunction_SetStarsInfo(const std::vector<host::Object>& stars, int count);

struct ResourceCell {
  host::Label Count;
  host::Sprite Icon;
};
// Cells without a reward stay as they are.
void SetRewardList(const std::vector<ResourceReward>& rewards, const std::vector<ResourceCell>& cells);

// "" for a grade without a letter, and for a nation without a flag.
std::string_view GlobalFunction_GetEquipColor(int grade);
std::string_view GF_GetCountryName(int nation);  // the sprite of its flag

// ---- Buttons ----

void DisableAndGreyBtn(host::Object button);
void EnableAndLightBtn(host::Object button);

// Buttons with two pictures, the children "Sprite" and "SpriteOn".
void BtnShowUp(host::Object button);    // "SpriteOn"
void BtnShowDown(host::Object button);  // "Sprite"

// ---- The screen ----

// Against the 1920 × 1080 for which everything is drawn: by width, and by its proportions.
double GF_GetOldWidthAdaptScale();
double GF_GetAdaptScale();

}  // namespace game
