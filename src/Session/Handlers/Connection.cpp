/*
 * Keeps the clock in step with the server and brings a player back after his connection breaks. A
 * break opens a dialog, its confirmation tries to reconnect, and a failed try opens the dialog
 * again, until it works or the login scene takes over.
 */
#include "Data/PlayerData/PlayerData.h"
#include "Framework/LuaLogUtil.h"
#include "Global/TimeUtils.h"
#include "Net/NetManagerBridge.h"
#include "Net/NetStatusMonitor.h"
#include "Session/Handlers/Areas.h"
#include "Session/ResetToLoginScene.h"
#include "UI/Window.h"
#include "Windows/Shell/UI_Login_remind.h"
#include "Windows/Shell/UI_Settings.h"
#include "message.pb.h"

namespace game {

class UI_Net_Loading;
class UI_Net_Waiting;

using namespace protomessage;

namespace {

void HandleSCHeartBeat(const SCHeartBeat& beat) {
  // A time of zero or less is ignored, so the clock keeps its last good value.
  if (beat.servercurrenttime() <= 0) return LogWarning("SCHeartBeat without serverCurrentTime");
  The<TimeUtils>().Sync(beat.servercurrenttime());
}

void OpenTryReconnectWindows() {
  ShowLoginRemind("", [] {
    Log("OnConfirmDialog_Click");
    ui::Show<UI_Net_Loading>();
    The<NetStatusMonitor>().ReConnectToServer(The<PlayerData>().GetID(), [](bool connected) {
      ui::Hide<UI_Net_Loading>();
      // Each failed try comes back here through a fresh dialog, so the player sets the pace of the
      // retries.
      if (!connected) OpenTryReconnectWindows();
    });
  });
}

void OnConnectionBroken(bool wasPlayerIn) {
  if (!wasPlayerIn) return;  // who tries to log in hears it himself
  ui::Hide<UI_Net_Waiting>();
  OpenTryReconnectWindows();
}

void HandleSCReconnect(const SCReconnect& reply) {
  // A reconnect that the monitor does not accept ends at the login scene.
  if (!The<NetStatusMonitor>().ReConnectHandler(reply)) ResetToLoginScene();
}

}  // namespace

void ConnectionHandlers() {
  RegisterMsgHandle(HandleSCHeartBeat);
  RegisterMsgHandle(HandleSCReconnect);
  // These subscriptions belong to the bridge's scope and not to a scene's, so they outlast scene
  // changes.
  Scope& wholeRun = The<NetManagerBridge>().handlers;
  wholeRun.On(GLOBAL_EVENT_CLIENT::CONNECTION_BROKEN, OnConnectionBroken);
  wholeRun.On(GLOBAL_EVENT_CLIENT::LOG_OUT, ResetToLoginScene);
}

}  // namespace game
