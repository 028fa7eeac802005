/*
 * Lets the player pick one of four farming durations for the selected stage and starts the run.
 * The choice is the state that all else follows: Choose sets it and redraws the selection, rounds,
 * cost and loot, and the begin button sends its hours. A duration can be chosen only if at least
 * one round fits into it, which depends on the player's record of the stage.
 */
#include <algorithm>

#include "Data/PlayerData/stageDataManger.h"
#include "Data/TextConfigMapping.h"
#include "GameSystem/LogicStageInfo.h"
#include "GameSystem/onhookManger.h"
#include "UI/Common/UITipManger.h"
#include "Windows/Common/RewardList.h"
#include "Windows/Common/UI_Arena_Rules.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Label cost{this, "m_Gold_Cost_Number"}, rounds{this, "m_Loot_Rounds_Number"};
  RewardList loot{this, "m_Grid", UIPrefabDefines::pathStageRewardItem};
};

struct Duration {
  int hours;
  const char* button;
  std::string_view id;
};
constexpr Duration durations[] = {{1, "m_Cost_1Hours_Btn", "EXPLOITBEGIN_1HOUR_BTN"},
                                  {4, "m_Cost_4Hours_Btn", "EXPLOITBEGIN_4HOUR_BTN"},
                                  {8, "m_Cost_8Hours_Btn", "EXPLOITBEGIN_8HOUR_BTN"},
                                  {24, "m_Cost_24Hours_Btn", "EXPLOITBEGIN_24HOUR_BTN"}};

// Of the chosen stage.
int RoundsIn(const Duration& duration) {
  // The hours are turned into seconds, so 4 hours are asked as 14400. Without a record there is
  // nothing to measure a round by, and the answer is 0.
  const StageRecord* record = The<stageDataManger>().getCurrentSelectStageInfo();
  return record ? GetHookCount(duration.hours * 60 * 60, *record) : 0;
}

}  // namespace

// For how long an army shall farm the chosen stage, what that costs and what it brings.
class UI_Plunder final : public ui::Window<View> {
  void Events() override {
    for (const Duration& duration : durations)
      On(duration.id, [this, &duration] {
        if (RoundsIn(duration) > 0) return Choose(&duration);
        // A duration that is too short brings the tip, while a stage without a record lets the tap
        // pass in silence.
        if (The<stageDataManger>().getCurrentSelectStageInfo()) Refuse();
      });
    On("EXPLOITBEGIN_BEGIN_BTN", [this] {
      if (!chosen_) return Refuse();
      The<onhookManger>().SendOnHook(chosen_->hours);
    });
    On("EXPLOITBEGIN_BACK_BTN", [this] { Hide(); });
    On("EXPLOITBEGIN_LOOTTIPS_BTN",
       [] { ShowRules(TextConfigMapping::LootRulesTitle, TextConfigMapping::LootRulesContent); });
    scope.On(GLOBAL_EVENT_SEVERMSG::EXPLOIT_UI_DESTROY, [this] { Hide(); });
  }

  // The shortest that holds a round. A whole day is only chosen by the player.
  void OnShow() override {
    // The last entry serves both as the end of the search and as its sign of failure: if 1, 4 and
    // 8 hours hold no round, Choose gets null although 24 hours might hold one.
    const auto wholeDay = std::prev(std::end(durations));
    const auto shortest = std::find_if(std::begin(durations), wholeDay,
                                       [](const Duration& duration) { return RoundsIn(duration) > 0; });
    Choose(shortest != wholeDay ? shortest : nullptr);
  }

  static void Refuse() { ShowTipsByTextID(TextConfigMapping::TimeCanLoot); }

  void Choose(const Duration* chosen) {
    chosen_ = chosen;
    // The buttons are matched by address, so chosen has to point into this very table and not at a
    // copy. Null takes the mark off all of them.
    for (const Duration& duration : durations)
      view.root.FindChild(duration.button).FindChild("BtnSelect").SetActive(&duration == chosen);
    const int rounds = chosen ? RoundsIn(*chosen) : 0;
    const std::int64_t cost = The<onhookManger>().supplyCost;
    view.rounds.SetText(std::to_string(rounds));
    // The supply cost is meant per round: 50 over 3 rounds is shown as 150, and no choice shows 0.
    view.cost.SetText(ToText(double(cost) * rounds));
    const Row stage = chosen ? LogicStageInfo::GetSelectLevelInfo() : Row();
    // The row is also empty when nothing is chosen. The cells are cleared then, or the loot of an
    // earlier choice would stay on screen.
    if (!stage) return view.loot.cells.Clear();
    view.loot.InitConfigRewardList(
        {{.count = GetHookGold(stage, cost, rounds), .ItemType = E_ItemType::Gold}},
        GetHookDrops(stage, rounds), {.IsCountShow = true});
  }

  const Duration* chosen_ = nullptr;  // none while no duration holds a round
};

template ui::WindowBase& ui::Listed<UI_Plunder>();

}  // namespace game
