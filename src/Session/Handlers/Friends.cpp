/*
 * Takes in the player's friend lists and the answers to his requests. Adding a friend only reports
 * its status.
 */
#include "GameSystem/PlayerFriendList.h"
#include "Net/GlobalSendMessage.h"
#include "Net/NetManagerBridge.h"
#include "Session/Handlers/Areas.h"
#include "UI/Common/UITipManger.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

void HandSCApplyList(const SCApplyList& lists) { The<PlayerFriendList>().PackServerData(lists); }

void HandSCAddPartner(const SCAddPartner& reply) { ShowServerErrorTips(reply.status()); }

void HandSCAcceptPartner(const SCAcceptPartner& reply) {
  if (reply.status() != SUCCESS) return ShowServerErrorTips(reply.status());
  // The reply's content is not put into PlayerFriendList here; a new message to the server follows
  // instead.
  GlobalSendMessage::SendCSFrendsItem();
}

}  // namespace

void FriendHandlers() {
  RegisterMsgHandle(HandSCApplyList);
  RegisterMsgHandle(HandSCAddPartner);
  RegisterMsgHandle(HandSCAcceptPartner);
}

}  // namespace game
