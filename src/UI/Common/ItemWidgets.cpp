/*
 * Dresses the widgets around an item's picture: backgrounds by star, the three parts of a quality
 * mark, a row of stars and a list of amounts. The background functions share OfStar, which picks
 * from a table of five, and differ only in that table. The functions keep no state, so a caller
 * has to run them again when the item changes.
 */
#include "UI/Common/ItemWidgets.h"

#include <fmt/format.h>

#include "Data/AtlasManager.h"
#include "Data/AtlasResourceMapping.h"
#include "UI/PrefabPaths.h"

namespace game {

using namespace AtlasResourceMapping;

namespace {

constexpr Icon soldierBackgrounds[] = {Soldier_Bai, Soldier_Bg_Lv, Soldier_Bg_Lan, Soldier_Bg_Zi,
                                       Soldier_Bg_Cheng};
constexpr Icon rewardBackgrounds[] = {Bg_bai, Bg_lv, Bg_lan, Bg_zi, Bg_cheng};
constexpr Icon cardBacks[] = {dibai, dilv, dizi, dilan, dibai};

// Stars count from 1 and the table from 0: star 3 takes index 2, while 0 and 6 take index 0.
IconPair OfStar(const Icon (&icons)[5], int star) { return icons[star >= 1 && star <= 5 ? star - 1 : 0]; }

}  // namespace

IconPair GF_GetSoldierBGIcon(int star) { return OfStar(soldierBackgrounds, star); }

void GlobalFunction_SetSoldierBgColor(host::Sprite widget, int star) {
  SetIconWithAtlasResourceMapping(widget, GF_GetSoldierBGIcon(star));
}

void GlobalFunction_SetRewardBgColor(host::Sprite widget, int star) {
  SetIconWithAtlasResourceMapping(widget, OfStar(rewardBackgrounds, star));
}

void GlobleFunction_SetBackColorSprite(host::Sprite widget, int star) {
  SetIconWithAtlasResourceMapping(widget, OfStar(cardBacks, star));
}

SetBackground GlobalFunction_GetColorFunction(std::string_view prefab) {
  using namespace UIPrefabDefines;
  if (prefab == pathRewardItem) return GlobalFunction_SetSoldierBgColor;
  const bool ofRewards =
      prefab == pathPlunderRewardItem || prefab == pathOnhookResultItem || prefab == pathStageRewardItem;
  return ofRewards ? GlobalFunction_SetRewardBgColor : nullptr;
}

void SetQualitySprite(host::Object mark, int quality) {
  for (int part = 1; part <= 3; ++part) {
    const auto sprite = mark.FindChild(std::to_string(part)).GetComponent<host::Sprite>();
    // Quality 4 gives "4-1", "4-2" and "4-3" to the children "1", "2" and "3". The number isn't
    // checked, so it must be one that has sprites.
    sprite.SetSpriteName(fmt::format("{}-{}", quality, part));
  }
}

void GlobleFunction_SetStarsInfo(const std::vector<host::Object>& stars, int count) {
  for (const host::Object& star : stars) {
    // The count falls only at a star that exists: with a count of 2 and the stars A, none, B, C, A
    // and B are shown and C is hidden. A count of 0 or less hides them all.
    if (star) star.SetActive(count-- > 0);
  }
}

void SetRewardList(const std::vector<ResourceReward>& rewards, const std::vector<ResourceCell>& cells) {
  // The shorter list sets the end: of 5 rewards, 3 cells show the first 3.
  for (std::size_t i = 0; i < std::min(rewards.size(), cells.size()); ++i) {
    cells[i].Count.SetText(std::to_string(rewards[i].count));
    SetIconWithAtlasResourceMapping(cells[i].Icon, rewards[i].atlas);
  }
}

}  // namespace game
