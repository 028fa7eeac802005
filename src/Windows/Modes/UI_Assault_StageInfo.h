#pragma once

namespace game {

class Row;

// Opens the editor of the army for special operations, on this chapter.
void Show_UI_Assault_StageInfo(const Row& chapter);

}  // namespace game
