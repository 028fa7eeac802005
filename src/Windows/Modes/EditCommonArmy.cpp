/*
 * Connects a mode's army to the shared team editor through callbacks that read the army when
 * called and write changes back.
 */
#include "Windows/Modes/EditCommonArmy.h"

#include "Data/PlayerData/GeneralData.h"
#include "GameSystem/CommonArmy.h"
#include "Windows/Armies/UI_Single_EditorTeam.h"

namespace game {

void EditCommonArmy(CommonArmy& army, std::string_view tab) {
  // The callbacks hold the army by reference, so it must outlive the editor.
  Show_UI_EditorSingleTeam(
      {.tab = tab, .army = [&army]() -> EditedArmy {
         return {.army = {army.GetGeneralId(), army.GetSoldierIds()},
                 .soldiers = {.save = [&army](const ArmyCards& cards) { army.SetSoldiers(cards); }},
                 .generals = {.appoint = [&army](const GeneralData& general) {
                   return army.SetGeneral(general.CardID);
                 }}};
       }});
  army.Ask();
}

}  // namespace game
