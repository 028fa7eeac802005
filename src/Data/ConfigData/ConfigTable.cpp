/*
 * Keeps a table's form and uses it to report ids that have no row.
 */
#include "Data/ConfigData/ConfigTable.h"

#include <fmt/format.h>

namespace game {

// The base is initialised first, so label and surplus are read before form is moved from.
ConfigTable::ConfigTable(TableForm form) : Table(form.label, form.surplus), form_(std::move(form)) {}

Row ConfigTable::Get(const RowId& id) const {
  const Row row = Find(id);
  if (!row && !form_.missing.empty()) form_.log(fmt::format(fmt::runtime(form_.missing), id.text));
  return row;
}

}  // namespace game
