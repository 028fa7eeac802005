#include "Framework/LoginScene.h"

#include "Data/AudioManager.h"
#include "Framework/LuaLogUtil.h"
#include "UI/Common/MessageBox.h"
#include "UI/Shell/UI_NewLoading.h"
#include "host/Clock.h"
#include "host/Device.h"

namespace game {

void LoginScene::OnEnter() {
  Log("------------LoginScene:OnEnter()-------------");
  The<MessageBox>().Clear();
  The<UI_NewLoading>().Show(1);
  LoadSceneResource("denglu");
}

void LoginScene::LoadSceneResourceCallBack() {
  Log("------------LoadSceneResourceCallBack-------------");
  The<UI_NewLoading>().Progress(1);
  The<AudioManager>().PlayMusic(1000001);
  Log("LoginScene loaded ok!!!");
  host::RunOnEndOfFrame(host::SimpleLoading::DestroySimpleLoading);
}

}  // namespace game
