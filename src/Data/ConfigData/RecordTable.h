#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// A table whose rows become records as it is read, for what battles ask for all the time. A record is made
// from its row.
template <class Record, Literal File, Literal Missing = "", void (*LogMissing)(std::string_view) = Log>
class RecordTable : public NamedTable<File, Missing, LogMissing> {
 public:
  const Record* Get(const RowId& id) const {  // null when there is none, which is logged
    const auto found = records_.find(id.text);
    if (found != records_.end()) return &found->second;
    ConfigTable::Get(id);
    return nullptr;
  }

 protected:
  void KeepRecords() {
    for (const Row& row : *this) records_.try_emplace(row.Key(), row);
  }

 private:
  void OnRead() override {
    records_.clear();
    KeepRecords();
  }

  std::unordered_map<std::string, Record> records_;
};

}  // namespace game
