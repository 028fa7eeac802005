#pragma once

#include "Data/PlayerData/PlayerCardsData.h"

// The soldier hub. Its tabs share one list of the player's soldier cards, one of which is chosen; they change
// both here alone.
namespace game {

enum class E_Soldier_Module_Type { Info = 1, Upgrade, Promote, Equip, E_Upgrade };
enum class E_Soldier_Module_Sort_Type { Quality = 1, Level, Team };

namespace GLOBAL_EVENT_CLIENT {
inline const Event<> SELECTED_SOLDIER_CHANGED{"SELECTED_SOLDIER_CHANGED"};  // by a tap on a card
}

void Show_UI_Soldier_Blank();
void Show_UI_Soldier_Blank_With_Type(E_Soldier_Module_Type tab);

// After cards have changed. The chosen one stays; if it is gone, the first takes its place.
void UI_Soldier_Blank_Controller_ReloadData();

const PlayerCardsData::Cards& UI_Soldier_Blank_Controller_Get_SoldiersData();
E_Soldier_Module_Sort_Type UI_Soldier_Blank_Controller_Get_Sort_Type();
void UI_Soldier_Blank_Controller_Sort_SoldiersData(E_Soldier_Module_Sort_Type sort);

PlayerCardsData::Card UI_Soldier_Blank_Controller_Get_SelectedSoldier_Data();  // null when the list is empty
int UI_Soldier_Blank_Controller_Get_Selected_Soldier_Index();  // its place, from 1; 0 without one
void UI_Soldier_Blank_Controller_Set_SelectedSoldier_Data_ByItemID(const std::string& card);
void UI_Soldier_Blank_Controller_Pre_Soldierdata();  // before the first comes the last
void UI_Soldier_Blank_Controller_Next_Soldierdata();

}  // namespace game
