/*
 * Gives the host its entry points for start, frame updates, the back key, screen resolution and
 * shutdown, and passes them on to the shared instances reached through The<>. LuaMainStart sets up
 * the managers and enters the login scene, which the update calls then drive through SceneManager.
 * DropEverything is the counterpart at the end: it leaves the scene, finishes the windows and
 * releases the instances.
 */
#include <fmt/format.h>

#include "Framework/LuaLogUtil.h"
#include "Framework/TouchManagerBridge.h"
#include "GameSystem/Base/BuildingMgr.h"
#include "GameSystem/Guide/NewbieGuideMgr.h"
#include "GameSystem/RemindChecker.h"
#include "Global/DeviceLevel.h"
#include "Global/Whole.h"
#include "Net/NetManagerBridge.h"
#include "Net/NetStatusMonitor.h"
#include "Scenes/LoginScene.h"
#include "Scenes/ParticleManager.h"
#include "UI/GuiEventMgr.h"
#include "UI/Window.h"
#include "host/Clock.h"
#include "host/Entry.h"
#include "host/Screen.h"

namespace game {

class UI_Quit_Popup;

using host::DevicePropertyLevel;

void LuaMainStart() {
  Log("=========  GameStart  =========");
  TakeDeviceLevel();
  The<GuiEventMgr>().Init();
  The<RemindChecker>().Init();
  The<NetManagerBridge>().Init();
  The<SceneManager>().SwitchToScene(std::make_unique<LoginScene>());
  The<NetStatusMonitor>().Init();
  The<TouchManagerBridge>().Init();
  if (!host::isOpenLog()) The<LuaLogUtil>().LogOn = The<LuaLogUtil>().WarningOn = false;
  Log(fmt::format("====================GameQuality:{}======================", int(DEVICE_LEVEL())));
}

void LuaMainUpdate() {
  The<ParticleManager>().Update(host::FrameTime());
  The<SceneManager>().Update();
  The<NetStatusMonitor>().Update();
  The<NewbieGuideMgr>().Update();
  The<BuildingMgr>().Update();
}

void LuaMainFixedUpdate() { The<SceneManager>().FixedUpdate(); }
void LuaMainLateUpdate() {}

void OnBackKeyDownAndQuitApp() {
  // The same key closes the popup again. An active guide keeps it from opening, but not from being
  // closed.
  if (ui::IsShown<UI_Quit_Popup>()) {
    ui::Hide<UI_Quit_Popup>();
  } else if (!The<NewbieGuideMgr>().HasActiveGuide()) {
    ui::Show<UI_Quit_Popup>();
  }
}

void MatchingResolution() {
  const int width = host::ScreenWidth(), height = host::ScreenHeight();
  // The product is taken as double so that it can't overflow an int. HIGH devices, and screens
  // with fewer pixels than 1920 x 1080, keep their resolution; a NORMAL device at 2560 x 1440 goes
  // to 1280 x 720.
  if (DEVICE_LEVEL() == DevicePropertyLevel::HIGH || double(width) * height < 1920 * 1080) return;
  const int target = DEVICE_LEVEL() == DevicePropertyLevel::NORMAL ? 1280 : 1136;
  host::SetResolution(target, ToWhole(double(target) / width * height), true);
  Log("MatchingResolution");
}

void DropEverything() {
  // The managers go also when a scene fails to leave.
  const struct Last {
    ~Last() { DropInstances(); }
  } last;
  // `last` is declared before these calls, so its destructor runs after both, when they no longer
  // need the instances.
  The<SceneManager>().End();
  host::UIManger::FinishAllUI();
}

}  // namespace game
