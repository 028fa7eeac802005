/*
 * Shows how an arena fight or a replay ended and lets the points climb from the old number to the
 * new one. OnShow reads IntegralChangeInfo, which has to be filled before, draws the old points
 * and sets goal and step; Update then advances until the goal is reached. The buttons call Finish
 * first and open the arena's page before anything else they lead to.
 */
#include <cmath>
#include <fmt/format.h>

#include "Battle/BattleScene.h"
#include "Data/AtlasManager.h"
#include "Data/ConfigData/StageTables.h"
#include "GameSystem/ArenaManager.h"
#include "UI/Window.h"
#include "Windows/Arena/LogicArenaEditorTeam.h"
#include "Windows/Campaign/UI_CampaignBack.h"
#include "Windows/Soldiers/UI_Soldier_Blank.h"

namespace game {

class UI_General_Exhibition;

namespace {

constexpr double frames = 20;  // that the points climb at most

struct View : ui::View {
  ui::Object victory{this, "m_Victor"}, defeat{this, "m_Defeat"};
  ui::Label opponent{this, "m_lbl_name"}, integral{this, "m_lbl_exp"};
  ui::Sprite tier{this, "m_rank_icon"}, progress{this, "m_pb_exp"};
};

}  // namespace

// The end of a fight in the arena and of its replay: how it went, and the points that climb, over a tier if
// need be.
class UI_ArenaResult final : public ui::Window<View> {
  void Events() override {
    for (const char* id : {"BATTLEFAIL_BACKBASE_BUTTON", "BATTLEFAIL_GOTEAM_BUTTON"})
      On(id, [this] { Leave(); });
    On("BATTLEFAIL_GOGENERAL_BUTTON", [this] {
      Leave();
      ui::Show<UI_General_Exhibition>();
    });
    On("BATTLEFAIL_GOCARD_BUTTON", [this] {
      Finish();
      UI_CampaignBack_ShowUI("UI_Arena");
      Show_UI_Soldier_Blank();
    });
  }

  void OnShow() override {
    const IntegralChange& change = The<ArenaManager>().IntegralChangeInfo;
    const BattleScene* battle = The<SceneManager>().Battle();
    // A replay shows how the player was attacked.
    const bool isAttacker = battle && battle->entry.battleMode != E_BATTLE_MODE::PlayBack;
    // A true result is a win for the attacker. In a replay the player is the defender, so
    // isAttacker is false and a false result is his win. Without a battle the defeat is shown.
    const bool isWon = battle && battle->result.GetBattleResult() == isAttacker;
    view.victory.SetActive(isWon);
    view.defeat.SetActive(!isWon);
    view.opponent.SetText(change.name);
    goal_ = change.after;
    // Rounded up, so that whole steps arrive in time: from 100 to 130 is 30 / 20 = 1.5, hence
    // steps of 2 and 15 updates.
    step_ = ToWhole<std::int64_t>(std::ceil(double(change.after - change.before) / frames));
    ShowIntegral(change.before);
  }

  // A loss is shown at once.
  void Update() override {
    if (shown_ == goal_) return;
    // The minimum keeps the last step from passing the goal. A loss of 1 rounds up to a step of 0,
    // which would never arrive, so 0 jumps to the goal as negative steps do.
    ShowIntegral(step_ > 0 ? std::min(shown_ + step_, goal_) : goal_);
  }

  void ShowIntegral(std::int64_t integral) {
    shown_ = integral;
    const Row tier = GetArenaTier(integral);
    const Row below = The<RankInfoList>().Find(tier.Whole("id") - 1);
    // The bar runs from the score of the tier below to that of this tier: with 1000 and 1500, 1200
    // points fill 200 / 500 = 0.4 of it. The lowest tier starts from 0. As the tier is looked up
    // for each number shown, icon and bar change over in the middle of a climb.
    const double from = below ? below.Number("score") : 0, to = tier.Number("score");
    SetIconWithAtlasResourceMapping(view.tier, tier.Icon("icon"));
    view.progress.SetFillAmount((double(integral) - from) / (to - from));
    view.integral.SetText(fmt::format("{}/{}", integral, to));
  }

  void Leave() {
    Finish();
    UI_CampaignBack_ShowUI("UI_Arena");
    LogicArenaEditorTeam::ShowEditorTeamUI();
  }

  std::int64_t shown_ = 0, goal_ = 0, step_ = 0;
};

template ui::WindowBase& ui::Listed<UI_ArenaResult>();

}  // namespace game
