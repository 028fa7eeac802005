#pragma once

namespace game::LogicArenaEditorTeam {

// The editor of the army that the player has for the arena. Its tab leads to everything else there.
void ShowEditorTeamUI();

}  // namespace game::LogicArenaEditorTeam
