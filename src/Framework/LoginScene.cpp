#include "Framework/LoginScene.h"

#include "Data/AudioManager.h"
#include "Data/SceneDescription.h"
#include "Framework/LuaLogUtil.h"
#include "UI/Common/MessageBox.h"
#include "host/Assets.h"
#include "host/Clock.h"
#include "host/Device.h"

namespace game {

void LoginScene::OnEnter() {
  Log("------------LoginScene:OnEnter()-------------");
  The<MessageBox>().Clear();
  host::GameScene::LoadScene("denglu");
  scope.On(GLOBAL_EVENT_CLIENT::SCENCE_LOAD_FINISH, [this] { OnLoaded(); });
}

void LoginScene::OnLoaded() {
  Log("------------LoadSceneResourceCallBack-------------");
  scope.End();
  The<AudioManager>().PlayMusic(1000001);
  Log("LoginScene loaded ok!!!");
  host::RunOnEndOfFrame(host::SimpleLoading::DestroySimpleLoading);
}

}  // namespace game
