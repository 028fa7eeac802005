/*
 * Lists the stages of the challenge ladder with their rewards and shows how many the player has
 * passed. OnShow takes the stages in ascending order, fills an item from each and counts the
 * passed ones, while ChallengeManager judges what is passed and what is open. Each item keeps its
 * row, so that a press can hand it to the team window. Nothing here listens for changes, so
 * progress is read anew only when the window is shown.
 */
#include <algorithm>

#include "Data/AtlasManager.h"
#include "Data/ConfigData/DropConfigData.h"
#include "Data/ConfigData/StageTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Items.h"
#include "Data/TextConfigMapping.h"
#include "GameSystem/ChallengeManager.h"
#include "UI/Common/CardWidgets.h"
#include "UI/List.h"
#include "UI/Window.h"
#include "Windows/Common/UI_Arena_Rules.h"
#include "Windows/Modes/UI_Challenge_EditorTeam.h"

namespace game {

namespace {

struct StageItem : ui::View {
  ui::Sprite icon{this, "_stageIcon"};
  ui::Label name{this, "_name"}, detail{this, "_detail"};
  ui::Object passYes{this, "_passYes"}, passNo{this, "_passNo"};
  ui::Row<ui::Sprite, 3> rewards{this, "_icon"}, colors{this, "_color"};
  ui::Row<ui::Object, 3> checks{this, "_check"};
  Row stage;

  void Show(const Row& shown) {
    stage = shown;
    SetIconWithAtlasResourceMapping(icon, stage.Icon("picture"));
    name.SetText(GetText(stage.Text("Name")));
    const auto story = stage.Id("story");
    // A stage may have no story. The empty text then replaces what the item showed before.
    detail.SetText(story ? GetText(*story) : "");
    ShowRewards(The<DropConfigData>().GetDropInfoByDropID(stage.Text("dropId")));

    const bool isPassed = The<ChallengeManager>().IsPassed(stage);
    passYes.SetActive(isPassed);
    passNo.SetActive(!isPassed);
    // Gray tells whether the stage is open, not whether it is passed. A closed stage stays in the
    // list, but the press handler ignores it.
    The<AtlasManager>().SetGray(icon, !The<ChallengeManager>().IsOpen(stage));
  }

  // The three widget rows are filled from the same drop, so the same index in each belongs to one
  // entry. The checks need only the number: a drop of two entries shows two of them.
  void ShowRewards(const Drop& drop) {
    rewards.Fill(drop, [](const host::Sprite& widget, const DropEntry& entry) {
      const ItemLook look = GlobalFunction_GetIconFromTypeItem(entry.type, entry.id, entry.star);
      SetIconWithAtlasResourceMapping(widget, look.icon);
    });
    colors.Fill(drop, [](const host::Sprite& widget, const DropEntry& entry) {
      GlobalFunction_SetRewardBgColor(widget, entry.star);
    });
    checks.SetCount(int(drop.size()));
  }
};

struct View : ui::View {
  ui::List<StageItem> stages{this, "m_item", "m_ChapterGrid"};
  ui::Label total{this, "m_Total_stage"}, finished{this, "m_Finish_stage"};
  ui::Object rules{this, "m_Rules"};
};

}  // namespace

// The ladder of challenges, a tab of the hub.
class UI_Challenge final : public ui::Window<View> {
  void Events() override {
    On("CHALLENGE_STAGE_BUTTON", view.stages, [](const StageItem& item) {
      if (The<ChallengeManager>().IsOpen(item.stage)) Show_UI_Challenge_EditorTeam(item.stage);
    });
    On("STAGE_RULES_BTN",
       [] { ShowRules(TextConfigMapping::ChallengeRuleTitle, TextConfigMapping::ChallengeRuleContent); });
  }

  void OnShow() override {
    const std::vector<Row> stages = The<ChallengeStageConfigData>().Ascending();
    view.stages.Fill(stages, &StageItem::Show);
    view.total.SetText(std::to_string(stages.size()));
    view.finished.SetText(std::to_string(std::ranges::count_if(
        stages, [](const Row& stage) { return The<ChallengeManager>().IsPassed(stage); })));
    view.rules.SetActive(false);
  }
};

template ui::WindowBase& ui::Listed<UI_Challenge>();

}  // namespace game
