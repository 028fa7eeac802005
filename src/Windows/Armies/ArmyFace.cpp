/*
 * Fills the widgets of an army's summary from the team data of a battle.
 */
#include "Windows/Armies/ArmyFace.h"

#include "Data/AtlasManager.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/PVPData/BattlePlayerTeamData.h"
#include "Data/PlayerData/GeneralData.h"
#include "UI/Common/CardWidgets.h"

namespace game {

void ArmyFace::Show(const BattlePlayerTeamData& army) {
  player.SetText(army.playerName);
  // No general, or one whose row isn't found, gives an empty row: the head is hidden and the stars
  // are set to 0.
  const Row row = army.general ? GeneralHelper::GetGeneralInfo(army.general->CardID) : Row();
  general.SetActive(bool(row));
  if (row) SetIconWithAtlasResourceMapping(general, row.Icon("Head"));
  stars.SetCount(row ? army.general->Star : 0);
  soldiers.Fill(army.cardList, [](const Soldier& slot, const auto& card) {
    SetupSoldierIcon(slot.icon, *card);
    GlobalFunction_SetRewardBgColor(slot.background, card->Star);
  });
}

}  // namespace game
