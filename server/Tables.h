#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "Data/Table.h"

namespace server {

std::string ReadFile(const std::filesystem::path& path);  // or Fault

// The game's tables: the server asks the prices that the screens show. Each is read when it is first needed.
class Tables {
 public:
  const game::Table& operator[](const std::string& name);
  const game::Row& Row(const std::string& table, const game::RowId& id);  // or Fault
  double Constant(std::string_view name);                                 // of the table Public

 private:
  std::map<std::string, game::Table> tables_;
};

}  // namespace server
