#include "UI/Common/Buttons.h"

#include "host/Widgets.h"

namespace game {

namespace {

void SetUsable(host::Object button, bool usable) {
  const double light = usable ? 1 : 2. / 3;
  button.GetComponent<host::BoxCollider>().SetEnabled(usable);
  button.GetComponent<host::Sprite>().SetColor({light, light, light, 1});
}

void ShowPicture(host::Object button, bool on) {
  button.FindChild("Sprite").SetActive(!on);
  button.FindChild("SpriteOn").SetActive(on);
}

}  // namespace

void DisableAndGreyBtn(host::Object button) { SetUsable(button, false); }
void EnableAndLightBtn(host::Object button) { SetUsable(button, true); }

void BtnShowUp(host::Object button) { ShowPicture(button, true); }
void BtnShowDown(host::Object button) { ShowPicture(button, false); }

void ShowRedDot(host::Object button, bool on) { button.FindChild("Remind").SetActive(on); }

void GlobalFunction_SetBtnFailSound(host::Object button) {
  button.GetComponent<host::UIEventSender>().SwitchFailSound();
}

}  // namespace game
