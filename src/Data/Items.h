#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Data/ConfigData/Goods.h"
#include "Data/Table.h"

namespace protomessage {
class DropItemInfo;
enum ProtoCurrency : int;
}  // namespace protomessage

// Names and pictures of all that can be owned, won or bought.
namespace game {

struct ItemLook {
  std::string name;  // in the player's language
  IconPair icon;
  int star = 1;
  E_Nations nation = E_Nations::England;
};

enum class CardPicture { Head, Icon };

// A missing row, or a type that is none, is logged and looks like nothing. Only cards differ by star.
ItemLook GlobalFunction_GetIconFromTypeItemWithExOp(E_ItemType type, const RowId& id, CardPicture picture,
                                                    int star);
ItemLook GlobalFunction_GetIconFromTypeItem(E_ItemType type, const RowId& id, int star = 1);  // heads
ItemLook GlobalFunction_GetIconFromServerTypeItem(std::string_view dropType, const RowId& id, int star);

IconPair GF_GetSoldierIcon(const RowId& card, int star);
std::string GF_GetSoldierName(const RowId& card, int star);  // "no name" without one

// What the server calls a drop: "GOLD_DROP". None for any other name.
std::optional<E_ItemType> E_ItemTypeServer2Client(std::string_view dropType);
Goods ToGoods(const protomessage::DropItemInfo& item);

// Which tooltip a drop has, and what it is about when it is a resource.
E_TooltipTypeId GlobalFunction_DropType2TipType(E_DropTypes type);
E_GameResourceTypeId GlobalFunction_DropType2TipResourceType(E_DropTypes type);

// Prices name their money by a number from 1 to 12. Other numbers, and other currencies, give none.
std::optional<protomessage::ProtoCurrency> GlobalFunction_GetMoneyTypeForID(int money);
IconPair GlobalFunction_GetIconFromMoneyType(int money);
IconPair GlobalFunction_GetIconFromMoneyStringType(protomessage::ProtoCurrency currency);

// An amount of a resource, as costs and rewards list it.
struct ResourceReward {
  IconPair atlas;
  std::int64_t count;
  std::string name;
  E_ItemType ItemType = E_ItemType::Gold;
};

// Amounts of gold, supply, food, fuel, diamonds, fuel, in this order. What is 0 is left out.
std::vector<ResourceReward> FillFormatRewardList(const std::vector<std::int64_t>& amounts);
std::vector<ResourceReward> ResolveServerResourceReward(std::int64_t gold);

}  // namespace game
