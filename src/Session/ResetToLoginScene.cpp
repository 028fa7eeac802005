#include "Session/ResetToLoginScene.h"

#include "GameSystem/NotificationManager.h"
#include "Net/NetStatusMonitor.h"
#include "Scenes/LoginScene.h"
#include "UI/Common/UITipManger.h"
#include "host/Windows.h"

namespace game {

void ResetToLoginScene() {
  host::UIManger::FinishAllUI();
  EndTips();
  // Who puts the phone away at the login still hears that an army is back or that his soldiers are healed.
  auto notices = The<NotificationManager>().GetNotices();
  Back2LoginAndReset2OriginData();
  The<NotificationManager>().ofLastAccount = std::move(notices);
  The<LuaEventManager>().ForgetOnce();
  The<SceneManager>().SwitchToScene(std::make_unique<LoginScene>());
  // Last, so that what scene and windows send as they leave still goes out.
  The<NetStatusMonitor>().StopMonitor();
}

}  // namespace game
