#pragma once

#include <cstdint>
#include <functional>
#include <optional>

#include "Framework/The.h"
#include "host/Clock.h"

namespace game {

// The server's clock. Each answer to a heartbeat sets it. The first one comes shortly after a login: until
// then the clock is decades off.
class TimeUtils : public OfAccount {
 public:
  double GetCurrentServerTime() const;  // milliseconds since 1970
  bool IsSet() const { return mSyncServerTime_ != 0; }
  // Seconds until a time in milliseconds since 1970, below 0 when it is over. None until the clock is set.
  std::optional<double> GetLeftTime(std::int64_t end) const;

  // For whoever needs the clock: runs at once if it is set, or else as soon as it is. The return to the login
  // ends the waiting. A window hands over scope.Late(...).
  void WhenSet(std::function<void()> function);

  // In the device's zone.
  host::Calendar GetToday() const;  // without the time of day
  int GetToDayLeftTime() const;     // seconds until the last one of the day

  // By how much a time is later on the calendar. Both in seconds since 1970.
  static host::Calendar timediff(std::int64_t later, std::int64_t earlier);

  void Sync(std::int64_t serverTime);

 private:
  std::int64_t mSyncServerTime_ = 0;  // milliseconds since 1970
  double mSyncLocalRealTime_ = 0;     // seconds since the start
};

}  // namespace game
