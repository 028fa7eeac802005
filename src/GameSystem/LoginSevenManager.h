#pragma once

#include <map>

#include "Data/ConfigData/Goods.h"
#include "Framework/LuaEventManager.h"

namespace protomessage {
class SCSevenDayList;
class SevenDayInfo;
}  // namespace protomessage

namespace game {

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<> RECOVERY_7DAY_LISTRFRESH{"RECOVERY_7DAY_LISTRFRESH"};  // or its day is over
}

struct SevenDay {
  bool isTaken = false;
  Goods reward;
  int level = 1;  // of a piece of equipment
};

// The rewards of a player's first seven days. Only today's can be taken.
class LoginSevenManager : public OfAccount {
 public:
  static constexpr int days = 7;

  void PackServerData(const protomessage::SCSevenDayList& list);
  void initServerData(const protomessage::SevenDayInfo& day);
  void RequestServerData();  // the answer opens the window

  const std::map<int, SevenDay>& GetDays() const { return days_; }  // from 1
  int GetCurrentDay() const { return currentDay_; }                 // -1 while there is none
  bool IsTodayOpen() const;
  bool GetRewState() const { return LoginSevenTipStatge || IsTodayOpen(); }  // something waits

  bool hasList = false;              // the login has brought one
  bool LoginSevenTipStatge = false;  // a new day has begun since the last list

 private:
  std::map<int, SevenDay> days_;
  int currentDay_ = -1;
};

}  // namespace game
