#include "Net/Handlers/Guide.h"

#include "Framework/MainBaseScene.h"
#include "UI/Shell/UI_NewLoading.h"

namespace game {

class UI_Login;

void HandleSCGetLoginGuideInfo(const protomessage::SCGetLoginGuideInfo&) {
  MainUI_Win_OnLoadMainScene();
  The<UI_NewLoading>().Show(3);
  host::UIManger::DestroyUI(ClassName<UI_Login>());
}

}  // namespace game
