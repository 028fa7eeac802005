/*
 * Keeps the soldier cards under treatment, one item per card, and works out what finishing them at
 * once costs in diamonds. AddItem sets an item's end time and starts a timer, which reports the
 * card one second after that end; Update reports and drops items whose time has passed.
 * TreatHandler removes one card and broadcasts the change. FinishAll pays for the whole list,
 * sends one request and holds its callback until OnFinishedAll runs.
 */
#include "Data/PlayerData/RecoveryManager.h"

#include <algorithm>
#include <cmath>

#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/PlayerData/CardData.h"
#include "Data/TextConfigMapping.h"
#include "Data/Times.h"
#include "GameSystem/MainSceneModuleBroadcastPreview.h"
#include "Global/TimeUtils.h"
#include "Global/Whole.h"
#include "Net/GlobalSendMessage.h"
#include "Net/NetManagerBridge.h"
#include "UI/Common/SpendDiamonds.h"
#include "UI/UITipManger.h"
#include "message.pb.h"

namespace game {

namespace {

// In milliseconds. The last minutes of every treatment are free.
double PaidTime(std::int64_t treatEndTime) {
  // Without a server clock the time left can't be measured, and the paid time is 0.
  if (!The<TimeUtils>().IsSet()) return 0;
  const double left = double(treatEndTime) - The<TimeUtils>().GetCurrentServerTime();
  // With free_time at 5 and 12 minutes left, 7 are paid, or 420000 ms. With 3 left the difference
  // is negative and becomes 0.
  return std::max(0.0, left - getPublicVariable("free_time") * 60 * 1000);
}

std::int64_t Price(double paidTime) {
  // Rounded up: 90000 ms at a rate of 1 gives 1.5 and costs 2.
  return ToWhole<std::int64_t>(std::ceil(paidTime / 1000 / 60 * getPublicVariable("General_Level_CD_Money")));
}

}  // namespace

std::string TreatmentClock(const CardData& card) {
  if (card.state != protomessage::SO_TREAT || !The<TimeUtils>().IsSet()) return "";
  const double left = double(card.treatEndTime) - The<TimeUtils>().GetCurrentServerTime();
  return left < 0 ? "" : GF_FormatTimeStyle(left / 1000);
}

void RecoveryManager::ResetData() {
  treatSoldierList_.clear();
  finishAllCallBackList_.clear();
}

void RecoveryManager::AddItem(const std::string& card, std::int64_t treatEndTime) {
  auto item = std::ranges::find(treatSoldierList_, card, &RecoveryItem::card);
  if (item == treatSoldierList_.end()) item = treatSoldierList_.emplace(item, card);
  item->treatEndTime = treatEndTime = InRange(treatEndTime);
  // A card already in the list keeps its item, so the timer for its former end time must stop
  // first.
  item->timer.End();
  // The delay is measured against the server clock, so it is worked out only once that is set.
  The<TimeUtils>().WhenSet(item->timer.Late([&timer = item->timer, card, treatEndTime] {
    const double left = (double(treatEndTime) - The<TimeUtils>().GetCurrentServerTime()) / 1000;
    timer.After(left + 1, [card] {
      GlobalSendMessage::CSTreatComplet(card, false);
      The<MainSceneModuleBroadcastPreview>().TreatNotice(card);
    });
  }));
}

void RecoveryManager::TreatHandler(const std::string& card) {
  const auto item = std::ranges::find(treatSoldierList_, card, &RecoveryItem::card);
  if (item == treatSoldierList_.end()) return;
  treatSoldierList_.erase(item);
  Brocast(GLOBAL_EVENT_SEVERMSG::RECOVERY_SOLDIER_REFRESH);
}

void RecoveryManager::Update() {
  const double now = The<TimeUtils>().GetCurrentServerTime();
  // Collected first, because TreatHandler erases from the list that this loop walks.
  std::vector<std::string> healed;
  for (const RecoveryItem& item : treatSoldierList_) {
    if (double(item.treatEndTime) < now) healed.push_back(item.card);
  }
  for (const std::string& card : healed) {
    GlobalSendMessage::CSTreatComplet(card, false);
    TreatHandler(card);
  }
}

std::int64_t RecoveryManager::GetLastTreatEndTime() const {
  std::int64_t last = 0;
  for (const RecoveryItem& item : treatSoldierList_) last = std::max(last, item.treatEndTime);
  return last;
}

std::int64_t RecoveryManager::GetTotalCost() const {
  double paidTime = 0;
  // The free minutes come off each card, but rounding happens once on the sum: two cards with half
  // a paid minute each cost 1 at a rate of 1, not 2.
  for (const RecoveryItem& item : treatSoldierList_) paidTime += PaidTime(item.treatEndTime);
  return Price(paidTime);
}

std::int64_t RecoveryManager::GetCost(std::int64_t treatEndTime) { return Price(PaidTime(treatEndTime)); }

void RecoveryManager::FinishAll(std::function<void()> callback) {
  The<TimeUtils>().WhenSet([this, callback = std::move(callback)] {
    SpendDiamonds(GetTotalCost(), [this, callback] {
      // Checked when the payment calls back, since the list may have emptied after the price was
      // taken.
      if (treatSoldierList_.empty()) return ShowTipsByTextID(TextConfigMapping::NonUnitsInjured);
      The<NetManagerBridge>().Send(protomessage::CsTreatAllComplet());
      finishAllCallBackList_.push_back(callback);
    });
  });
}

void RecoveryManager::OnFinishedAll() {
  // The list is emptied before the calls, so a callback that leads to FinishAll adds to a fresh
  // list and not to the one being walked.
  for (const auto& callback : std::exchange(finishAllCallBackList_, {})) callback();
}

}  // namespace game
