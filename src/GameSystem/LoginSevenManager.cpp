/*
 * Keeps the seven-day rewards by day number and tells whether today's is still to be taken. A new
 * list replaces the old one entirely, current day included.
 */
#include "GameSystem/LoginSevenManager.h"

#include <algorithm>

#include "Data/Items.h"
#include "Framework/Find.h"
#include "Framework/LuaLogUtil.h"
#include "Net/NetManagerBridge.h"
#include "message.pb.h"

namespace game {

void LoginSevenManager::PackServerData(const protomessage::SCSevenDayList& list) {
  days_.clear();
  currentDay_ = -1;
  for (const protomessage::SevenDayInfo& day : list.sevenday()) initServerData(day);
}

void LoginSevenManager::initServerData(const protomessage::SevenDayInfo& day) {
  const int number = day.templateid();
  // A bad entry is skipped and the rest still load. The check for a reward must precede
  // iteminfo(0).
  if (number < 1 || number > days || day.iteminfo().empty())
    return LogWarning("SevenDayInfo without a day or a reward: " + std::to_string(number));
  const protomessage::DropItemInfo& reward = day.iteminfo(0);
  // A level of 0 becomes 1.
  days_[number] = {
      .isTaken = day.state() == 1, .reward = ToGoods(reward), .level = std::max(1, reward.level())};
  if (day.today() == 1) currentDay_ = number;
}

void LoginSevenManager::RequestServerData() {
  LoginSevenTipStatge = false;
  The<NetManagerBridge>().Send(protomessage::CSSevenDayList());
}

bool LoginSevenManager::IsTodayOpen() const {
  // While the current day is -1 nothing is found, so the answer is false.
  const SevenDay* today = FindIn(days_, currentDay_);
  return today && !today->isTaken;
}

}  // namespace game
