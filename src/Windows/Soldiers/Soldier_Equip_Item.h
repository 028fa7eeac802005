#pragma once

#include "Data/PlayerData/PlayerEquipsData.h"
#include "UI/Common/Faces.h"

namespace game {

// A piece of equipment in a list.
struct Soldier_Equip_Item : ui::View {
  EquipFace face{this, {.icon = "Icon", .name = "Name", .place = "Base", .quality = "Bg", .button = ""}};
  ui::Label count{this, "Count"}, level{this, "Level"};
  ui::Object highLight{this, "HighLight"}, selected{this, "Selected"}, worn{this, "equiping"};

  PlayerEquipsData::Piece piece;  // that it shows

  void UpdateView(const PlayerEquipsData::Piece& shown);
  void UpdateSelected(bool on);
};

}  // namespace game
