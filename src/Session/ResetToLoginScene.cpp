#include "Session/ResetToLoginScene.h"

#include "Net/NetStatusMonitor.h"
#include "Scenes/LoginScene.h"
#include "UI/Common/UITipManger.h"
#include "host/Windows.h"

namespace game {

void ResetToLoginScene() {
  host::UIManger::FinishAllUI();
  EndTips();
  Back2LoginAndReset2OriginData();
  The<LuaEventManager>().ForgetOnce();
  The<SceneManager>().SwitchToScene(std::make_unique<LoginScene>());
  // Last, so that what scene and windows send as they leave still goes out.
  The<NetStatusMonitor>().StopMonitor();
}

}  // namespace game
