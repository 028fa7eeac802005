#pragma once

#include "Data/Table.h"
#include "Framework/LuaLogUtil.h"

namespace game {

struct TableForm {
  std::string name;     // of the file
  std::string missing;  // logged for an id without a row, which takes the place of {}; "" logs nothing
  void (*log)(std::string_view) = Log;
  bool skipsSurplusCells = false;
  std::string label = name;  // names the table in a fault
};

// A table of the game's data. Each has a class that derives from this, with its form and with look-ups of its
// own where there are any, and a line in the start-up list.
class ConfigTable : public Table {
 public:
  const std::string& Name() const { return _form.name; }
  void Init(std::string text) { Read(std::move(text)); }
  const Row* Get(const RowId& id) const;  // as Find, but a missing id is logged

 protected:
  explicit ConfigTable(TableForm form);

 private:
  TableForm _form;
};

}  // namespace game
