/*
 * Gives names, pictures, tooltips and currencies for items and prices. A server drop word is first
 * turned into an E_ItemType; the type then decides whether the look comes from a row of a config
 * table or from the constant list in ItemKinds. Prices take a separate path, from a money number
 * or a currency into the moneys array. The constant arrays are the only data kept here, while rows
 * are looked up in the shared tables on each call.
 */
#include "Data/Items.h"

#include <algorithm>
#include <span>

#include "Data/AtlasResourceMapping.h"
#include "Data/ConfigData/BaseTables.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/EquipTables.h"
#include "Data/ConfigData/ShopTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/TextConfigMapping.h"
#include "Framework/The.h"
#include "struct.pb.h"

namespace game {

using AtlasResourceMapping::Icon;
using protomessage::ProtoCurrency;

namespace {

// Joins an item type to the server's word, its tooltip and, for types without a table, name and
// picture. Fields left out of a row keep these defaults, so Material has no tooltip and no
// resource.
struct ItemKind {
  E_ItemType type;
  std::string_view drop;  // as the server calls it
  E_TooltipTypeId tip = E_TooltipTypeId::None;
  E_GameResourceTypeId resource = E_GameResourceTypeId::Ivalid;
  // Of a kind that has no table.
  const char* name = "";
  Icon icon{"", ""};
};

std::span<const ItemKind> ItemKinds() {
  namespace Text = TextConfigMapping;
  using namespace AtlasResourceMapping;
  using enum E_TooltipTypeId;
  using Type = E_ItemType;
  using Of = E_GameResourceTypeId;
  // Static, because the returned span points into this array and outlives the call.
  static constexpr ItemKind kinds[] = {
      {Type::SoldierCard, "SOLDIER_CARD", Soldier},
      {Type::GeneralCard, "HERO_CARD", General},
      {Type::Adjutant, "", None, Of::Ivalid, Text::NoInfo, buji2},
      {Type::Material, "MATERIAL"},
      {Type::Gift, "GIFT", E_TooltipTypeId::Gift},
      {Type::GeneralPiece, "HERO_PIECE", None, Of::Ivalid, "", huizhang},
      {Type::Gold, "GOLD_DROP", Resource, Of::Gold, Text::Gold, resultmoney},
      {Type::Diamond, "DIAMOND_DROP", Resource, Of::Diamond, Text::Diamond, money},
      {Type::Supply, "SUPPLY_DROP", Resource, Of::Supply, Text::NoInfo, buji},
      {Type::Ticket, "DRAW_CARD_TICKET", Resource, Of::Ticket, Text::Coupon, choukaquan},
      {Type::PlayerExp, "PLAYER_EXP_DROP", Resource, Of::PlayerExp, Text::Exp, EXP},
      {Type::Exploit, "MILITARY_EXPLOIT_DROP", Resource, Of::Military, Text::MiliExp, Honor},
      {Type::Equip, "SOLDIER_EQUIP_DROP", Equip},
      {Type::TeamExp, "SOLDIER_EXP_DROP", None, Of::Ivalid, Text::SoldierEXP, EXP_Book},
      {Type::PlayerBuff, "", PlayerBuff}};
  return kinds;
}

const ItemKind* Find(E_ItemType type) {
  for (const ItemKind& kind : ItemKinds()) {
    if (kind.type == type) return &kind;
  }
  return nullptr;
}

struct Money {
  ProtoCurrency currency;
  Icon icon;
};

// By the money ids, from 1 on.
constexpr Money moneys[] = {{protomessage::GOLD, AtlasResourceMapping::resultmoney},
                            {protomessage::SUPPLY, AtlasResourceMapping::money},
                            {protomessage::DIAMOND, AtlasResourceMapping::money},
                            {protomessage::TECH_FRAGMENT, AtlasResourceMapping::money},
                            {protomessage::RECYCLE_FRAGMENT, AtlasResourceMapping::money},
                            {protomessage::MILITARY_EXPLOIT, AtlasResourceMapping::Honor},
                            {protomessage::WAR_EXPLOIT, AtlasResourceMapping::money},
                            {protomessage::FOOD, AtlasResourceMapping::money},
                            {protomessage::FUEL, AtlasResourceMapping::money},
                            {protomessage::SCROLL, AtlasResourceMapping::choukaquan},
                            {protomessage::CASH, AtlasResourceMapping::coin},
                            {protomessage::PLAYER_EXP, AtlasResourceMapping::money}};

// The ids start at 1, so 1 reads moneys[0] and 12 reads moneys[11]; 0, negative numbers and 13
// give null.
const Money* FindMoney(int id) { return id > 0 && id <= int(std::size(moneys)) ? &moneys[id - 1] : nullptr; }

std::string TextOf(const std::string& id) { return id.empty() ? "" : GetText(id); }

void Miss(const std::string& what) { LogError("GlobalFunction_GetIconFromTypeItem " + what); }

// The empty look has the default star 1, not the star that was asked for.
ItemLook MissingRow(const char* table, const RowId& id) {
  Miss(table + (" Miss ItemID" + id.text));
  return {};
}

ItemLook CardLook(const RowId& id, CardPicture picture, int star) {
  const Row row = The<CardConfigData>().Find(id);
  if (!row) return MissingRow("_CardInfoList", id);
  const CardStar card = *The<CardConfigData>().GetStar(id, star);
  // A card without a name for this star is only logged; the look still carries picture, star and
  // nation.
  if (card.name.empty()) Miss("CardInfo Miss " + id.text + " cardname_" + std::to_string(star));
  return {TextOf(card.name), picture == CardPicture::Head ? card.head : card.icon, star,
          row.Kind<E_Nations>("Nationality")};
}

// The star comes from the general's own row, which is why none is passed in.
ItemLook GeneralLook(const RowId& id) {
  const Row row = GeneralHelper::GetGeneralInfo(id);
  if (!row) return MissingRow("GetGeneralInfo", id);
  return {GeneralHelper::GetGeneralName(id), row.Icon("Icon"), row.Whole("star"),
          row.Kind<E_Nations>("Nation")};
}

// The defaults fit every table passed to TableLook but MaterialInfo, which needs "Name" and
// "ICON".
struct Columns {
  const char *name = "name", *icon = "icon";
};

// When missing is null, an absent row gives the empty look and no log line from here. A row that
// is found takes over the given star unchanged.
ItemLook TableLook(const ConfigTable& table, const RowId& id, int star, const char* missing = nullptr,
                   Columns columns = {}) {
  const Row row = table.Get(id);
  if (row) return {TextOf(row.Text(columns.name)), row.Icon(columns.icon), star};
  return missing ? MissingRow(missing, id) : ItemLook();
}

}  // namespace

// Types with a table return from the switch. The rest fall through to ItemKinds, where id plays no
// part: Gold shows Text::Gold and the resultmoney picture whatever the id. A type found in neither
// is logged, and its look keeps the star that was asked for.
ItemLook GlobalFunction_GetIconFromTypeItemWithExOp(E_ItemType type, const RowId& id, CardPicture picture,
                                                    int star) {
  using enum E_ItemType;
  switch (type) {
    case SoldierCard: return CardLook(id, picture, star);
    case GeneralCard: return GeneralLook(id);
    case Material: return TableLook(The<MaterialInfo>(), id, star, "Meteral", {"Name", "ICON"});
    case Gift: return TableLook(The<GeneralGiftInfo>(), id, star, "GlobalDataFunction_GetGiftData");
    case Equip: return TableLook(The<SoldierEquipConfigData>(), id, star);
    case PlayerBuff: return TableLook(The<PlayerBuffConfigData>(), id, star);
    default: break;
  }
  const ItemKind* kind = Find(type);
  if (kind) return {TextOf(kind->name), kind->icon, star};
  Miss("miss type:" + std::to_string(int(type)));
  return {.star = star};
}

ItemLook GlobalFunction_GetIconFromTypeItem(E_ItemType type, const RowId& id, int star) {
  return GlobalFunction_GetIconFromTypeItemWithExOp(type, id, CardPicture::Head, star);
}

// An unknown word is logged here in the server's own spelling, as there is no type to pass on.
ItemLook GlobalFunction_GetIconFromServerTypeItem(std::string_view dropType, const RowId& id, int star) {
  if (const auto type = E_ItemTypeServer2Client(dropType)) {
    return GlobalFunction_GetIconFromTypeItem(*type, id, star);
  }
  Miss("miss type:" + std::string(dropType));
  return {.star = star};
}

IconPair GF_GetSoldierIcon(const RowId& card, int star) {
  const auto found = The<CardConfigData>().GetStar(card, star);
  return found ? found->icon : IconPair();
}

// The fallback covers three cases: no card, a card without a text id, and a text that is empty.
std::string GF_GetSoldierName(const RowId& card, int star) {
  const auto found = The<CardConfigData>().GetStar(card, star);
  const std::string name = found ? TextOf(found->name) : "";
  return name.empty() ? "no name" : name;
}

// The ADJUTANT test stands before the loop because the Adjutant row has no drop word, so the loop
// would find nothing for it.
std::optional<E_ItemType> E_ItemTypeServer2Client(std::string_view dropType) {
  if (dropType == "ADJUTANT") return E_ItemType::SoldierCard;  // it comes as a card
  for (const ItemKind& kind : ItemKinds()) {
    // Adjutant and PlayerBuff have an empty drop; without the first check an empty dropType would
    // match Adjutant.
    if (!dropType.empty() && kind.drop == dropType) return kind.type;
  }
  return {};
}

// An unknown drop word becomes the enum's value 0 and isn't logged here.
Goods ToGoods(const protomessage::DropItemInfo& item) {
  return {.type = E_ItemTypeServer2Client(item.droptype()).value_or(E_ItemType()),
          .id = std::to_string(item.templateid()),
          .star = InRange(item.star()),
          .count = InRange(item.count()),
          .color = InRange(item.color())};
}

// None covers both an unknown type and a known one without a tooltip, such as Material.
E_TooltipTypeId GlobalFunction_DropType2TipType(E_DropTypes type) {
  const ItemKind* kind = Find(type);
  return kind ? kind->tip : E_TooltipTypeId::None;
}

E_GameResourceTypeId GlobalFunction_DropType2TipResourceType(E_DropTypes type) {
  const ItemKind* kind = Find(type);
  return kind ? kind->resource : E_GameResourceTypeId::Ivalid;
}

std::optional<ProtoCurrency> GlobalFunction_GetMoneyTypeForID(int money) {
  const Money* found = FindMoney(money);
  return found ? std::optional(found->currency) : std::nullopt;
}

IconPair GlobalFunction_GetIconFromMoneyType(int money) {
  const Money* found = FindMoney(money);
  return found ? found->icon : IconPair();
}

// The reverse way, from currency to row. Each currency stands in the array once, so the first
// match is the only one.
IconPair GlobalFunction_GetIconFromMoneyStringType(ProtoCurrency currency) {
  const Money* found = std::ranges::find(moneys, currency, &Money::currency);
  return found != std::end(moneys) ? found->icon : IconPair();
}

std::vector<ResourceReward> FillFormatRewardList(const std::vector<std::int64_t>& amounts) {
  using namespace AtlasResourceMapping;
  constexpr std::pair<Icon, const char*> resources[] = {{coin, TextConfigMapping::Gold},
                                                        {buji, TextConfigMapping::Gold},
                                                        {food, ""},
                                                        {fuel, ""},
                                                        {money, ""},
                                                        {fuel, ""}};
  std::vector<ResourceReward> rewards;
  // The position picks the resource, and the shorter of the two lengths ends the loop: a seventh
  // amount is ignored. {100, 0, 5} gives gold 100 and food 5.
  for (std::size_t i = 0; i < std::min(amounts.size(), std::size(resources)); ++i) {
    const auto& [icon, name] = resources[i];
    if (amounts[i] != 0) rewards.push_back({icon, amounts[i], TextOf(name)});
  }
  return rewards;
}

// A list of one amount fills just the first position, gold; 0 gives an empty list.
std::vector<ResourceReward> ResolveServerResourceReward(std::int64_t gold) {
  return FillFormatRewardList({gold});
}

}  // namespace game
