#include "GameSystem/RecoveryManager.h"

#include <algorithm>
#include <cmath>
#include <utility>
#include <vector>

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

namespace {

// In minutes. The last ones of every treatment are free.
double PaidTime(std::int64_t treatEndTime) {
  const double left = The<TimeUtils>().GetLeftTime(treatEndTime).value_or(0) / 60;
  return std::max(0.0, left - getPublicVariable("free_time"));
}

std::int64_t Price(double paidTime) {
  return ToWhole<std::int64_t>(std::ceil(paidTime * getPublicVariable("General_Level_CD_Money")));
}

}  // namespace

std::string TreatmentClock(const CardData& card) {
  const auto left = The<TimeUtils>().GetLeftTime(card.treatEndTime);
  const bool isTreated = card.state == protomessage::SO_TREAT && left && *left >= 0;
  return isTreated ? GF_FormatTimeStyle(*left) : "";
}

void RecoveryManager::ResetData() {
  treatSoldierList_.clear();
  finishAllCallBackList_ = {};
}

void RecoveryManager::AddItem(const std::string& card, std::int64_t treatEndTime) {
  auto item = std::ranges::find(treatSoldierList_, card, &RecoveryItem::card);
  if (item == treatSoldierList_.end()) item = treatSoldierList_.emplace(item, card);
  item->treatEndTime = treatEndTime = InRange(treatEndTime);
  item->timer.End();
  The<TimeUtils>().WhenSet(item->timer.Late([&timer = item->timer, card, treatEndTime] {
    timer.After(*The<TimeUtils>().GetLeftTime(treatEndTime) + 1, [card] {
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
  std::vector<std::string> healed;
  for (const RecoveryItem& item : treatSoldierList_) {
    if (The<TimeUtils>().GetLeftTime(item.treatEndTime).value_or(0) < 0) healed.push_back(item.card);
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
  for (const RecoveryItem& item : treatSoldierList_) paidTime += PaidTime(item.treatEndTime);
  return Price(paidTime);
}

std::int64_t RecoveryManager::GetCost(std::int64_t treatEndTime) { return Price(PaidTime(treatEndTime)); }

void RecoveryManager::FinishAll(std::function<void()> callback) {
  The<TimeUtils>().WhenSet([this, callback = std::move(callback)] {
    SpendDiamonds(GetTotalCost(), [this, callback] {
      if (treatSoldierList_.empty()) return ShowTipsByTextID(TextConfigMapping::NonUnitsInjured);
      The<NetManagerBridge>().Send(protomessage::CsTreatAllComplet());
      finishAllCallBackList_.push(callback);
    });
  });
}

void RecoveryManager::OnFinishAllAnswered(bool isAccepted) {
  if (finishAllCallBackList_.empty()) return;
  const auto callback = std::move(finishAllCallBackList_.front());
  finishAllCallBackList_.pop();
  if (isAccepted) callback();
}

}  // namespace game
