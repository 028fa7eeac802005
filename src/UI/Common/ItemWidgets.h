#pragma once

#include <string_view>
#include <vector>

#include "Data/Items.h"
#include "host/Widgets.h"

// What the widgets of cards and items show beside the picture: backgrounds, marks, stars, amounts.
namespace game {

// The backgrounds of the stars 1 to 5. Any other number has the first.
IconPair GF_GetSoldierBGIcon(int star);
void GlobalFunction_SetSoldierBgColor(host::Sprite widget, int star);
void GlobalFunction_SetRewardBgColor(host::Sprite widget, int star);
void GlobleFunction_SetBackColorSprite(host::Sprite widget, int star);

// How the cells of a list of rewards, made from this prefab, get their background; null for another prefab.
using SetBackground = void (*)(host::Sprite widget, int star);
SetBackground GlobalFunction_GetColorFunction(std::string_view prefab);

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

}  // namespace game
