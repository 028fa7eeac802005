/*
 * Holds the rewards of the month and notices when their list is out of date. PackServerData fills
 * the list and starts a timer for the end of the day; OnDayOver then sets RequestServerData_ and
 * tells the listeners. TryRequestServerData asks for a new list while that flag is set, and the
 * arrival of the list clears it.
 */
#include "GameSystem/ThirtyDayData.h"

#include <algorithm>

#include "Data/Items.h"
#include "GameSystem/LoginSevenManager.h"
#include "Global/TimeUtils.h"
#include "Net/NetManagerBridge.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;
using enum ThirtyDay::State;

void ThirtyDayData::ResetData() {
  data_.clear();
  RequestServerData_ = false;
  endOfDay_.End();
}

void ThirtyDayData::PackServerData(const SCThirtyDayList& list) {
  data_.clear();
  for (const ThirtyDayInfo& day : list.thirtyday()) {
    // 0 is open and 1 is taken; whatever else comes is closed.
    data_.push_back({.state = day.state() == 0 ? Open : day.state() == 1 ? Taken : Closed});
    if (!day.iteminfo().empty()) data_.back().reward = ToGoods(day.iteminfo(0));
  }
  StartUpRefreshTimer();
  Brocast(GLOBAL_EVENT_SEVERMSG::RECOVERY_30DAY_LISTRFRESH);
}

void ThirtyDayData::OnClaimed() {
  // No day is passed in, so the first open one is taken to be meant. Day 3 is entry 2; 0 means
  // that none is open, and nothing is marked.
  if (const int day = GetFirstUnClaimDays()) data_[day - 1].state = Taken;
  Brocast(GLOBAL_EVENT_SEVERMSG::RECOVERY_30DAY_ITEMRFRESH);
}

int ThirtyDayData::GetFirstUnClaimDays() const {
  const auto day = std::ranges::find(data_, Open, &ThirtyDay::state);
  return day == data_.end() ? 0 : int(day - data_.begin()) + 1;
}

// With an outdated list this is false even if no day is open, so SendTodayClaimMsg still sends its
// question.
bool ThirtyDayData::IsTheDayGet() const { return !RequestServerData_ && GetFirstUnClaimDays() == 0; }

void ThirtyDayData::SendTodayClaimMsg() const {
  if (!IsTheDayGet()) Ask<SCCashingThirtyDay>(CSCashingThirtyDay());
}

bool ThirtyDayData::TryRequestServerData() const {
  if (RequestServerData_) The<NetManagerBridge>().Send(CSThirtyDayList());
  return RequestServerData_;
}

void ThirtyDayData::StartUpRefreshTimer() {
  RequestServerData_ = false;
  // Ends the earlier wait, so that a second list on the same day doesn't bring a second timer.
  endOfDay_.End();
  The<TimeUtils>().WhenSet(endOfDay_.Late(
      [this] { endOfDay_.After(The<TimeUtils>().GetToDayLeftTime() + 1, [this] { OnDayOver(); }); }));
}

void ThirtyDayData::OnDayOver() {
  RequestServerData_ = The<LoginSevenManager>().LoginSevenTipStatge = true;
  Brocast(GLOBAL_EVENT_SEVERMSG::RECOVERY_30DAY_ITEMRFRESH);
  Brocast(GLOBAL_EVENT_SEVERMSG::RECOVERY_7DAY_LISTRFRESH);
}

}  // namespace game
