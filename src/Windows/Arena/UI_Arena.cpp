/*
 * Runs the arena's page of the hub and guards the way to it from elsewhere. Each showing disables
 * the fight button and asks for the arena; the SCEnterArena reply enables it. UI_Arena_JumpTo
 * compares the player's level with the configured one before it opens the page.
 */
#include "Windows/Arena/UI_Arena.h"

#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/PlayerData/PlayerData.h"
#include "Data/TextConfigMapping.h"
#include "GameSystem/ArenaManager.h"
#include "GameSystem/ShopManagerImp.h"
#include "Net/NetManagerBridge.h"
#include "UI/Common/UITipManger.h"
#include "UI/Window.h"
#include "Windows/Arena/LogicArenaEditorTeam.h"
#include "Windows/Campaign/UI_CampaignBack.h"
#include "message.pb.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Button fight{this, "m_btn_ArenaFight"};
};

}  // namespace

// The arena's page of the hub.
class UI_Arena final : public ui::Window<View> {
  void Events() override {
    for (const char* id : {"UI_ARENA_MAIN_FIGHT", "UI_ARENA_MAIN_HELP_BTN"})
      On(id, LogicArenaEditorTeam::ShowEditorTeamUI);
    On("UI_ARENA_MAIN_RANK_BTN", [] { host::UIManger::ShowUIWindow("UI_Arena_Bonus"); });
    On("UI_ARENA_MAIN_SHOP_BTN",
       [] { The<ShopManagerImp>().ShowShop(UI_Shop_Controller_ShopPage::Honroshop); });
    RegisterMsgHandle<protomessage::SCEnterArena>(scope, [this] { view.fight.SetEnabled(true); });
  }

  void OnShow() override {
    view.fight.SetEnabled(false);
    AskForArena();
  }

  // Again while the server doesn't answer that: without it nobody can fight.
  void AskForArena() {
    The<ArenaManager>().Ask();
    // The button doubles as the sign of an answer: while it is still disabled, an overdue question
    // is asked again, and once it is enabled the repetition ends. So OnShow has to disable it
    // before the first question.
    WhenOverdue(scope, [this] {
      if (!view.fight.Enabled()) AskForArena();
    });
  }
};

void UI_Arena_JumpTo() {
  // The required level itself is enough: if it is 20, a player of level 19 gets the tip and one of
  // level 20 enters.
  if (The<PlayerData>().GetLevel() < GlobalConfig::GetParamValue(E_ParamType::Unlock_Arena))
    return ShowTipsByTextID(TextConfigMapping::StageLock);
  UI_CampaignBack_ShowUI("UI_Arena");
}

template ui::WindowBase& ui::Listed<UI_Arena>();

}  // namespace game
