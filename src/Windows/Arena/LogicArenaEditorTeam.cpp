/*
 * Opens the editor for a single team on the player's attack army in the arena. The editor gets
 * functions: AttackArmy fetches the army as it is now, while SaveSoldiers and Appoint each take a
 * copy, change its cards or its general, and send the whole army through ArenaManager.
 */
#include "Windows/Arena/LogicArenaEditorTeam.h"

#include "Data/PlayerData/GeneralData.h"
#include "GameSystem/ArenaManager.h"
#include "Windows/Armies/UI_Single_EditorTeam.h"

namespace game {

namespace {

void SaveSoldiers(const ArmyCards& cards) {
  Army army = The<ArenaManager>().AttackArmy();
  // Unchanged cards cause no message.
  if (IsSameArmy(cards, army.cards)) return;
  army.cards = cards;
  The<ArenaManager>().SendTeamChangeMsg(std::move(army));
}

bool Appoint(const GeneralData& general) {
  Army army = The<ArenaManager>().AttackArmy();
  // False means that this general leads the army already and nothing was sent.
  if (army.general == general.GeneralItemid) return false;
  army.general = general.GeneralItemid;
  The<ArenaManager>().SendTeamChangeMsg(std::move(army));
  return true;
}

EditedArmy AttackArmy() {
  return {.army = The<ArenaManager>().AttackArmy(),
          .soldiers = {.save = SaveSoldiers},
          .generals = {.appoint = Appoint},
          .isFree = true};
}

}  // namespace

void LogicArenaEditorTeam::ShowEditorTeamUI() {
  Show_UI_EditorSingleTeam({.tab = "UI_Arena_Rank",
                            .army = AttackArmy,
                            .resources = TopResource_ShowType::MilitaryExploitAndKeys});
}

}  // namespace game
