/*
 * Lets the player choose the difficulty of a chapter, shows what it can drop and starts the
 * battle. The chapter is put into given before the army editor opens with this window as its tab,
 * because OnShow builds everything from it. Each choice goes through Select, which keeps stage_,
 * the highlight and the reward list in step. While stage_ is an empty row, the battle button only
 * plays the fail sound.
 */
#include "Windows/Modes/UI_Assault_StageInfo.h"

#include <algorithm>

#include "Data/ConfigData/DropConfigData.h"
#include "Data/ConfigData/StageTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "GameSystem/SpecOpsManager.h"
#include "UI/Common/Buttons.h"
#include "UI/Common/Faces.h"
#include "UI/Window.h"
#include "Windows/Modes/EditCommonArmy.h"
#include "Windows/ToolTips/UI_ToolTips.h"

namespace game {

namespace {

struct AssaultDifficultyItem : ui::View {
  ui::Label name{this, "Chapter_Name"};
  ui::Object light{this, "Chapter_Light"}, locked{this, "Lock_Chapter"}, unlocked{this, "UnLock_Chapter"};
  Row stage;
  bool isLock = false;

  // The unlocked level itself is still open: with 2, difficulties 1 and 2 can be chosen and 3 is
  // locked. The result is kept for the press handler.
  void Show(const Row& shown, int unlockLevel) {
    stage = shown;
    isLock = shown.Whole("difficulty") > unlockLevel;
    name.SetText(shown.Text("difficulty"));
    locked.SetActive(isLock);
    unlocked.SetActive(!isLock);
  }
};

struct AssaultRewardItem : ui::View {
  ItemFace item{this, {.icon = "RewardIcon", .background = "", .count = "Count"}};
  ui::Object isRandom{this, "IsRandom"};

  void Show(const DropEntry& drop) {
    // Only exactly 100 counts as certain. At 99 the count is hidden and the random mark takes its
    // place.
    const bool isCertain = drop.probability == 100;
    item.Show(drop.Least(), GlobalFunction_SetRewardBgColor);
    item.count.SetActive(isCertain);
    isRandom.SetActive(!isCertain);
  }
};

struct View : ui::View {
  ui::Label name{this, "m_chapterName"};
  ui::ScrollView scroll{this, "m_ScrollView"};
  ui::Bound<host::UIScrollViewFitPos> fit{this, "m_Grid"};
  ui::List<AssaultDifficultyItem> difficulties{this, "m_Item", "m_Grid"};
  ui::List<AssaultRewardItem> rewards{this, "m_reward", "m_AGrid"};
};

struct Given {
  Row chapter;
};

// Ids without a stage are skipped and the chapter's order is kept. Positions in this result are
// therefore the positions of the difficulty items, not those in the chapter's list.
std::vector<Row> StagesOf(const Row& chapter) {
  std::vector<Row> stages;
  for (const std::string& id : chapter.List("stage"))
    if (const Row stage = The<SpecStageConfigData>().Find(id)) stages.push_back(stage);
  return stages;
}

}  // namespace

// A chapter of special operations beside the army that goes there. The player chooses how hard it shall be.
class UI_Assault_StageInfo final : public ui::Window<View, Given> {
  void Events() override {
    On("ASSAULTSTAGEINFO_ITEM_SELECT", view.difficulties, [this](const AssaultDifficultyItem& item) {
      if (!item.isLock) Select(item.stage);
    });
    On("ASSAULTSTAGEINFO_BATTLE", [this](host::Object button) {
      if (!stage_) return GlobalFunction_SetBtnFailSound(button);
      The<SpecOpsManager>().EnterBattle(stage_);
    });
    On("UIASSAULTSTAGEINFO_REW_BTN", host::Press::LongPressBegin, view.rewards,
       [](const AssaultRewardItem& reward, const host::Object& widget) {
         UIToolTips::ShowCommonForDropType(widget, reward.item.goods, UIToolTips::LongPress);
       });
  }

  // It begins with the difficulty that the server names, even if that is locked.
  void OnShow() override {
    if (!given.chapter) return;
    const auto [unlockLevel, choosedLevel] = The<SpecOpsManager>().GetProgress(given.chapter);
    const std::vector<Row> stages = StagesOf(given.chapter);
    view.name.SetText(GetText(given.chapter.Text("name")));
    view.difficulties.Fill(stages, [level = unlockLevel](AssaultDifficultyItem& item, const Row& stage) {
      item.Show(stage, level);
    });
    const auto chosen =
        std::ranges::find(stages, choosedLevel, [](const Row& stage) { return stage.Whole("difficulty"); });
    // If no stage has the named difficulty, an empty row is selected, which clears the choice left
    // from an earlier chapter.
    Select(chosen == stages.end() ? Row() : *chosen);
    view.scroll.ResetPosition();
    // A non-empty stage_ means that the search succeeded, so the iterator gives a valid index. The
    // fit follows the reset so that it has the last word on the scroll position.
    if (stage_) view.fit.FitTargetPosition(view.difficulties[int(chosen - stages.begin())].root);
  }

  // Takes an empty row too: the reward list is then filled from an empty drop.
  void Select(const Row& stage) {
    stage_ = stage;
    for (const AssaultDifficultyItem& item : view.difficulties) item.light.SetActive(item.stage == stage);
    const Drop drop = stage ? The<DropConfigData>().GetDropInfoByDropID(stage.Text("drop")) : Drop();
    view.rewards.Fill(drop, &AssaultRewardItem::Show);
  }

  Row stage_;  // of the chapter, in the chosen difficulty
};

void Show_UI_Assault_StageInfo(const Row& chapter) {
  The<UI_Assault_StageInfo>().given = {chapter};
  EditCommonArmy(The<SpecOpsManager>().army, ClassName<UI_Assault_StageInfo>());
}

template ui::WindowBase& ui::Listed<UI_Assault_StageInfo>();

}  // namespace game
