/*
 * Writes the content of each tooltip panel: a Show takes a config row or a piece of player data,
 * looks up texts, icons and numbers for it and sets them on the widgets of its panel. The panels
 * are used again for the next tooltip, so what does not apply has to be emptied or switched off
 * and not just left out. The gift panel also reacts to a tap: Show keeps the shop row, and the buy
 * button orders from it later.
 */
#include "Windows/ToolTips/TipKinds.h"

#include "Data/AtlasManager.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/ShopTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Formulas/CardHelper.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/Formulas/SoldierEquipHelper.h"
#include "Data/GameStrings.h"
#include "Data/Labels.h"
#include "Data/PlayerData/CardData.h"
#include "Data/PlayerData/GeneralData.h"
#include "GameSystem/SpendDiamonds.h"
#include "UI/Common/CardWidgets.h"
#include "enum.pb.h"

namespace game {

void UISoldierTip::Show(const CardData& data) {
  card.Show(data);
  const auto star = The<CardConfigData>().GetStar(data.CardID, data.Star);
  // Without an entry for this star the label is emptied, or it would keep the text of the card
  // shown before.
  source.SetText(star ? GetText(star->tips) : "");

  using enum E_PropertyType;
  const auto value = [&](E_PropertyType property) { return CardHelper::GetProperty(data, property); };
  health.SetText(ToText(RoundUp(value(HpMax))));
  attack.SetText(ToText(RoundUp(value(Attack))));
  // Attack speed is not rounded as health and attack are, so a fraction stays visible.
  attackSpeed.SetText(ToText(value(AttackSpeed)));
  range.SetText(ToText(value(AttackDistance)));
  cost.SetText(ToText(RoundUp(value(FightGoldCost))));
  treatTime.SetText(ToText(RoundUp(value(TreatTime))));
  population.SetText(ToText(value(Population)));
  members.SetText(ToText(value(MemberNum)));
}

void UIEquipTip::Show(const Row& kind, int itsLevel) {
  equip.Show(kind);
  const int quality = kind.Whole("quality");
  if (quality == 5) SetSoldierEquipQuality({}, equip.quality, 1);
  equip.quality.SetActive(true);
  level.SetText("Level." + std::to_string(itsLevel));
  grade.SetText(SoldierGrade(quality));
  source.SetText(GetText(kind.Text("tips")));

  const EquipPropertyInfo property = SoldierEquipHelper::GetMainPropertyInfo(kind.Key(), 1);
  properties[0].Show(property);
  // This has to follow the Show above: the value is written once more, and the text from
  // GetPreciseDecimal is the one that stays.
  properties[0].value.SetText(ToText(GetPreciseDecimal(property.value)));
  suit.Show(kind);
}

void UIResourceTip::Show(const Row& resource) {
  name.SetText(GetText(resource.Text("name")));
  description.SetText(GetText(resource.Text("describe")));
  const std::vector<std::string> sources = resource.List("source");
  std::string all;
  // With several sources each gets a space in front, the first one too: "A" and "B" give " A B",
  // while a single "A" stays "A".
  for (const std::string& id : sources) all += (sources.size() > 1 ? " " : "") + GetText(id);
  source.SetText(all);
  SetIconWithAtlasResourceMapping(icon, resource.Icon("atlas"));
  quality.SetActive(false);
}

void UIGeneralSkill::Show(const GeneralSkillDisplay& skill) {
  SetIconWithAtlasResourceMapping(icon, skill.skillicon);
  title.SetText(skill.name);
  description.SetText(skill.detail);
}

void UIGeneralTip::Show(const GeneralData& data) {
  const Row row = GeneralHelper::GetGeneralInfo(data.CardID);
  if (!row) return;
  general.Show(data);
  nation.SetText(GameStrings::GetNation(row.Kind<E_Nations>("Nation")));
  skills.Fill(GeneralHelper::GetAllSkillInfo(data.CardID), &UIGeneralSkill::Show);
}

void GiftItem::Show(const Goods& goods) {
  item.Show(goods);
  // The count is added to the name that item.Show has just set, so the order matters: five of
  // "Gold" read "Gold x 5".
  item.name.SetText(item.name.Text() + " x " + std::to_string(goods.count));
}

void UIGiftTip::Show(const Row& gift, const Row& shopItem) {
  name.SetText(GetText(gift.Text("name")));
  goods.Fill(The<GeneralGiftInfo>().GetGoods(gift.Key()), &GiftItem::Show);
  offer = shopItem;
  // The icon of the shop item goes before that of the gift itself.
  SetIconWithAtlasResourceMapping(icon, (offer ? offer : gift).Icon("icon"));
  const int moneyId = offer ? offer.Whole("price_type") : 0;
  const bool isForCash = GlobalFunction_GetMoneyTypeForID(moneyId) == protomessage::CASH;
  buy.SetActive(bool(offer));
  price.SetActive(bool(offer));
  cash.SetActive(isForCash);
  // A price in cash is marked by the label, one in another currency by the icon of that currency.
  money.SetActive(offer && !isForCash);
  if (!offer) return;
  price.SetText(offer.Text("price"));
  SetIconWithAtlasResourceMapping(money, GlobalFunction_GetIconFromMoneyType(moneyId));
}

void UIGiftTip::Events() {
  On("TIPS_BUY_BTN", [this] {
    Hide();
    BuyShopItem(offer);
  });
}

void UIBuffTip::Show(const Row& buff) {
  values.SetCount(0);
  for (const int i : {0, 1}) {
    // The table spells its columns this way: "attribue1Describe" and "attribue1Icon", then the
    // same with 2. A corrected spelling would not find them.
    const std::string attribute = "attribue" + std::to_string(i + 1);
    const auto name = buff.Id(attribute + "Describe");
    icons[i].SetActive(name.has_value());
    names[i].SetActive(name.has_value());
    // An attribute without a description has its icon and its label hidden above and needs nothing
    // more.
    if (!name) continue;
    SetIconWithAtlasResourceMapping(icons[i], buff.Icon(attribute + "Icon"));
    names[i].SetText(GetText(*name));
  }
}

}  // namespace game
