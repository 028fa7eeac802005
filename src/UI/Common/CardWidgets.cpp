/*
 * Turns cards, generals, skills and equipment into sprites and texts on single widgets. Stars and
 * qualities pick a background from a table or a suffix for a sprite name, and numbers outside 1 to
 * 5 fall back to the first look. Pictures found in the data go through
 * SetIconWithAtlasResourceMapping, while graded sprites are set by name.
 */
#include "UI/Common/CardWidgets.h"

#include <fmt/format.h>

#include "Data/AtlasManager.h"
#include "Data/AtlasResourceMapping.h"
#include "Data/ConfigData/ArmySkillData.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/GameStrings.h"
#include "Data/Labels.h"
#include "Data/PlayerData/CardData.h"
#include "Framework/Fault.h"
#include "host/Names.h"

namespace game {

using namespace AtlasResourceMapping;

namespace {

constexpr Icon soldierBackgrounds[] = {Soldier_Bai, Soldier_Bg_Lv, Soldier_Bg_Lan, Soldier_Bg_Zi,
                                       Soldier_Bg_Cheng};
constexpr Icon rewardBackgrounds[] = {Bg_bai, Bg_lv, Bg_lan, Bg_zi, Bg_cheng};

// Star 1 takes index 0 and star 5 index 4; 0, 6 or a negative star takes index 0, too. The array
// size in the parameter lets only tables of five compile.
IconPair OfStar(const Icon (&icons)[5], int star) { return icons[star >= 1 && star <= 5 ? star - 1 : 0]; }

void SetGradeSprite(host::Button button, host::Sprite widget, std::string_view name, int grade) {
  constexpr const char* grades[] = {"_Lv", "_Lan", "_Zi", "_Cheng"};
  // Grade 2 is the first with a suffix of its own: "Emblem" becomes "Emblem_Lv" at 2 and
  // "Emblem_Cheng" at 5, but "Emblem_Bai" at 1, 0 or 6.
  const std::string sprite = fmt::format("{}{}", name, grade >= 2 && grade <= 5 ? grades[grade - 2] : "_Bai");
  widget.SetSpriteName(sprite);
  // The button gets the same sprite for its normal state, so that this state agrees with the grade
  // shown.
  button.SetNormalSprite(sprite);
}

}  // namespace

void SetupSoldierIcon(host::Sprite widget, const CardData& card) {
  SetupSoldierIconWithStar(widget, card.Star, card.CardID);
}

void SetupSoldierIconWithStar(host::Sprite widget, int star, const RowId& card) {
  SetIconWithAtlasResourceMapping(widget, GF_GetSoldierIcon(card, star));
}

void SetupSoldierName(host::Label widget, const CardData& card) {
  // Checked before the label is touched, so a fault leaves the old name in place.
  if (!The<CardConfigData>().Find(card.CardID))
    throw Fault("Card_basic.xls do not contain ID :" + card.CardID);
  widget.SetText(GF_GetSoldierName(card.CardID, card.Star));
}

void SetupBackpackCardQuality(host::Button button, host::Sprite widget, int star) {
  SetGradeSprite(button, widget, "Soldier_Bg", star);
}

std::string SoldierGrade(int star) {
  // The star is passed twice: it picks the word and then the colour.
  return FormatNameWithQuality(GameStrings::GetSoldierQuality(star), star);
}

void SetSkillIcon(const std::optional<std::string>& skill, host::Sprite icon, host::Label name,
                  host::Label description) {
  // No skill and an id without data both end as null and look the same to the player. The labels
  // are emptied in that case, so a reused widget doesn't keep the text of the last skill.
  const ArmSkill* known = skill ? The<ArmySkillData>().Get(*skill) : nullptr;
  icon.SetActive(known);
  if (known) SetIconWithAtlasResourceMapping(icon, known->icon);
  name.SetText(known ? GetText(known->name) : "");
  description.SetText(known ? GetText(known->description) : "");
}

void SetupGeneralIcon(host::Sprite widget, const RowId& general) {
  // A general without a row leaves the widget as it was, with the picture of the one before.
  if (const Row row = GeneralHelper::GetGeneralInfo(general))
    SetIconWithAtlasResourceMapping(widget, row.Icon("Icon"));
}

void SetupGeneralSourceName(host::Label widget, const RowId& general) {
  widget.SetText(GeneralHelper::GetGeneralSourceName(general));
}

void SetSoldierEquipPosIcon(host::Sprite widget, int place) {
  widget.SetSpriteName(fmt::format("Emblem_Bg{}", place));
}

void SetSoldierEquipQuality(host::Button button, host::Sprite widget, int quality) {
  SetGradeSprite(button, widget, "Emblem", quality);
}

// ---- Backgrounds ----

IconPair GF_GetSoldierBGIcon(int star) { return OfStar(soldierBackgrounds, star); }

void GlobalFunction_SetSoldierBgColor(host::Sprite widget, int star) {
  SetIconWithAtlasResourceMapping(widget, GF_GetSoldierBGIcon(star));
}

void GlobalFunction_SetRewardBgColor(host::Sprite widget, int star) {
  SetIconWithAtlasResourceMapping(widget, OfStar(rewardBackgrounds, star));
}

SetBackground GlobalFunction_GetColorFunction(std::string_view prefab) {
  using namespace UIPrefabDefines;
  // Paths are compared by their text. A caller must check for null before it calls the result, as
  // ItemFace::Show does.
  if (prefab == pathRewardItem) return GlobalFunction_SetSoldierBgColor;
  const bool ofRewards =
      prefab == pathPlunderRewardItem || prefab == pathOnhookResultItem || prefab == pathStageRewardItem;
  return ofRewards ? GlobalFunction_SetRewardBgColor : nullptr;
}

}  // namespace game
