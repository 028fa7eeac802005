#pragma once

#include <algorithm>

#include "Data/Table.h"
#include "Framework/LuaLogUtil.h"
#include "Framework/The.h"

namespace game {

struct TableForm {
  std::string name;     // of the file
  std::string missing;  // logged for an id without a row, which takes the place of {}; "" logs nothing
  void (*log)(std::string_view) = Log;
  SurplusCells surplus = SurplusCells::Fault;
  std::string label = name;  // names the table in a fault
};

// A table of the game's data. Each has a line in the start-up list.
class ConfigTable : public Table {
 public:
  virtual ~ConfigTable() = default;
  const std::string& Name() const { return form_.name; }
  void Init(std::string text) {
    Read(std::move(text));
    OnRead();
  }
  Row Get(const RowId& id) const;  // as Find, but a missing id is logged

 protected:
  explicit ConfigTable(TableForm form);

 private:
  virtual void OnRead() {}  // prepares what is asked for often

  TableForm form_;
};

template <std::size_t Size>
struct Literal {
  constexpr Literal(const char (&from)[Size]) { std::copy_n(from, Size, text); }
  char text[Size];
};

// A table with its form in the name of its type, so that one without look-ups of its own takes one line:
// using ShopPageState = NamedTable<"shop_show">;
template <Literal File, Literal Missing = "", void (*LogMissing)(std::string_view) = Log,
          SurplusCells Surplus = SurplusCells::Fault>
struct NamedTable : ConfigTable {
  NamedTable() : ConfigTable({File.text, Missing.text, LogMissing, Surplus}) {}
};

}  // namespace game
