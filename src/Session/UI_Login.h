#pragma once

namespace game {

void UI_Login3D_FadeIn();  // lets the background of the login go; nothing calls it yet

}  // namespace game
