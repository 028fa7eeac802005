/*
 * Takes in the server's answers about healed soldiers, one card or a whole list. Both ways end in
 * Discharge, which stores the card's new data, then tells RecoveryManager the item id and last
 * shows the tip that the update returned.
 */
#include "Data/PlayerData/PlayerCardsData.h"
#include "GameSystem/RecoveryManager.h"
#include "Net/NetManagerBridge.h"
#include "Session/Handlers/Areas.h"
#include "Session/Handlers/ShowDropTips.h"
#include "UI/Common/UITipManger.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

void Discharge(const BagSoldierInfo& card) {
  const DropTip tip = The<PlayerCardsData>().UpdateCardData(card);
  The<RecoveryManager>().TreatHandler(card.itemid());
  ShowDropTips(tip);
}

// A reply that isn't a success, or that brings no card, changes nothing here and shows no tip.
void HandleRecoveryCard(const ScTreatComplet& reply) {
  if (reply.status() == SUCCESS && reply.has_pbbagsoldierlist()) Discharge(reply.pbbagsoldierlist());
}

void RecoveryManagerFinishAllHandler(const ScTreatAllComplet& reply) {
  if (reply.status() != SUCCESS) return ShowServerErrorTips(reply.status());
  for (const BagSoldierInfo& card : reply.pbbagsoldierlist()) Discharge(card);
}

}  // namespace

void HospitalHandlers() {
  RegisterMsgHandle(HandleRecoveryCard);
  RegisterMsgHandle(RecoveryManagerFinishAllHandler);
}

}  // namespace game
