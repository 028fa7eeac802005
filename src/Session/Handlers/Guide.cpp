/*
 * Decides where the game goes after the login, and moves the beginner's guide on as the server
 * confirms its steps. ResumeGuide sets up the guide and returns the type of the open step, from
 * which the login handler picks role creation, the first battle or the main scene. Later replies
 * finish, repeat or start single steps.
 */
#include <fmt/format.h>

#include "Battle/BattleEntry.h"
#include "GameSystem/Base/MainBaseScene.h"
#include "GameSystem/Guide/NewbieGuideMgr.h"
#include "Net/GlobalSendMessage.h"
#include "Net/NetManagerBridge.h"
#include "Session/Handlers/Areas.h"
#include "UI/Common/UI_NewLoading.h"
#include "UI/Window.h"
#include "enum.pb.h"
#include "message.pb.h"

namespace game {

class UI_CreatRole;
class UI_Login;

using namespace protomessage;

namespace {

constexpr int lastStepOfFirstBattle = 100009;

// Takes the guide up where the player has left it. The type of that step, if he has any left to do.
std::optional<E_NewbieGuide_Type> ResumeGuide(const SCGetLoginGuideInfo& info) {
  NewbieGuideMgr& guide = The<NewbieGuideMgr>();
  guide.enable = !info.isallcomplete();
  if (!guide.enable) return {};
  // An ID of 0 means that no step is open, and the check for earlier steps below takes over.
  if (const int id = info.continueguideid()) {
    guide.loginContinueGuideId = id;
    const Row step = The<NewbieGuideCfgData>().Get(id);
    if (!step) {
      LogError("continueGuideId not in guide.txt check server and client config");
      return {};
    }
    guide.SetupSystemUnlock(id, false);
    guide.Setup(id, true);
    // A battle anywhere in the guide just set up outweighs the type of the step itself, so Setup
    // has to run first.
    return guide.HasBattleGuide() ? E_NewbieGuide_Type::Battle : step.Kind<E_NewbieGuide_Type>("type");
  }
  if (!info.disconguideid().empty()) {
    guide.loginContinueGuideId = -1;
    // Only the highest ID counts: of 3, 9 and 5, systems are unlocked up to step 9. No type is
    // returned, so the player goes to the main scene.
    guide.SetupSystemUnlock(std::ranges::max(info.disconguideid()), true);
  }
  return {};
}

// Leaves the login for where the game begins.
void HandleSCGetLoginGuideInfo(const SCGetLoginGuideInfo& info) {
  const auto step = ResumeGuide(info);
  // Worked out before ResetData below, as it reads the guide manager. The step is a copy and
  // outlives the reset.
  const bool skipsBattle = step == E_NewbieGuide_Type::Battle && The<NewbieGuideMgr>().skipBattle;
  if (skipsBattle) {
    The<NewbieGuideMgr>().ResetData();
    GlobalSendMessage::CSGuideFinish(lastStepOfFirstBattle);
  }
  if (step == E_NewbieGuide_Type::CreateRole || skipsBattle) {
    ui::Show<UI_CreatRole>();
  } else if (step == E_NewbieGuide_Type::Battle) {
    BattleManager_EnterFirstBattle();
  } else {
    MainUI_Win_OnLoadMainScene();
    UI_NewLoading_Show(3);
  }
  // Comes last, when the next screen has already been asked for.
  ui::Destroy<UI_Login>();
}

void HandleSCGuideFinish(const SCGuideFinish& reply) {
  Log(fmt::format("HandleSCGuideFinish : {}status :{}", reply.currentguideid(),
                  ProtoErrorCode_Name(reply.status())));
  NewbieGuideMgr& guide = The<NewbieGuideMgr>();
  const int step = reply.currentguideid();
  // Any status but SUCCESS makes the player do the same step again.
  reply.status() == SUCCESS ? guide.FinishGuide(step) : guide.RepeatGuide(step);
}

void HandleSCNewGuideId(const SCNewGuideId& next) {
  Log(fmt::format("HandleSCNewGuideId : {}", next.guideid()));
  The<NewbieGuideMgr>().Setup(next.guideid(), false);
}

}  // namespace

void GuideHandlers() {
  RegisterMsgHandle(HandleSCGetLoginGuideInfo);
  RegisterMsgHandle(HandleSCGuideFinish);
  RegisterMsgHandle(HandleSCNewGuideId);
}

}  // namespace game
