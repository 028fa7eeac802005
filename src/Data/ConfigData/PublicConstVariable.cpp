/*
 * Loads named constants into a map and looks them up. The two free functions share one helper,
 * which logs a missing name and turns it into 0.
 */
#include "Data/ConfigData/PublicConstVariable.h"

#include "Data/Table.h"
#include "Framework/LuaLogUtil.h"
#include "Framework/The.h"

namespace game {

namespace {

// The prefix only tells in the log which function was asked. A stored 0 and a missing name return
// the same number.
double Get(const char* asked, const std::string& name) {
  const auto value = The<PublicConstVariable>().Find(name);
  if (!value) Log(asked + name + "is not in Public.txt");
  return value.value_or(0);
}

}  // namespace

void PublicConstVariable::Init(std::string text) {
  Table table("Public.txt");
  table.Read(std::move(text));
  // If a name comes twice, its last number stays.
  for (const Row& row : table) numbers_[row.Text("name")] = row.Number("number");
}

std::optional<double> PublicConstVariable::Find(const std::string& name) const {
  const auto found = numbers_.find(name);
  return found == numbers_.end() ? std::nullopt : std::optional(found->second);
}

double getPublicVariable(const std::string& name) { return Get("key:", name); }

double GlobalConfig::GetParamValue(const std::string& name) { return Get("typeId:", name); }

}  // namespace game
