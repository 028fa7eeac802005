#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// Gold, diamonds and the other goods, as their tooltips show them.
struct ResourceConfigData : ConfigTable {
  ResourceConfigData() : ConfigTable({"ResourcesType", "id:{}is not in ResourcesType.txt"}) {}

  void Init(std::string text) {
    ConfigTable::Init(std::move(text));
    Log("success");
  }
};

}  // namespace game
