#include "Framework/LuaLogUtil.h"
#include "GameSystem/ChatManager.h"
#include "GameSystem/MailManager.h"
#include "GameSystem/PlayerFriendList.h"
#include "Net/GlobalSendMessage.h"
#include "Net/NetManagerBridge.h"
#include "Session/Handlers/Areas.h"
#include "UI/Common/UITipManger.h"
#include "Windows/Letters/UI_Broadcast.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

void HandLoadMailList(const SCLoadMailList& message) {
  The<MailManager>().PaseServerData(message);
  The<MailManager>().SortDesc();
}

void HandReadMailList(const SCReadMailList& reply) {
  if (reply.success() == 1) Log("已阅读");
}

void HandDeleteMailList(const SCDeleteMailList& message) {
  The<MailManager>().DeleteMails({message.successmailid().begin(), message.successmailid().end()});
}

void HandSCNewMailNotice(const SCNewMailNotice& message) {
  for (const MailInfo& info : message.maillist()) The<MailManager>().AddMailItem(MailItem(info));
}

void HandSCNoticePersonalChat(const SCNoticePersonalChat& message) {
  The<ChatManager>().AddChat(message.chatinfo());
}

void HandSCNoticeChannelChat(const SCNoticeChannelChat& message) {
  if (message.channel() == ChatManager::broadcastChannel)
    return setBroadcastWindowInfo(message.chatinfo().content());
  if (message.channel() != ChatManager::unusedChannel) The<ChatManager>().AddChat(message.chatinfo());
}

void HandSCApplyList(const SCApplyList& lists) { The<PlayerFriendList>().PackServerData(lists); }

void HandSCAddPartner(const SCAddPartner& reply) { ShowServerErrorTips(reply.status()); }

void HandSCAcceptPartner(const SCAcceptPartner& reply) {
  if (reply.status() != SUCCESS) return ShowServerErrorTips(reply.status());
  GlobalSendMessage::SendCSFrendsItem();
}

}  // namespace

void LetterHandlers() {
  RegisterMsgHandle(HandLoadMailList);
  RegisterMsgHandle(HandReadMailList);
  RegisterMsgHandle(HandDeleteMailList);
  RegisterMsgHandle(HandSCNewMailNotice);
  RegisterMsgHandle(HandSCNoticePersonalChat);
  RegisterMsgHandle(HandSCNoticeChannelChat);
  RegisterMsgHandle(HandSCApplyList);
  RegisterMsgHandle(HandSCAddPartner);
  RegisterMsgHandle(HandSCAcceptPartner);
}

}  // namespace game
