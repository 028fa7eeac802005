#pragma once

#include "Windows/Armies/ArmyPanel.h"
#include "Windows/Common/TopResource.h"

namespace game {

// The editor of the one army that a mode has for itself: the arena, the daily dungeon, special operations. A
// tab with all else of the mode stands beside the army as long as no picker does.
struct SingleEditorTeam {
  std::string_view tab;  // a window
  std::function<EditedArmy()> army = [] { return EditedArmy(); };
  std::optional<TopResource_ShowType> resources = {};  // none: no bar
};
void Show_UI_EditorSingleTeam(SingleEditorTeam mode);

// For a mode with several tabs.
void UI_Single_EditorTeam_ShowTab(std::string_view tab);

}  // namespace game
