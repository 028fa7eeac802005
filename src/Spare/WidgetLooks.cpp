/*
 * Fills widgets that callers pass in with the looks of cards, generals, materials, rewards and
 * buttons. Most functions look up a row or choose from a small table, then set an icon, a text or
 * a colour. They keep no state of their own, so a widget has to be set up again when its data
 * changes. Where a lookup finds nothing, many of them leave the widget as it was, and what it
 * showed before stays.
 */
#include "Spare/WidgetLooks.h"

#include <fmt/format.h>

#include "Data/AtlasManager.h"
#include "Data/AtlasResourceMapping.h"
#include "Data/ConfigData/ArmySkillData.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/ShopTables.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/Labels.h"
#include "Data/PlayerData/GeneralData.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerMaterialsData.h"
#include "UI/Common/CardWidgets.h"
#include "host/Screen.h"

namespace game {

using namespace AtlasResourceMapping;

namespace {

// Of a card's first soldiers, counted from 0.
const ArmSkill* FindSkill(const CardData& card, int place) {
  const SoldierBasic* first = The<SoldierBasicInfo>().GetFirst(GlobalFunction_GetSoliderIDFromCard(card));
  // A card without first soldiers and a place without a skill both end as null, on which the
  // callers leave their widgets alone.
  const auto skill = first ? first->skills.at(place) : std::nullopt;
  return skill ? The<ArmySkillData>().Get(*skill) : nullptr;
}

void SetupSkill(host::Object widget, const ArmSkill* skill) {
  if (!widget || !skill) return;
  SetIconWithAtlasResourceMapping(widget.GetComponent<host::Sprite>(), skill->icon);
  widget.FindChild("skill_desc").GetComponent<host::Label>().SetText(GetText(skill->description));
}

void SetUsable(host::Object button, bool usable) {
  // Two thirds of full light makes the grey. The 2. matters, as 2 / 3 in integers is 0, which
  // would be black.
  const double light = usable ? 1 : 2. / 3;
  // Without its collider the button no longer takes touches.
  button.GetComponent<host::BoxCollider>().SetEnabled(usable);
  button.GetComponent<host::Sprite>().SetColor({light, light, light, 1});
}

void ShowPicture(host::Object button, bool on) {
  button.FindChild("Sprite").SetActive(!on);
  button.FindChild("SpriteOn").SetActive(on);
}

}  // namespace

void SetRewardQualitySprite(host::Sprite widget, int quality) {
  constexpr Icon frames[] = {task_CountBg, quality_01, quality_02, quality_03, quality_04, quality_05};
  // Place 0 holds the plain frame, so a quality is its own index: 3 gives quality_03, while 0 and
  // 6 both go to place 0.
  SetIconWithAtlasResourceMapping(widget, frames[quality >= 1 && quality <= 5 ? quality : 0]);
}

void SetupSoldierHeadWithStar(host::Sprite widget, int star, const RowId& card) {
  const auto found = The<CardConfigData>().GetStar(card, star);
  // Unlike an unknown type or material, an unknown star passes on an empty icon instead of keeping
  // the old head.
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
  // The button has a normal picture of its own beside the widget's, so both get the new sprite.
  widget.GetComponent<host::Button>().SetNormalSprite(skill->icon.sprite);
  label.SetText(GetText(skill->name) + ":" + GetText(skill->description));
}

void SetupSoldierSkills(const std::string& card, host::Object second, host::Object third) {
  const auto data = The<PlayerCardsData>().GetCardDataById(card);
  if (!data) return;
  // Places count from 0, so 1 and 2 are the second and third skill.
  SetupSkill(second, FindSkill(*data, 1));
  SetupSkill(third, FindSkill(*data, 2));
}

void SetupMaterialIcon(host::Sprite widget, const RowId& material) {
  if (const Row row = GlobalDataFunction_GetMaterialInfoData(material))
    SetIconWithAtlasResourceMapping(widget, row.Icon("ICON"));
}

void SetupUISoldierAdvanceInfo(const CardData& card, host::Sprite widget, host::Label label) {
  const auto price = card.PriceOfNextStar();
  // Set both ways, so that widgets hidden for a card at its last star come back for the next card.
  widget.SetActive(price.has_value());
  label.SetActive(price.has_value());
  if (!price) return;
  SetupMaterialIcon(widget, price->id);
  // The tags colour the two numbers, and [-] ends a colour. 3 owned of 10 reads 3/10.
  label.SetText(fmt::format("[FFFA3E]{}[-]/[FFDAA1]{}[-]",
                            The<PlayerMaterialsData>().GetMaterialDataCountById(price->id), price->count));
}

void SetCardStar(host::Object cell, int stars) {
  // All five are set each time, which clears the stars of an earlier card. With 3,
  // "stars/star3/mstar3" is on and "stars/star4/mstar4" is off.
  for (int star = 1; star <= 5; ++star)
    cell.ChildAt(fmt::format("stars/star{0}/mstar{0}", star)).SetActive(star <= stars);
}

void SetupSoldierQuality(host::Widget widget, int quality) {
  const int color = QualityColor(quality);
  // The colour is packed as 0xRRGGBB: 0xFF8000 splits into 255, 128 and 0, which become 1, about
  // 0.5 and 0. Red has no mask, so the bits above it must be 0.
  widget.SetColor({(color >> 16) / 255., (color >> 8 & 255) / 255., (color & 255) / 255.});
}

void SetCardInfo(host::Object cell, const std::string& card) {
  const auto data = The<PlayerCardsData>().GetCardDataById(card);
  const Row row = data ? The<CardConfigData>().Get(data->CardID) : Row();
  // An empty row stands for an unknown card as well as for a missing table entry, so data can be
  // used freely after this.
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

void SetupGeneralTypeIcon(host::Sprite widget, const GeneralData& general) {
  if (const Row row = GeneralHelper::GetGeneralInfo(general.CardID))
    SetIconWithAtlasResourceMapping(widget, row.Icon("type_icon"));
}

void SetupGeneralName(host::Label widget, const RowId& general) {
  widget.SetText(GeneralHelper::GetGeneralName(general));
}

void SetupMaterialName(host::Label widget, const RowId& material) {
  if (const Row row = GlobalDataFunction_GetMaterialInfoData(material))
    widget.SetText(GetText(row.Text("Name")));
}

void SetupCardQuality(host::Sprite widget, int quality) {
  // Nothing checks the range here; the caller keeps to 1 to 5. 3 gives "quality_03".
  widget.SetSpriteName(fmt::format("quality_0{}", quality));
}

void SetupSoldierQualitySp(host::Sprite widget, int quality) {
  constexpr Icon backgrounds[] = {soldier_card_bg_1, soldier_card_bg_2, soldier_card_bg_3, soldier_card_bg_4,
                                  soldier_card_bg_5};
  // Any other quality keeps the background that is there.
  if (quality >= 1 && quality <= 5) SetIconWithAtlasResourceMapping(widget, backgrounds[quality - 1]);
}

int GF_GetSoldierColorResourceIndex(int rank) {
  // Each step is one rank longer than the one before: 1, then 2 to 3, 4 to 6, 7 to 10, and 11
  // upwards.
  return rank < 2 ? 1 : rank < 4 ? 2 : rank < 7 ? 3 : rank < 11 ? 4 : 5;
}

void GlobleFunction_SetBackColorSprite(host::Sprite widget, int star) {
  constexpr Icon backs[] = {dibai, dilv, dizi, dilan, dibai};
  // Stars count from 1 and places from 0, so 2 stars take place 1, while 0 or 6 fall back to place
  // 0.
  SetIconWithAtlasResourceMapping(widget, backs[star >= 1 && star <= 5 ? star - 1 : 0]);
}

void SetQualitySprite(host::Object mark, int quality) {
  for (int part = 1; part <= 3; ++part) {
    const auto sprite = mark.FindChild(std::to_string(part)).GetComponent<host::Sprite>();
    // For quality 4 the three children get "4-1", "4-2" and "4-3".
    sprite.SetSpriteName(fmt::format("{}-{}", quality, part));
  }
}

void GlobleFunction_SetStarsInfo(const std::vector<host::Object>& stars, int count) {
  for (const host::Object& star : stars) {
    // A missing star doesn't use up the count: with 2 to show and the second of three missing, the
    // first and third light up.
    if (star) star.SetActive(count-- > 0);
  }
}

void SetRewardList(const std::vector<ResourceReward>& rewards, const std::vector<ResourceCell>& cells) {
  // Stops at the shorter list: of 5 rewards for 3 cells, the last 2 aren't shown.
  for (std::size_t i = 0; i < std::min(rewards.size(), cells.size()); ++i) {
    cells[i].Count.SetText(std::to_string(rewards[i].count));
    SetIconWithAtlasResourceMapping(cells[i].Icon, rewards[i].atlas);
  }
}

std::string_view GlobalFunction_GetEquipColor(int grade) {
  // The grade is the index, and the empty places keep the later letters in position. The views
  // returned point to literals, so they stay valid after the call.
  constexpr std::string_view letters[] = {"", "D", "C", "B", "A", "S", "", "SSS"};
  return grade > 0 && grade < int(std::size(letters)) ? letters[grade] : "";
}

std::string_view GF_GetCountryName(int nation) {
  constexpr std::string_view flags[] = {"", "USA_flag", "France_flag", "USA_flag", "Germany_flag"};
  return nation > 0 && nation < int(std::size(flags)) ? flags[nation] : "";
}

void DisableAndGreyBtn(host::Object button) { SetUsable(button, false); }
void EnableAndLightBtn(host::Object button) { SetUsable(button, true); }

void BtnShowUp(host::Object button) { ShowPicture(button, true); }
void BtnShowDown(host::Object button) { ShowPicture(button, false); }

double GF_GetOldWidthAdaptScale() { return host::ScreenWidth() / 1920.; }
// Compares the proportions with 16:9. 2560 × 1440 gives 1, and 1440 × 1080 gives 0.75.
double GF_GetAdaptScale() { return GF_GetOldWidthAdaptScale() * 1080 / host::ScreenHeight(); }

void GlobalFunction_SetSodierQulityEffect(host::UIModelExhibition view, int star) {
  constexpr const char* effects[] = {"Effect_UI_dizuo_shibing_lvse", "Effect_UI_dizuo_shibing_lanse",
                                     "Effect_UI_dizuo_shibing_zise"};
  if (!view) return;
  // Effects exist for 2 to 4 stars, at places 0 to 2. Other numbers are logged and leave before
  // the array is read.
  if (star < 2 || star > 4) return LogError("SetupCardEffeQuality miss Star" + std::to_string(star));
  view.CreateEffectWithName(effects[star - 2]);
}

}  // namespace game
