/*
 * Fills a list cell from a piece of equipment, hiding a count of 1 and clearing any selection, so
 * a list must call UpdateSelected after UpdateView.
 */
#include "Windows/Soldiers/Soldier_Equip_Item.h"

#include "Data/Table.h"

namespace game {

void Soldier_Equip_Item::UpdateView(const PlayerEquipsData::Piece& shown) {
  piece = shown;
  count.SetText(piece->count > 1 ? std::to_string(piece->count) : "");
  level.SetText("Lv." + std::to_string(piece->level));
  worn.SetActive(piece->soldierId.has_value());
  UpdateSelected(false);
  if (const Row kind = piece->KindRow()) face.Show(kind);
}

void Soldier_Equip_Item::UpdateSelected(bool on) {
  highLight.SetActive(on);
  selected.SetActive(on);
}

}  // namespace game
