/*
 * Fills a grid of reward cells from resources and drops, and shows a tooltip for the cell that is
 * pressed. Both fill methods share one path: goods from the server become drop entries of full
 * probability and go through InitConfigRewardList, which empties the grid and adds resources
 * before drops.
 */
#include "Windows/Common/RewardList.h"

#include "Windows/ToolTips/UI_ToolTips.h"

namespace game {

namespace {

constexpr double certain = 100;

void ShowCount(const RewardCell& cell, RewardOption option, double probability) {
  // An unset option leaves the cell as its prefab has it. With true, an entry of probability 35
  // hides its count and shows the random mark, and one of 100 does the reverse; false hides the
  // count in both cases.
  if (!option.IsCountShow) return;
  cell.item.count.SetActive(probability >= certain && *option.IsCountShow);
  cell.root.FindChild("item_random").SetActive(probability < certain);  // not every prefab has one
}

}  // namespace

RewardList::RewardList(ui::View* view, std::string_view grid, std::string_view prefab, host::Press press)
    : Part(view), cells(this, grid, prefab), color_(GlobalFunction_GetColorFunction(prefab)), press_(press) {
  // A prefab without a colour function of its own gets the one for soldier backgrounds.
  if (!color_) color_ = GlobalFunction_SetSoldierBgColor;
}

void RewardList::Events() {
  On("STAGEREWARD_PREVIEW_BTN", press_, cells, [](const RewardCell& cell, const host::Object& widget) {
    UIToolTips::ShowCommonForDropType(widget, cell.item.goods);
  });
}

void RewardList::InitConfigRewardList(const std::vector<ResourceReward>& resources, const Drop& drop,
                                      RewardOption option) {
  cells.Clear();
  for (const ResourceReward& resource : resources) {
    RewardCell& cell = cells.Add();
    cell.item.Show({.type = resource.ItemType, .count = resource.count}, nullptr);
    // A negative count, such as -50, is written in red.
    cell.item.count.SetColor(resource.count < 0 ? host::Color{1, 0, 0} : host::Color());
    ShowCount(cell, option, certain);
  }
  for (const DropEntry& entry : drop) {
    RewardCell& cell = cells.Add();
    cell.item.Show(entry, color_);
    ShowCount(cell, option, entry.probability);
  }
}

void RewardList::InitServerRewardList(const std::vector<ResourceReward>& resources,
                                      const std::vector<Goods>& items, RewardOption option) {
  Drop drop;
  for (const Goods& item : items) drop.push_back({item, item.count, 1, certain});
  InitConfigRewardList(resources, drop, option);
}

}  // namespace game
