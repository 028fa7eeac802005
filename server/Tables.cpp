#include "server/Tables.h"

#include <algorithm>
#include <fstream>

#include "Folders.h"
#include "Framework/Fault.h"

namespace server {

std::string ReadFile(const std::filesystem::path& path) {
  std::ifstream file(path.lexically_normal(), std::ios::binary);
  if (!file) throw game::Fault("can't read " + path.string());
  return {std::istreambuf_iterator<char>(file), {}};
}

const game::Table& Tables::operator[](const std::string& name) {
  const auto found = tables_.find(name);
  if (found != tables_.end()) return found->second;
  game::Table table(name, game::Table::SurplusCells::Skip);
  table.Read(ReadFile(std::filesystem::path(sampleFolder) / "tables" / (name + ".txt")));
  return tables_.emplace(name, std::move(table)).first->second;
}

const game::Row& Tables::Row(const std::string& table, const game::RowId& id) {
  const game::Row* row = (*this)[table].Find(id);
  if (!row) throw game::Fault(table + " has no row " + id.text);
  return *row;
}

double Tables::Constant(std::string_view name) {
  const game::Table& constants = (*this)["Public"];
  const auto row = std::ranges::find(constants, name, [](const game::Row& row) { return row.Text("name"); });
  if (row == constants.end()) throw game::Fault("Public has no " + std::string(name));
  return row->Number("number");
}

}  // namespace server
