#include "Data/ConfigData/ConfigTable.h"

#include <fmt/format.h>

namespace game {

ConfigTable::ConfigTable(TableForm form)
    : Table(form.label, form.skipsSurplusCells ? SurplusCells::Skip : SurplusCells::Fault),
      _form(std::move(form)) {}

const Row* ConfigTable::Get(const RowId& id) const {
  const Row* row = Find(id);
  if (!row && !_form.missing.empty()) _form.log(fmt::format(fmt::runtime(_form.missing), id.text));
  return row;
}

}  // namespace game
