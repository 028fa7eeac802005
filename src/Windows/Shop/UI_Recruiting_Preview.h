#pragma once

namespace game {

class Row;

// Shows the soldier cards that a draw of the shop can bring.
void Show_UI_Recruiting_Preview_Controller(const Row& draw);

}  // namespace game
