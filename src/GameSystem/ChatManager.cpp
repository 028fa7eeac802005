/*
 * Adds a line and tells the chat and the reminders of it.
 */
#include "GameSystem/ChatManager.h"

#include "GameSystem/RemindChecker.h"
#include "message.pb.h"

namespace game {

void ChatManager::AddChat(const protomessage::ChatInfo& line) {
  // Dropping first keeps the list at MaxChatCount lines.
  if (lines_.size() == MaxChatCount) lines_.pop_front();
  lines_.push_back({line.partnerlist().name(), line.content(), line.sendtime()});
  Brocast(GLOBAL_EVENT_SEVERMSG::CHAT_INFO_UPDATE);
  Brocast(GLOBAL_EVENT_SEVERMSG::REMIND_GENERATE, E_REMIND_TYPE::Chat);
}

}  // namespace game
