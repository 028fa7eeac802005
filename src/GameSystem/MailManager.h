#pragma once

#include <string>
#include <vector>

#include "Data/ConfigData/Goods.h"
#include "Data/Table.h"
#include "Framework/LuaEventManager.h"

namespace protomessage {
class MailInfo;
class SCLoadMailList;
}  // namespace protomessage

namespace game {

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<> MAIL_CHANGE_NOTICE{"MAIL_CHANGE_NOTICE"};
}

struct MailGift {
  Goods goods;
  IconPair icon;  // none for equipment
};

struct MailItem {
  explicit MailItem(const protomessage::MailInfo& info);

  std::string mailId, senderName, title, content;
  bool hasread;
  std::int64_t sendTime;  // milliseconds since 1970
  std::vector<MailGift> gifts;
};

// The player's letters. The server sends them unasked.
class MailManager : public OfAccount {
 public:
  void PaseServerData(const protomessage::SCLoadMailList& message);  // in place of all others
  void AddMailItem(MailItem mail);                                   // unless it is held
  void DeleteMails(const std::vector<std::string>& ids);
  void UpdataReadMail(const std::vector<std::string>& ids);
  void ClaimMail(const std::string& id);  // its reward counts no longer
  void SortDesc();                        // unread ones first, then the newest

  const std::vector<MailItem>& GetMailList() const { return mails_; }
  // Held letters with gold or diamonds that nobody has claimed.
  const std::vector<std::string>& GetRewardList() const { return rewards_; }
  int GetNoReadCount() const;
  bool HasNewMail() const { return GetNoReadCount() > 0; }

 private:
  std::vector<MailItem> mails_;
  std::vector<std::string> rewards_;
};

}  // namespace game
