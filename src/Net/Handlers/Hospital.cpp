/*
 * Brings cards whose treatment has ended back into the player's data. Both replies, for one card
 * and for all, go through Discharge for each card.
 */
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerItemTipLogic.h"
#include "Data/PlayerData/RecoveryManager.h"
#include "Net/Handlers/Areas.h"
#include "Net/NetManagerBridge.h"
#include "UI/Common/UITipManger.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

// The tip comes from the card update but is shown last, when the card store and RecoveryManager
// have both been told.
void Discharge(const BagSoldierInfo& card) {
  const DropTip tip = The<PlayerCardsData>().UpdateCardData(card);
  The<RecoveryManager>().TreatHandler(card.itemid());
  The<PlayerItemTipLogic>().ShowDropTips(tip);
}

void HandleRecoveryCard(const ScTreatComplet& reply) {
  if (reply.status() == SUCCESS && reply.has_pbbagsoldierlist()) Discharge(reply.pbbagsoldierlist());
}

// A refusal changes no card. On success OnFinishedAll runs once after the last card, also when the
// list is empty.
void RecoveryManagerFinishAllHandler(const ScTreatAllComplet& reply) {
  if (reply.status() != SUCCESS) return ShowServerErrorTips(reply.status());
  for (const BagSoldierInfo& card : reply.pbbagsoldierlist()) Discharge(card);
  The<RecoveryManager>().OnFinishedAll();
}

}  // namespace

void HospitalHandlers() {
  RegisterMsgHandle(HandleRecoveryCard);
  RegisterMsgHandle(RecoveryManagerFinishAllHandler);
}

}  // namespace game
