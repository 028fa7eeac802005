/*
 * Reads the tables from text files under sampleFolder and looks up rows and constants in them. The
 * constructor reads three tables at once; operator[] reads the others at their first use and keeps
 * them in tables_. A missing file, row or constant ends in a Fault.
 */
#include "server/Tables.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "Folders.h"
#include "Framework/Fault.h"

namespace server {

namespace {

std::string TextOf(const std::string& table) {
  const std::filesystem::path path = std::filesystem::path(sampleFolder) / "tables" / (table + ".txt");
  std::ifstream file(path, std::ios::binary);
  if (!file) throw game::Fault("can't read " + path.string());
  return {std::istreambuf_iterator<char>(file), {}};
}

}  // namespace

Tables::Tables() {
  for (game::ConfigTable* table : std::initializer_list<game::ConfigTable*>{&drops, &gifts, &pools}) {
    table->Init(TextOf(table->Name()));
  }
}

const game::Table& Tables::operator[](const std::string& name) {
  const auto found = tables_.find(name);
  if (found != tables_.end()) return found->second;
  game::Table table(name, game::SurplusCells::Skip);
  // The table goes into the map only after it is read, so a Fault leaves no half-read one behind.
  // References to it stay good, as std::map doesn't move its entries.
  table.Read(TextOf(name));
  return tables_.emplace(name, std::move(table)).first->second;
}

game::Row Tables::Row(const std::string& table, const game::RowId& id) {
  const game::Row row = (*this)[table].Find(id);
  if (!row) throw game::Fault(table + " has no row " + id.text);
  return row;
}

double Tables::Constant(std::string_view name) {
  const game::Table& constants = (*this)["Public"];
  // Compares the column name row by row; the first match counts.
  const auto row = std::ranges::find(constants, name, [](const game::Row& row) { return row.Text("name"); });
  if (row == constants.end()) throw game::Fault("Public has no " + std::string(name));
  return row->Number("number");
}

}  // namespace server
