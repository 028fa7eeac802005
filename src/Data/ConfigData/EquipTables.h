#pragma once

#include <map>

#include "Data/ConfigData/RecordTable.h"

// The equipment of soldiers.
namespace game {

enum class E_Soldier_Equip_Type { None, Attack, Defense, Tactics, Supply };  // where a piece is worn
enum class E_Value_Type { Percent = 1, Normal };                             // how an attribute is shown

struct SoldierEquipConfigData : NamedTable<"Soldier_Equip", "SoldierEquipConfigData:{}", LogError> {
  IconPair GetIconData(const RowId& piece) const;
};

// What a piece can give beside its main value.
struct EquipAttribute {
  explicit EquipAttribute(const Row& row);

  struct Growth {
    double first, perLevel;
  };

  std::string name;  // a text id
  IconPair icon;
  E_Value_Type valueType;
  double value;
  std::map<int, Growth> growths;  // what the quality of a piece adds
};
using SoldierEquipTypeConfigData =
    RecordTable<EquipAttribute, "Soldier_Equip_type", "SoldierEquipTypeConfigData:{}", LogError>;

struct EquipSuit {
  explicit EquipSuit(const Row& row);

  struct Bonus {
    int attribute;
    E_Value_Type valueType;
    double value;      // 5 is 5 percent, where it is one
    std::string text;  // the id of a text with a place for the value
  };

  std::string name;              // a text id
  std::map<int, Bonus> bonuses;  // of 2 and of 4 pieces
};
using SoldierEquipSuitConfigData =
    RecordTable<EquipSuit, "Soldier_Equip_suit", "SoldierEquipSuitConfigData:{}", LogError>;

// The equipment of generals.
using GeneralEquipInfo = NamedTable<"General_Equip">;
using GeneralEquipByColorinfo = NamedTable<"Equip_upgrade", "Equip by color is not exist">;
inline Row GlobalDataFunction_GetEquipColor(const RowId& color) {
  return The<GeneralEquipByColorinfo>().Get(color);
}

}  // namespace game
