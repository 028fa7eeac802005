#pragma once

#include <optional>

#include "Data/ConfigData/ConfigTable.h"

// The equipment of soldiers.
namespace game {

enum class E_Soldier_Equip_Type { None, Attack, Defense, Tactics, Supply };  // where a piece is worn
enum class E_Value_Type { Percent = 1, Normal };                             // how an attribute is shown

struct SoldierEquipConfigData : NamedTable<"Soldier_Equip", "SoldierEquipConfigData:{}", LogError> {
  IconPair GetIconData(const RowId& piece) const;
};

struct SoldierEquipTypeConfigData
    : NamedTable<"Soldier_Equip_type", "SoldierEquipTypeConfigData:{}", LogError> {
  struct Growth {
    double first, perLevel;
  };
  // What the quality of a piece adds to the attribute; none when the table doesn't say.
  std::optional<Growth> GetGrowth(const RowId& attribute, int quality) const;
};

struct SoldierEquipSuitConfigData
    : NamedTable<"Soldier_Equip_suit", "SoldierEquipSuitConfigData:{}", LogError> {
  struct Bonus {
    std::string attribute;
    E_Value_Type valueType;
    double value;      // 5 is 5 percent, where it is one
    std::string text;  // the id of a text with a place for the value
  };
  std::optional<Bonus> GetBonus(const RowId& suit, int pieces) const;  // of 2 or 4
};

}  // namespace game
