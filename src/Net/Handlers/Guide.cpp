#include "Framework/ClassName.h"
#include "Net/Handlers/Areas.h"
#include "Net/NetManagerBridge.h"
#include "Scenes/MainBaseScene.h"
#include "UI/Shell/UI_NewLoading.h"
#include "host/Windows.h"
#include "message.pb.h"

namespace game {

class UI_Login;

namespace {

// Leaves the login for where the game begins.
void HandleSCGetLoginGuideInfo(const protomessage::SCGetLoginGuideInfo&) {
  MainUI_Win_OnLoadMainScene();
  UI_NewLoading_Show(3);
  host::UIManger::DestroyUI(ClassName<UI_Login>());
}

}  // namespace

void GuideHandlers() { RegisterMsgHandle(HandleSCGetLoginGuideInfo); }

}  // namespace game
