#pragma once

#include <cstdint>
#include <deque>
#include <queue>
#include <string>

#include "Framework/LuaEventManager.h"

namespace protomessage {
class ChatInfo;
}

namespace game {

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<> CHAT_INFO_UPDATE{"CHAT_INFO_UPDATE"};  // somebody has said something
}

struct ChatRecord {
  std::string PlayerName, Content;
  std::int64_t SendTime;  // milliseconds since 1970
};

// The last lines that others and the player have said, private ones and those of the channels together.
class ChatManager : public OfAccount {
 public:
  static constexpr int publicChannel = 1, broadcastChannel = 4, unusedChannel = 5;
  static constexpr std::size_t MaxChatCount = 16;
  static constexpr double SendRate = 5;  // seconds between two lines of the player

  void AddChat(const protomessage::ChatInfo& line);

  const std::deque<ChatRecord>& ChatAllData() const { return lines_; }  // the oldest first
  bool NeedRemindChat() const { return !lines_.empty(); }

  std::queue<std::string> broadcasts;  // the first runs over the screen

 private:
  std::deque<ChatRecord> lines_;
};

}  // namespace game
