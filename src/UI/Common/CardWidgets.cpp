#include "UI/Common/CardWidgets.h"

#include <fmt/format.h>

#include "Data/AtlasManager.h"
#include "Data/AtlasResourceMapping.h"
#include "Data/ConfigData/ArmySkillData.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/DataLookups.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/GameStrings.h"
#include "Data/Items.h"
#include "Data/Labels.h"
#include "Data/PlayerData/GeneralData.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerMaterialsData.h"
#include "Framework/Fault.h"

namespace game {

using namespace AtlasResourceMapping;

namespace {

void SetGradeSprite(host::Button button, host::Sprite widget, std::string_view name, int grade) {
  constexpr const char* grades[] = {"_Lv", "_Lan", "_Zi", "_Cheng"};
  const std::string sprite = fmt::format("{}{}", name, grade >= 2 && grade <= 5 ? grades[grade - 2] : "_Bai");
  widget.SetSpriteName(sprite);
  button.SetNormalSprite(sprite);
}

// Of a card's first soldiers, counted from 0.
const ArmSkill* FindSkill(const CardData& card, int place) {
  const SoldierBasic* first = The<SoldierBasicInfo>().GetFirst(GlobalFunction_GetSoliderIDFromCard(card));
  const auto skill = first ? first->skills.at(place) : std::nullopt;
  return skill ? The<ArmySkillData>().Get(*skill) : nullptr;
}

void SetupSkill(host::Object widget, const ArmSkill* skill) {
  if (!widget || !skill) return;
  SetIconWithAtlasResourceMapping(widget.GetComponent<host::Sprite>(), skill->icon);
  widget.FindChild("skill_desc").GetComponent<host::Label>().SetText(GetText(skill->description));
}

}  // namespace

void SetupSoldierIcon(host::Sprite widget, const CardData& card) {
  SetupSoldierIconWithStar(widget, card.Star, card.CardID);
}

void SetupSoldierIconWithStar(host::Sprite widget, int star, const RowId& card) {
  SetIconWithAtlasResourceMapping(widget, GF_GetSoldierIcon(card, star));
}

void SetupSoldierName(host::Label widget, const CardData& card) {
  if (!The<CardConfigData>().Find(card.CardID))
    throw Fault("Card_basic.xls do not contain ID :" + card.CardID);
  widget.SetText(GF_GetSoldierName(card.CardID, card.Star));
}

void SetupBackpackCardQuality(host::Button button, host::Sprite widget, int star) {
  SetGradeSprite(button, widget, "Soldier_Bg", star);
}

std::string SoldierGrade(int star) {
  return FormatNameWithQuality(GameStrings::GetSoldierQuality(star), star);
}

void SetSkillIcon(const std::optional<std::string>& skill, host::Sprite icon, host::Label name,
                  host::Label description) {
  const ArmSkill* known = skill ? The<ArmySkillData>().Get(*skill) : nullptr;
  icon.SetActive(known);
  if (known) SetIconWithAtlasResourceMapping(icon, known->icon);
  name.SetText(known ? GetText(known->name) : "");
  description.SetText(known ? GetText(known->description) : "");
}

void SetupGeneralIcon(host::Sprite widget, const RowId& general) {
  if (const Row row = The<GeneralHelper>().GetGeneralInfo(general))
    SetIconWithAtlasResourceMapping(widget, row.Icon("Icon"));
}

void SetupGeneralSourceName(host::Label widget, const RowId& general) {
  widget.SetText(The<GeneralHelper>().GetGeneralSourceName(general));
}

void SetSoldierEquipPosIcon(host::Sprite widget, int place) {
  widget.SetSpriteName(fmt::format("Emblem_Bg{}", place));
}

void SetSoldierEquipQuality(host::Button button, host::Sprite widget, int quality) {
  SetGradeSprite(button, widget, "Emblem", quality);
}

void SetRewardQualitySprite(host::Sprite widget, int quality) {
  constexpr Icon frames[] = {task_CountBg, quality_01, quality_02, quality_03, quality_04, quality_05};
  SetIconWithAtlasResourceMapping(widget, frames[quality >= 1 && quality <= 5 ? quality : 0]);
}

void SetupSoldierHeadWithStar(host::Sprite widget, int star, const RowId& card) {
  const auto found = The<CardConfigData>().GetStar(card, star);
  SetIconWithAtlasResourceMapping(widget, found ? found->head : IconPair());
}

void SetupSoldierHead(host::Sprite widget, const CardData& card) {
  SetupSoldierHeadWithStar(widget, card.Star, card.CardID);
}

void SetupSoldierTypeIcon(host::Sprite widget, const CardData& card) {
  if (const Row row = The<CardConfigData>().Get(card.CardID))
    SetIconWithAtlasResourceMapping(widget, row.Icon("type_icon"));
}

void SetupSoldierSkill(const CardData& card, host::Sprite widget, host::Label label) {
  const ArmSkill* skill = FindSkill(card, 1);
  if (!skill) return;
  SetIconWithAtlasResourceMapping(widget, skill->icon);
  widget.GetComponent<host::Button>().SetNormalSprite(skill->icon.sprite);
  label.SetText(GetText(skill->name) + ":" + GetText(skill->description));
}

void SetupSoldierSkills(const std::string& card, host::Object second, host::Object third) {
  const auto data = The<PlayerCardsData>().GetCardDataById(card);
  if (!data) return;
  SetupSkill(second, FindSkill(*data, 1));
  SetupSkill(third, FindSkill(*data, 2));
}

void SetupUISoldierAdvanceInfo(const CardData& card, host::Sprite widget, host::Label label) {
  const auto next = The<CardConfigData>().GetStar(card.CardID, card.Star + 1);
  const bool hasNext = next && next->promotion;
  widget.SetActive(hasNext);
  label.SetActive(hasNext);
  if (!hasNext) return;
  const auto& [material, needed] = *next->promotion;
  SetupMaterialIcon(widget, material);
  label.SetText(fmt::format("[FFFA3E]{}[-]/[FFDAA1]{}[-]",
                            The<PlayerMaterialsData>().GetMaterialDataCountById(material), needed));
}

void SetCardInfo(host::Object cell, const std::string& card) {
  const auto data = The<PlayerCardsData>().GetCardDataById(card);
  const Row row = data ? The<CardConfigData>().Get(data->CardID) : Row();
  if (!cell || !row) return;
  const auto sprite = [&](const char* name) { return cell.FindChild(name).GetComponent<host::Sprite>(); };
  const auto label = [&](const char* name) { return cell.FindChild(name).GetComponent<host::Label>(); };
  SetCardStar(cell, data->Star);
  label("level").SetText(fmt::format("Lv.{}", data->Level));
  SetCountryIcon(sprite("national"), row.Kind<E_Nations>("Nationality"));
  SetupSoldierIcon(sprite("portrait"), *data);
  SetupSoldierName(label("name"), *data);
  SetupSoldierQuality(sprite("quality"), int(data->Quality));
  SetupSoldierTypeIcon(sprite("type"), *data);
}

void SetCardStar(host::Object cell, int stars) {
  for (int star = 1; star <= 5; ++star)
    cell.ChildAt(fmt::format("stars/star{0}/mstar{0}", star)).SetActive(star <= stars);
}

void SetupGeneralTypeIcon(host::Sprite widget, const GeneralData& general) {
  if (const Row row = The<GeneralHelper>().GetGeneralInfo(general.CardID))
    SetIconWithAtlasResourceMapping(widget, row.Icon("type_icon"));
}

void SetupGeneralName(host::Label widget, const RowId& general) {
  widget.SetText(The<GeneralHelper>().GetGeneralName(general));
}

void SetupMaterialIcon(host::Sprite widget, const RowId& material) {
  if (const Row row = GlobalDataFunction_GetMaterialInfoData(material))
    SetIconWithAtlasResourceMapping(widget, row.Icon("ICON"));
}

void SetupMaterialName(host::Label widget, const RowId& material) {
  if (const Row row = GlobalDataFunction_GetMaterialInfoData(material))
    widget.SetText(GetText(row.Text("Name")));
}

void SetupCardQuality(host::Sprite widget, int quality) {
  widget.SetSpriteName(fmt::format("quality_0{}", quality));
}

void SetupSoldierQualitySp(host::Sprite widget, int quality) {
  constexpr Icon backgrounds[] = {soldier_card_bg_1, soldier_card_bg_2, soldier_card_bg_3, soldier_card_bg_4,
                                  soldier_card_bg_5};
  if (quality >= 1 && quality <= 5) SetIconWithAtlasResourceMapping(widget, backgrounds[quality - 1]);
}

void SetupSoldierQuality(host::Widget widget, int quality) {
  const int color = QualityColor(quality);
  widget.SetColor({(color >> 16) / 255., (color >> 8 & 255) / 255., (color & 255) / 255.});
}

int GF_GetSoldierColorResourceIndex(int rank) {
  return rank < 2 ? 1 : rank < 4 ? 2 : rank < 7 ? 3 : rank < 11 ? 4 : 5;
}

}  // namespace game
