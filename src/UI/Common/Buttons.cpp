/*
 * Switches a button's "Remind" child and passes a refused tap to its UIEventSender.
 */
#include "UI/Common/Buttons.h"

#include "host/Widgets.h"

namespace game {

void ShowRedDot(host::Object button, bool on) { button.FindChild("Remind").SetActive(on); }

void GlobalFunction_SetBtnFailSound(host::Object button) {
  button.GetComponent<host::UIEventSender>().SwitchFailSound();
}

}  // namespace game
