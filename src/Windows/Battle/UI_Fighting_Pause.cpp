/*
 * Shows the pause menu over a battle, with the current record beside the best one for campaign
 * stages. Each of the three buttons passes through GoOn, which lifts the pause and closes the
 * window. This code never sets the pause itself, so the battle has to be resting already when the
 * window opens.
 */
#include "Data/ConfigData/TextConfigData.h"
#include "Data/TextConfigMapping.h"
#include "Data/Times.h"
#include "UI/Window.h"
#include "Windows/Battle/FightAgain.h"
#include "Windows/Battle/InBattle.h"
#include "Windows/Battle/RecordLine.h"

namespace game {

class UI_Battle;

namespace {

struct View : ui::View {
  ui::Label stageName{this, "m_Chapter_Name"};
  ui::Object retry{this, "m_btn_Retry"}, record{this, "m_step1"};
  RecordLine time{this, "m_PBtimeN", "m_lbl_timeN", "m_PBtimeH", "m_lbl_timeH"};
  RecordLine gold{this, "m_PBcoinN", "m_lbl_coinN", "m_PBcoinH", "m_lbl_coinH"};
  ui::Label bestForce{this, "m_lbl_recPower"}, force{this, "m_lbl_curPower"};
};

}  // namespace

// Stands over a battle that rests.
class UI_Fighting_Pause final : public ui::Window<View> {
  void Events() override {
    On("UI_PAUSE_CONTINUE_BTN", InBattle([this](BattleScene& battle) { GoOn(battle); }));
    On("UI_PAUSE_RETRY_BTN", InBattle([this](BattleScene& battle) {
         // The pause is lifted and this window closed first, then the battle's own window is
         // destroyed, and only then does the new fight begin.
         GoOn(battle);
         ui::Destroy<UI_Battle>();
         FightAgain(battle);
       }));
    On("UI_PAUSE_QUIT_BTN", InBattle([this](BattleScene& battle) {
         // The loss is entered while the battle still rests, so it is already lost when it runs
         // again.
         battle.result.SetBattleResult(false);
         GoOn(battle);
       }));
  }

  void OnShow() override {
    const BattleScene* battle = The<SceneManager>().Battle();
    if (!battle) return;
    const bool isCampaign = battle->entry.IsCampaign();
    view.stageName.SetText(battle->entry.displayName);
    const bool isChallenge = battle->entry.IsChallenge();
    // The guide goes through the first battle only once.
    view.retry.SetActive((isCampaign || isChallenge) && battle->entry.battleMode == E_BATTLE_MODE::Normal);
    view.record.SetActive(isCampaign);
    if (isCampaign)
      ShowRecord(battle->result.GetRecord(), The<stageDataManger>().getCurrentSelectStageInfo());
  }

  // The best record is null when the stage has none. The window then shows a placeholder text in
  // all three places for it.
  void ShowRecord(const StageRecord& now, const StageRecord* best) {
    view.force.SetText(std::to_string(now.fightingForce));
    view.gold.now.SetText(std::to_string(now.minCost));
    view.time.now.SetText(GF_FormatTimeStyle(now.minTime));
    if (!best) {
      const std::string none = GetText(TextConfigMapping::NoInfo_2);
      for (const ui::Label* label : {&view.bestForce, &view.gold.best, &view.time.best}) label->SetText(none);
      // With no best value to measure against, both lines get the fixed pair 1 and 0, so they look
      // the same whatever the current numbers are.
      for (const RecordLine* line : {&view.gold, &view.time}) line->Compare(1, 0);
      return;
    }
    view.bestForce.SetText(std::to_string(best->fightingForce));
    view.gold.best.SetText(std::to_string(best->minCost));
    view.time.best.SetText(GF_FormatTimeStyle(best->minTime));
    view.gold.Compare(now.minCost, best->minCost);
    view.time.Compare(now.minTime, best->minTime);
  }

  void GoOn(BattleScene& battle) const {
    battle.SetPause(false);
    Finish();
  }
};

template ui::WindowBase& ui::Listed<UI_Fighting_Pause>();

}  // namespace game
