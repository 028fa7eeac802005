/*
 * Passes the server's mail and chat messages on to MailManager and ChatManager. LetterHandlers
 * binds each handler to the message type that it takes, so a handler's parameter decides what
 * reaches it.
 */
#include "Framework/LuaLogUtil.h"
#include "GameSystem/ChatManager.h"
#include "GameSystem/MailManager.h"
#include "Net/NetManagerBridge.h"
#include "Session/Handlers/Areas.h"
#include "Windows/Letters/UI_Broadcast.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

void HandLoadMailList(const SCLoadMailList& message) {
  // Sorting comes after parsing, as it works on the mails that the parsing has just stored.
  The<MailManager>().PaseServerData(message);
  The<MailManager>().SortDesc();
}

void HandReadMailList(const SCReadMailList& reply) {
  if (reply.success() == 1) Log("已阅读");
}

void HandDeleteMailList(const SCDeleteMailList& message) {
  // Only the ids that the server reports as deleted go, so a mail that it kept stays in the list.
  The<MailManager>().DeleteMails({message.successmailid().begin(), message.successmailid().end()});
}

void HandSCNewMailNotice(const SCNewMailNotice& message) {
  for (const MailInfo& info : message.maillist()) The<MailManager>().AddMailItem(MailItem(info));
}

void HandSCNoticePersonalChat(const SCNoticePersonalChat& message) {
  The<ChatManager>().AddChat(message.chatinfo());
}

void HandSCNoticeChannelChat(const SCNoticeChannelChat& message) {
  // A broadcast goes to its own window and never into the chat; what comes on the unused channel
  // is dropped.
  if (message.channel() == ChatManager::broadcastChannel)
    return setBroadcastWindowInfo(message.chatinfo().content());
  if (message.channel() != ChatManager::unusedChannel) The<ChatManager>().AddChat(message.chatinfo());
}

}  // namespace

void LetterHandlers() {
  RegisterMsgHandle(HandLoadMailList);
  RegisterMsgHandle(HandReadMailList);
  RegisterMsgHandle(HandDeleteMailList);
  RegisterMsgHandle(HandSCNewMailNotice);
  RegisterMsgHandle(HandSCNoticePersonalChat);
  RegisterMsgHandle(HandSCNoticeChannelChat);
}

}  // namespace game
