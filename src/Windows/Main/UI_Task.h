#pragma once

namespace game {

void Show_UI_Task();

}  // namespace game
