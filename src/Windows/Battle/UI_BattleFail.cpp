/*
 * Fills the window shown after a lost battle and sends each button to its destination. OnShow
 * reads the current battle to set the stage name and choose which buttons appear. Events wires the
 * buttons, and those that need the battle get it through InBattle.
 */
#include "GameSystem/Base/MainBaseScene.h"
#include "UI/AudioManager.h"
#include "UI/Common/UI_NewLoading.h"
#include "UI/Window.h"
#include "Windows/Battle/AfterBattle.h"
#include "Windows/Battle/FightAgain.h"
#include "Windows/Battle/InBattle.h"
#include "Windows/Soldiers/UI_Soldier_Blank.h"

namespace game {

class UI_General_Exhibition;

namespace {

struct View : ui::View {
  ui::Label stageName{this, "m_lbl_levelName"};
  ui::Object soldiers{this, "m_btn_card"}, generals{this, "m_btn_general"}, army{this, "m_btn_team"};
  ui::Object again{this, "m_btn_rechallenge"};
};

}  // namespace

// A battle was lost, or given up. Each way out leads to what may help.
class UI_BattleFail final : public ui::Window<View> {
  void Events() override {
    // The soldier and general buttons call this first and open their own window after it, so the
    // mode's window is requested before theirs.
    const auto leave = InBattle([this](BattleScene& battle) {
      Finish();
      ShowModeUI(battle);
    });
    On("BATTLEFAIL_BACKBASE_BUTTON", leave);
    On("BATTLEFAIL_GOTEAM_BUTTON", leave);
    On("BATTLEFAIL_GOCARD_BUTTON", [=] {
      leave();
      Show_UI_Soldier_Blank();
    });
    On("BATTLEFAIL_GOGENERAL_BUTTON", [=] {
      leave();
      ui::Show<UI_General_Exhibition>();
    });
    On("BATTLEFAIL_RECHALLENGE_BUTTON", InBattle([this](BattleScene& battle) {
         Finish();
         FightAgain(battle);
       }));
    // No button leads there yet.
    On({"UI_BattleF_bp_Back_Handler"}, [this] {
      Finish();
      MainUI_Win_OnLoadMainScene();
      UI_NewLoading_Show(1);
    });
  }

  void OnShow() override {
    const BattleScene* battle = The<SceneManager>().Battle();
    // Without a battle there is no entry to read, so labels, buttons and sound are all left alone.
    if (!battle) return;
    const bool isCampaign = battle->entry.IsCampaign();
    const bool isChallenge = battle->entry.IsChallenge();
    view.stageName.SetText(battle->entry.displayName);
    view.soldiers.SetActive(!isChallenge);
    view.generals.SetActive(!isChallenge);
    view.army.SetActive(!isChallenge);
    // A challenge offers only the rematch, a campaign stage offers all four buttons, and other
    // modes offer everything but the rematch.
    view.again.SetActive(isCampaign || isChallenge);
    The<AudioManager>().PlayOneShotByDefaultPosition(AudioResourceMapping::BattleFail);
  }
};

template ui::WindowBase& ui::Listed<UI_BattleFail>();

}  // namespace game
