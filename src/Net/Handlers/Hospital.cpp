#include "Net/Handlers/Hospital.h"

#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/RecoveryManager.h"
#include "UI/UITipManger.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

void Discharge(const BagSoldierInfo& card) {
  The<PlayerCardsData>().UpdateCardData(card);
  The<RecoveryManager>().TreatHandler(card.itemid());
}

}  // namespace

void HandleRecoveryCard(const ScTreatComplet& reply) {
  if (reply.status() == SUCCESS && reply.has_pbbagsoldierlist()) Discharge(reply.pbbagsoldierlist());
}

void RecoveryManagerFinishAllHandler(const ScTreatAllComplet& reply) {
  if (reply.status() != SUCCESS) return ShowServerErrorTips(reply.status());
  for (const BagSoldierInfo& card : reply.pbbagsoldierlist()) Discharge(card);
  The<RecoveryManager>().OnFinishedAll();
}

}  // namespace game
