/*
 * Fills groups of widgets from one card, general, piece of equipment or other goods. Each Show
 * reads the data, looks up what its row or helper adds and writes the widgets one by one; pictures
 * go through Put, which passes over a widget that the window doesn't have. Cells are reused, so
 * whatever a Show or Clear doesn't write stays from the last content.
 */
#include "UI/Common/Faces.h"

#include "Data/AtlasManager.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/Formulas/SoldierEquipHelper.h"
#include "Data/Labels.h"
#include "Data/PlayerData/CardData.h"
#include "Data/PlayerData/GeneralData.h"
#include "Framework/The.h"
#include "UI/Common/CardWidgets.h"

namespace game {

namespace {

void Put(const IconPair& icon, const host::Sprite& widget) {
  if (widget) SetIconWithAtlasResourceMapping(widget, icon);
}

}  // namespace

void ItemFace::Show(const Goods& shown, SetBackground color) {
  // Kept before anything is drawn, so that a tap on the cell can later read which goods it shows.
  goods = shown;
  const ItemLook look = GlobalFunction_GetIconFromTypeItem(goods.type, goods.id, goods.star);
  Put(look.icon, icon);
  // Needs both a background and a rule; with either missing, the old colour stays.
  if (background && color) color(background, goods.star);
  name.SetText(look.name);
  count.SetText(std::to_string(goods.count));
}

void SoldierFace::Show(const CardData& card) {
  Put(GF_GetSoldierIcon(card.CardID, card.Star), icon);
  Put(GF_GetSoldierBGIcon(card.Star), background);
  // Throws for a card without a row. By then the pictures are new, while the level, grade and type
  // are still those of the last card.
  SetupSoldierName(name, card);
  level.SetText(std::to_string(card.Level));
  grade.SetText(SoldierGrade(card.Star));
  type.SetText(card.GetSoldierType());
}

void SoldierFace::Clear() {
  icon.SetSpriteName("");
  // The background isn't cleared and keeps the colour of the last card.
  for (const ui::Label* label : {&name, &level, &grade, &type}) label->SetText("");
}

void GeneralFace::Show(const GeneralData& general) {
  const Row row = GeneralHelper::GetGeneralInfo(general.CardID);
  // Without a row nothing is written, so the face still shows the general before.
  if (!row) return;
  Put(row.Icon("Icon"), icon);
  Put(row.Icon("Head"), head);
  // Checked here because this icon doesn't go through Put.
  if (nation) SetCountryIcon(nation, row.Kind<E_Nations>("Nation"));
  name.SetText(GeneralHelper::GetGeneralSourceName(general.CardID));
  level.SetText(std::to_string(general.Level));
  const auto value = [&](E_PropertyType property) {
    return ToText(RoundUp(GeneralHelper::GetProperty(general, property)));
  };
  attack.SetText(value(E_PropertyType::Attack));
  health.SetText(value(E_PropertyType::HpMax));
  stars.SetCount(general.Star);
  skills.Fill(GeneralHelper::GetAllSkillInfo(general.CardID),
              [](const host::Sprite& widget, const auto& skill) { Put(skill.skillicon, widget); });
  team.SetActive(general.IsGeneralInTeam());
  // A general without a team writes 0; whether the mark shows is decided by IsGeneralInTeam alone.
  teamNumber.SetText(std::to_string(general.teamId.value_or(0)));
  otherTeam.SetActive(GlobalFunction_IsInTheSpecTeam(general.armyTypes));
}

void EquipFace::Show(const Row& kind) {
  Put(kind.Icon("icon"), icon);
  name.SetText(GetText(kind.Text("name")));
  SetSoldierEquipPosIcon(place, kind.Whole("place"));
  // One quality gives both the sprite and the button their look.
  SetSoldierEquipQuality(button, quality, kind.Whole("quality"));
}

void EquipFace::Clear() {
  for (const ui::Sprite* sprite : {&icon, &place, &quality}) sprite->SetSpriteName("");
}

void SuitFace::Show(const Row& kind) {
  const std::string id = kind.Text("suit");
  // An id that reads as 0 or less stands for no suit and isn't looked up. An unknown id gives null
  // as well, and both empty all three labels.
  const EquipSuit* suit = ToWhole(id) > 0 ? The<SoldierEquipSuitConfigData>().Get(id) : nullptr;
  name.SetText(suit ? GetText(suit->name) : "");
  two.SetText(suit ? SoldierEquipHelper::GetSuitPropertyStr(id, 2) : "");
  four.SetText(suit ? SoldierEquipHelper::GetSuitPropertyStr(id, 4) : "");
}

void EquipPropertyItem::Show(const EquipPropertyInfo& property) {
  Put(property.icon, icon);
  // The description is written as it comes, without the GetText lookup that names of equipment and
  // suits need.
  name.SetText(property.desc);
  value.SetText(GetPropertyByFormat(property.value, property.value_type).text);
}

}  // namespace game
