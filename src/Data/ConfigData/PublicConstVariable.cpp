#include "Data/ConfigData/PublicConstVariable.h"

#include "Data/Table.h"
#include "Framework/LuaLogUtil.h"
#include "Framework/The.h"

namespace game {

void PublicConstVariable::Init(std::string text) {
  Table table("Public.txt");
  table.Read(std::move(text));
  for (const Row& row : table) _numbers[row.Text("name")] = row.Number("number");
}

std::optional<double> PublicConstVariable::Find(const std::string& name) const {
  const auto found = _numbers.find(name);
  return found == _numbers.end() ? std::nullopt : std::optional(found->second);
}

double getPublicVariable(const std::string& name) {
  const auto value = The<PublicConstVariable>().Find(name);
  if (!value) Log("key:" + name + "is not in Public.txt");
  return value.value_or(0);
}

}  // namespace game
