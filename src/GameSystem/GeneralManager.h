#pragma once

#include <map>
#include <optional>
#include <string>

#include "Framework/LuaEventManager.h"
#include "Framework/SimpleTimer.h"

namespace game {

struct GeneralData;

namespace GLOBAL_EVENT_CLIENT {
inline const Event<> GENERAL_UPGRADE_END{"EVENT_CLIENT_GENERAL_UPGRADE_END"};
}

// The generals whose upgrades take their time. When one is over the server is asked to finish it; the
// general's next record ends it here.
class GeneralManager : public OfAccount {
 public:
  void AddItem(const GeneralData& general);     // each record that the server sends
  void RemoveItem(const std::string& general);  // and nobody is told

  // In seconds: 0 while the server has not finished it yet. None without an upgrade.
  std::optional<double> GetRemainUpgradeTime(const GeneralData& general) const;

 private:
  std::map<std::string, SimpleTimer> generalUpgradeList_;  // by the general's kind
};

}  // namespace game
