/*
 * Looks a constant up in PublicConstVariable; as a miss yields 0, callers can't tell it from a
 * stored 0.
 */
#include "Data/GlobalConfig.h"

#include "Data/ConfigData/PublicConstVariable.h"
#include "Framework/LuaLogUtil.h"
#include "Framework/The.h"

namespace game {

double GlobalConfig::GetParamValue(const std::string& name) {
  const auto value = The<PublicConstVariable>().Find(name);
  if (!value) Log("typeId:" + name + "is not in Public.txt");
  return value.value_or(0);
}

}  // namespace game
