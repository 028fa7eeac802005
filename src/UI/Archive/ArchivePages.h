#pragma once

namespace game {

class Row;

// The pages of the archive show what the tables say, never what the player has. Each leads back to the list.
void Show_UI_Archive_Soldier_Detail(const Row& card);
void Show_UI_Archive_General_Detail(const Row& general);
void Show_UI_Archive_Adjutant_Detail(const Row& adjutant);

}  // namespace game
