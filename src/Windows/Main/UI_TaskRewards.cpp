/*
 * Lists what one task pays and, in a battle, hands over to the next result window afterwards. The
 * task's id arrives in given and OnShow looks up its row. The button and a click on the mask both
 * end in Finish, while the next result waits for the backward animation to be over.
 */
#include "Windows/Main/UI_TaskRewards.h"

#include "Battle/BattleScene.h"
#include "Data/ConfigData/BaseTables.h"
#include "Data/ConfigData/ShopTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Windows/Battle/AfterBattle.h"
#include "Windows/Common/RewardList.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Label name{this, "m_Name"};
  ui::DynamicList<RewardCell> rewards{this, "m_Grid", UIPrefabDefines::pathRewardItem};
};

struct Given {
  std::string task;
};

// Gifts come first, then gold, then diamonds, and an amount of zero is left out: one gift, 500
// gold and 0 diamonds make two cells.
std::vector<Goods> RewardsOf(const Row& task) {
  std::vector<Goods> rewards = The<GeneralGiftInfo>().GetGoods(task.Text("reward"));
  for (const auto& [column, type] :
       {std::pair("gold", E_ItemType::Gold), std::pair("diamond", E_ItemType::Diamond)})
    if (const auto amount = task.Whole<std::int64_t>(column))
      rewards.push_back({.type = type, .count = amount});
  return rewards;
}

}  // namespace

class UI_TaskRewards final : public ui::Window<View, Given> {
  void Events() override {
    On("TASK_REWARD_BTN", [this] { Finish(); });
  }

  void OnShow() override {
    const Row task = The<TaskInfoList>().Get(given.task);
    if (!task) return;
    view.name.SetText(GetText(task.Text("name")));
    view.rewards.Fill(RewardsOf(task), [](RewardCell& cell, const Goods& reward) {
      cell.item.Show(reward, GlobalFunction_SetRewardBgColor);
    });
  }

  void OnMaskLayerClick() override { Finish(); }

  void OnAnimationBackwardFinished() override {
    if (BattleScene* battle = The<SceneManager>().Battle()) ShowNextResultUI(*battle);
  }
};

void UI_TaskRewards_Show(const std::string& task) { ui::Show<UI_TaskRewards>({task}); }

template ui::WindowBase& ui::Listed<UI_TaskRewards>();

}  // namespace game
