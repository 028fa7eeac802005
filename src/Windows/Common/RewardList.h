#pragma once

#include "Data/ConfigData/DropConfigData.h"
#include "Data/Items.h"
#include "UI/Common/Faces.h"
#include "UI/Part.h"
#include "host/Input.h"
#include "host/Names.h"

namespace game {

struct RewardCell : ui::View {
  ItemFace item{
      this,
      {.icon = "item_typeIcon", .background = "item_Color", .name = "item_Name", .count = "item_count"}};
};

struct RewardOption {
  // Whether counts are shown. What is not certain has a mark in place of its count then. Without a word both
  // stay as the prefab has them.
  std::optional<bool> IsCountShow;
};

// What can be won, or was won. A touch on a reward explains it. One line in a window's view and a call to
// fill it:
//
//   RewardList rewards{this, "m_rewardGrid", UIPrefabDefines::pathStageRewardItem};
//
//   view.rewards.InitConfigRewardList(resources, drop, {.IsCountShow = true});
class RewardList final : public ui::Part {
 public:
  explicit RewardList(ui::View* view, std::string_view grid,
                      std::string_view prefab = UIPrefabDefines::pathRewardItem,
                      host::Press press = host::Press::Click);

  // Resources come first.
  void InitConfigRewardList(const std::vector<ResourceReward>& resources, const Drop& drop,
                            RewardOption option = {});
  void InitServerRewardList(const std::vector<ResourceReward>& resources, const std::vector<Goods>& items,
                            RewardOption option = {});

  ui::PrefabList<RewardCell> cells;

 private:
  void Events() override;

  SetBackground color_;
  host::Press press_;
};

}  // namespace game
