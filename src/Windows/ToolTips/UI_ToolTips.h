#pragma once

#include "Data/ConfigData/Goods.h"
#include "host/Objects.h"

namespace game {

struct CardData;

enum class E_Tooltip_OpType {
  Click = 1,  // it stays until it is tapped away
  LongPress,  // it stays for as long as the finger rests
};

// Each explains something, beside the widget that was touched.
namespace UIToolTips {

using enum E_Tooltip_OpType;

struct Details {
  int level = 1;         // of equipment
  std::string shopItem;  // under which a gift is sold: it can be bought from the tooltip
};
// Nothing for what has no tooltip, such as a material.
void ShowCommonForDropType(host::Object beside, const Goods& goods, E_Tooltip_OpType how = Click,
                           const Details& details = {});

void ShowSoldier(host::Object beside, const CardData& card, E_Tooltip_OpType how = Click);

}  // namespace UIToolTips

}  // namespace game
