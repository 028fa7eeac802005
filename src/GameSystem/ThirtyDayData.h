#pragma once

#include <optional>
#include <vector>

#include "Data/ConfigData/Goods.h"
#include "Framework/Scope.h"

namespace protomessage {
class SCThirtyDayList;
}

namespace game {

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<> RECOVERY_30DAY_LISTRFRESH{"RECOVERY_30DAY_LISTRFRESH"};
inline const Event<> RECOVERY_30DAY_ITEMRFRESH{
    "RECOVERY_30DAY_ITEMRFRESH"};  // one is taken, or its day is over
}  // namespace GLOBAL_EVENT_SEVERMSG

struct ThirtyDay {
  enum class State { Closed = -1, Open, Taken };
  State state;
  std::optional<Goods> reward;
};

// The rewards of a month, one for each day on which the player comes. It also watches for the end of the day,
// for the first seven days, too.
class ThirtyDayData : public OfAccount {
 public:
  void ResetData();

  void PackServerData(const protomessage::SCThirtyDayList& list);
  void OnClaimed();

  const std::vector<ThirtyDay>& GetDays() const { return data_; }
  int GetFirstUnClaimDays() const;  // counted from 1; 0 when no reward can be taken
  bool IsTheDayGet() const;         // nothing can be taken before tomorrow
  void SendTodayClaimMsg() const;
  // Asks for a new list if the day of the last one is over. Returns whether it is.
  bool TryRequestServerData() const;

 private:
  void StartUpRefreshTimer();
  void OnDayOver();

  std::vector<ThirtyDay> data_;
  bool RequestServerData_ = false;  // its day is over
  Scope endOfDay_;
};

}  // namespace game
