#pragma once

#include <vector>

#include "host/Widgets.h"

namespace game {

class BattlePlayerTeamData;

// An army of the arena as a card of a list. No screen has such a list yet. Widgets that it lacks stay null.
struct ArmedViewTemplate {
  host::Sprite MilitaryIcon1;
  std::vector<host::Sprite> SoldierIconTable, AdjutantIconTable, InitiativeIconTable, PassivitySkillIconTable;
  host::Label PlayerName, MilitaryName, MilitaryLevel, Level, Ability, AbilityType;
  host::Label Health, Attack, Armor, ResistantExplode, ResistantBurn;

  void InitData(const BattlePlayerTeamData& army) const;  // one with a general
  void InitOwnData() const;                               // that of the player
};

}  // namespace game
