#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

enum class E_Value_Type { Percent = 1, Normal = 2 };  // how an attribute is shown

// The attributes that equipment can have.
struct SoldierEquipTypeConfigData : ConfigTable {
  SoldierEquipTypeConfigData()
      : ConfigTable({"Soldier_Equip_type", "SoldierEquipTypeConfigData:{}", LogError}) {}
};

}  // namespace game
