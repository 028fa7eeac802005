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

double PublicConstVariable::Get(const std::string& name) const {
  const auto found = _numbers.find(name);
  if (found != _numbers.end()) return found->second;
  Log("key:" + name + "is not in Public.txt");
  return 0;
}

double getPublicVariable(const std::string& name) { return The<PublicConstVariable>().Get(name); }

}  // namespace game
