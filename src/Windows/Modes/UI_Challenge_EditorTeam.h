#pragma once

namespace game {

class Row;

// Who fights whom at a stage of the ladder.
void Show_UI_Challenge_EditorTeam(const Row& stage);

}  // namespace game
