/*
 * Loads the login resources behind the loading window, then shows the window for a new role or for
 * the login, as isCreateRole says by then.
 */
#include "Scenes/LoginScene.h"

#include "Framework/LuaLogUtil.h"
#include "UI/AudioManager.h"
#include "UI/Common/MessageBox.h"
#include "UI/Common/UI_NewLoading.h"
#include "UI/Window.h"
#include "host/Clock.h"
#include "host/Device.h"
#include "host/Names.h"

namespace game {

class UI_CreatRole;
class UI_Login;

void LoginScene::OnEnter() {
  Log("------------LoginScene:OnEnter()-------------");
  The<MessageBox>().Clear();
  UI_NewLoading_Show(1);
  LoadSceneResource(host::names::login);
}

void LoginScene::LoadSceneResourceCallBack() {
  Log("------------LoadSceneResourceCallBack-------------");
  if (isCreateRole) {
    ui::Show<UI_CreatRole>();
  } else {
    ui::Show<UI_Login>();
  }
  UI_NewLoading_Progress(1);
  The<AudioManager>().PlayMusic(1000001);
  Log("LoginScene loaded ok!!!");
  // Waits for the end of the frame, so the new window has been asked for before SimpleLoading
  // goes.
  host::RunOnEndOfFrame(host::SimpleLoading::DestroySimpleLoading);
}

}  // namespace game
