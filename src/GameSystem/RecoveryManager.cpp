/*
 * Times the treatment of cards, reports the end of each to the server and prices an early healing.
 * AddItem sets a timer; when it fires, or when Update finds the time over before that, End marks
 * the item and sends the report. TellAgain then repeats it for as long as a marked item is in the
 * list, which TreatHandler or ResetData takes out. Nothing is timed or sold before the server's
 * time is known.
 */
#include "GameSystem/RecoveryManager.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/PlayerData/CardData.h"
#include "Data/TextConfigMapping.h"
#include "Data/Times.h"
#include "GameSystem/MainSceneModuleBroadcastPreview.h"
#include "GameSystem/SpendDiamonds.h"
#include "Global/TimeUtils.h"
#include "Global/Whole.h"
#include "Net/GlobalSendMessage.h"
#include "Net/NetManagerBridge.h"
#include "UI/Common/UITipManger.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

// In minutes. The last ones of every treatment are free.
double PaidTime(std::int64_t treatEndTime) {
  // The division makes minutes of seconds. With a free_time of 5, 600 seconds left are 10 minutes,
  // of which 5 are paid; 200 seconds left give less than 0 and so cost nothing.
  const double left = The<TimeUtils>().GetLeftTime(treatEndTime).value_or(0) / 60;
  return std::max(0.0, left - getPublicVariable("free_time"));
}

std::int64_t Price(double paidTime) {
  // The rounding up comes last, so GetTotalCost rounds the sum and not each card. At a price of 1
  // a minute, two cards with half a paid minute cost 1 together, but 1 each through GetCost.
  return ToWhole<std::int64_t>(std::ceil(paidTime * getPublicVariable("General_Level_CD_Money")));
}

}  // namespace

std::string TreatmentClock(const CardData& card) {
  const auto left = The<TimeUtils>().GetLeftTime(card.treatEndTime);
  const bool isTreated = card.state == SO_TREAT && left && *left >= 0;
  return isTreated ? GF_FormatTimeStyle(*left) : "";
}

void RecoveryManager::ResetData() {
  treatSoldierList_.clear();
  again_.End();
}

void RecoveryManager::AddItem(const std::string& card, std::int64_t treatEndTime) {
  auto item = std::ranges::find(treatSoldierList_, card, &RecoveryItem::card);
  // The list keeps an item at its address while others come and go; the callbacks below hold a
  // reference to it. A card that is already here keeps its place and only starts anew.
  if (item == treatSoldierList_.end()) item = treatSoldierList_.emplace(item, card);
  item->treatEndTime = InRange(treatEndTime);
  item->isOver = false;
  item->timer.End();
  The<TimeUtils>().WhenSet(item->timer.Late([this, &item = *item] {
    // Fires one second after the end. The time left may be dereferenced, as WhenSet has waited for
    // the server's time.
    item.timer.After(*The<TimeUtils>().GetLeftTime(item.treatEndTime) + 1, [this, &item] {
      End(item);
      The<MainSceneModuleBroadcastPreview>().TreatNotice(item.card);
    });
  }));
}

void RecoveryManager::End(RecoveryItem& item) {
  item.timer.End();
  item.isOver = true;
  GlobalSendMessage::CSTreatComplet(item.card, false);
  TellAgain();
  Brocast(GLOBAL_EVENT_SEVERMSG::RECOVERY_SOLDIER_REFRESH);
}

// The server may refuse it or not hear: it is told again while the card stays. It is told of all at once, so
// that there is time for heartbeats between.
void RecoveryManager::TellAgain() {
  again_.End();
  // This ends the repetition once no marked item is left. Otherwise each round sets up the next,
  // and End starts the wait over.
  if (std::ranges::none_of(treatSoldierList_, &RecoveryItem::isOver)) return;
  WhenOverdue(again_, [this] {
    for (const RecoveryItem& item : treatSoldierList_)
      if (item.isOver) GlobalSendMessage::CSTreatComplet(item.card, false);
    TellAgain();
  });
}

void RecoveryManager::TreatHandler(const std::string& card) {
  const auto item = std::ranges::find(treatSoldierList_, card, &RecoveryItem::card);
  if (item == treatSoldierList_.end()) return;
  treatSoldierList_.erase(item);
  Brocast(GLOBAL_EVENT_SEVERMSG::RECOVERY_SOLDIER_REFRESH);
}

void RecoveryManager::Update() {
  // An unknown time counts as 0 and not as over. Marked items are left out, or each call would
  // report them again.
  for (RecoveryItem& item : treatSoldierList_)
    if (!item.isOver && The<TimeUtils>().GetLeftTime(item.treatEndTime).value_or(0) < 0) End(item);
}

int RecoveryManager::GetCount() const {
  return int(std::ranges::count(treatSoldierList_, false, &RecoveryItem::isOver));
}

std::int64_t RecoveryManager::GetLastTreatEndTime() const {
  std::int64_t last = 0;
  for (const RecoveryItem& item : treatSoldierList_) last = std::max(last, item.treatEndTime);
  return last;
}

std::int64_t RecoveryManager::GetTotalCost() const {
  double paidTime = 0;
  for (const RecoveryItem& item : treatSoldierList_) paidTime += PaidTime(item.treatEndTime);
  return Price(paidTime);
}

std::int64_t RecoveryManager::GetCost(std::int64_t treatEndTime) { return Price(PaidTime(treatEndTime)); }

void RecoveryManager::FinishAll(std::function<void()> callback) {
  // Without the server's time GetTotalCost is 0, and the question would name that as the price.
  if (!The<TimeUtils>().IsSet()) return;
  SpendDiamonds(GetTotalCost(), [this, callback = std::move(callback)] {
    // Checked only now, because the last card may have left while the player was thinking.
    if (treatSoldierList_.empty()) return ShowTipsByTextID(TextConfigMapping::NonUnitsInjured);
    Ask<ScTreatAllComplet>(CsTreatAllComplet(), [callback](const ScTreatAllComplet& reply) {
      if (reply.status() == SUCCESS) callback();
    });
  });
}

}  // namespace game
