#pragma once

#include <map>
#include <string>

#include "Data/ConfigData/DropConfigData.h"
#include "Data/ConfigData/ShopTables.h"

namespace server {

// The game's tables: the server asks the prices that the screens show.
class Tables {
 public:
  Tables();  // or Fault, as all of them when a file or a row is missing

  const game::Table& operator[](const std::string& name);  // read when it is first needed
  game::Row Row(const std::string& table, const game::RowId& id);
  double Constant(std::string_view name);  // of the table Public

  // Cells that hold lists are taken apart as the game does it.
  game::DropConfigData drops;
  game::GeneralGiftInfo gifts;
  game::CardPoolData pools;

 private:
  std::map<std::string, game::Table> tables_;
};

}  // namespace server
