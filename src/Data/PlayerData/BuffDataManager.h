#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>

#include "Framework/LuaEventManager.h"
#include "Framework/SimpleTimer.h"

namespace protomessage {
class BuffInfo;
}

namespace game {

// What is left of a buff, as it is shown: 2 'h', 59 'm' or 45 's'.
struct BuffLeftTime {
  std::string buffID;
  int timeCount;
  char timeUnit;
  double nextRefreshTime;  // seconds until the count changes
};

struct BuffDataInfo {
  std::string buffTemplateId;               // its kind
  std::int64_t startTime = 0, endTime = 0;  // milliseconds since 1970

  // None once it is over, and until the server's clock is known.
  std::optional<BuffLeftTime> GetLeftTimeInfo() const;
};

namespace GLOBAL_EVENT_CLIENT {
inline const Event<const BuffLeftTime&> TOOLS_TIME_REFRESH{"EVENT_CLIENT_TOOLS_TIME_REFRESH"};
inline const Event<const std::string&> TOOLS_TIME_END{"EVENT_CLIENT_TOOLS_TIME_END"};  // the kind of buff
}  // namespace GLOBAL_EVENT_CLIENT

// The buffs of the player that last for hours and days. Each tells of every change of its count and goes when
// its time is over.
class BuffDataManager : public OfAccount {
 public:
  void PraseBuffData(const protomessage::BuffInfo& buff);
  void RemoveBuffData(const std::string& kind) { buffs_.erase(kind); }
  const BuffDataInfo* GetBuffDataInfo(const std::string& kind) const;  // null when there is none

 private:
  struct Running {
    BuffDataInfo info;
    SimpleTimer timer;
  };

  void RefreshTime(const std::string& kind);

  std::map<std::string, Running> buffs_;
};

}  // namespace game
