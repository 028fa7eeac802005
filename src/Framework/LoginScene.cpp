/*
 * Clears message boxes and shows the loading screen while the scene loads, then opens role
 * creation or login and starts the music.
 */
#include "Framework/LoginScene.h"

#include "Data/AudioManager.h"
#include "Framework/LuaLogUtil.h"
#include "UI/Common/MessageBox.h"
#include "UI/Shell/UI_NewLoading.h"
#include "host/Clock.h"
#include "host/Device.h"

namespace game {

class UI_CreatRole;
class UI_Login;

void LoginScene::OnEnter() {
  Log("------------LoginScene:OnEnter()-------------");
  The<MessageBox>().Clear();
  The<UI_NewLoading>().Show(1);
  LoadSceneResource("denglu");
}

void LoginScene::LoadSceneResourceCallBack() {
  Log("------------LoadSceneResourceCallBack-------------");
  if (isCreateRole) {
    ui::Show<UI_CreatRole>();
  } else {
    ui::Show<UI_Login>();
  }
  The<UI_NewLoading>().Progress(1);
  The<AudioManager>().PlayMusic(1000001);
  Log("LoginScene loaded ok!!!");
  // Put off to the end of the frame, after the new screen has been asked for.
  host::RunOnEndOfFrame(host::SimpleLoading::DestroySimpleLoading);
}

}  // namespace game
