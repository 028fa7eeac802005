#pragma once

#include "host/Objects.h"

// What buttons look and sound like beside their own doing.
namespace game {

void DisableAndGreyBtn(host::Object button);
void EnableAndLightBtn(host::Object button);

// Buttons with two pictures, the children "Sprite" and "SpriteOn".
void BtnShowUp(host::Object button);    // "SpriteOn"
void BtnShowDown(host::Object button);  // "Sprite"

// The mark that something new waits behind the button.
void ShowRedDot(host::Object button, bool on);

// This tap was refused, and the player hears it.
void GlobalFunction_SetBtnFailSound(host::Object button);

}  // namespace game
