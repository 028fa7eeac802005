/*
 * Turns the server's letters into MailItems and keeps beside them the ids of those whose gold or
 * diamonds are unclaimed. The two lists belong together: adding a letter may fill both, deleting
 * clears both, claiming touches the ids alone. Adding, deleting and marking as read broadcast
 * MAIL_CHANGE_NOTICE; claiming and sorting do not, so a caller that needs a redraw sees to it.
 */
#include "GameSystem/MailManager.h"

#include <algorithm>
#include <tuple>

#include "Data/IconManager.h"
#include "Framework/Find.h"
#include "Global/Whole.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;
using GLOBAL_EVENT_SEVERMSG::MAIL_CHANGE_NOTICE;

namespace {

std::vector<MailGift> GiftsOf(const MailGiftInfo& list) {
  using enum E_ItemType;
  // The field name picks the icon, so amounts that share a type can still look different.
  const std::tuple<const char*, E_ItemType, std::int64_t> amounts[] = {
      {"gold", Gold, list.gold()},
      {"supply", Supply, list.supply()},
      {"diamond", Diamond, list.diamond()},
      {"militaryExploit", Exploit, list.militaryexploit()},
      {"warExploit", Exploit, list.warexploit()},
      {"food", Exploit, list.food()},
      {"fuel", Exploit, list.fuel()},
      {"gift", Gift, list.gift()}};

  std::vector<MailGift> gifts;
  const auto add = [&](E_ItemType type, std::string id, int star, std::int64_t count, IconPair icon) {
    gifts.push_back({{.type = type, .id = std::move(id), .star = star, .count = count}, std::move(icon)});
  };
  // Amounts of 0 yield no gift. Plain amounts have no template, hence the id "-1".
  for (const auto& [field, type, amount] : amounts)
    if (amount > 0) add(type, "-1", 1, amount, IconManager::GetNormalIcon(field));
  // Each card is a gift of its own with a count of 1; two equal heroes make two gifts.
  for (const auto& item : list.herolist()) {
    const std::string id = std::to_string(item.temid());
    add(GeneralCard, id, item.star(), 1, IconManager::GetHeroIcon(id));
  }
  for (const auto& item : list.soldierlist()) {
    const std::string id = std::to_string(item.temid());
    add(SoldierCard, id, item.star(), 1, IconManager::GetSoldierIcon(id, item.star()));
  }
  for (const auto& item : list.equipmentlist())
    add(Equip, std::to_string(item.temid()), item.star(), 1, IconManager::GetEquipmentIcon());
  for (const auto& item : list.itemlist())
    add(Gift, "-1", item.star(), item.count(), IconManager::GetGiftItemIcon());
  return gifts;
}

bool IsMailContainRewards(const MailItem& mail) {
  // A letter that brings only cards, supplies or items stays out of the reward list.
  return std::ranges::any_of(mail.gifts, [](const MailGift& gift) {
    return gift.goods.type == E_ItemType::Gold || gift.goods.type == E_ItemType::Diamond;
  });
}

}  // namespace

MailItem::MailItem(const MailInfo& info)
    : mailId(info.mailid()),
      senderName(info.sendername()),
      title(info.title()),
      content(info.content()),
      hasread(info.hasread() == 1),
      sendTime(InRange(info.sendtime())),
      gifts(GiftsOf(info.giftlist())) {}

void MailManager::PaseServerData(const SCLoadMailList& message) {
  *this = {};
  for (const MailInfo& info : message.maillist()) AddMailItem(MailItem(info));
}

void MailManager::AddMailItem(MailItem mail) {
  // A letter held already is dropped before its reward is looked at, so a claimed one does not
  // count again when it is sent twice.
  if (FindIn(mails_, mail.mailId, &MailItem::mailId)) return;
  // Reads the letter, so it comes before the move below.
  if (IsMailContainRewards(mail)) rewards_.push_back(mail.mailId);
  mails_.insert(mails_.begin(), std::move(mail));
  Brocast(MAIL_CHANGE_NOTICE);
}

void MailManager::DeleteMails(const std::vector<std::string>& ids) {
  for (const std::string& id : ids) {
    std::erase_if(mails_, [&](const MailItem& mail) { return mail.mailId == id; });
    // A deleted letter must not stay behind in the reward list.
    ClaimMail(id);
  }
  Brocast(MAIL_CHANGE_NOTICE);
}

void MailManager::UpdataReadMail(const std::vector<std::string>& ids) {
  for (MailItem& mail : mails_)
    if (Contains(ids, mail.mailId)) mail.hasread = true;
  Brocast(MAIL_CHANGE_NOTICE);
}

void MailManager::ClaimMail(const std::string& id) { std::erase(rewards_, id); }

void MailManager::SortDesc() {
  // False sorts before true, and the negated time puts later letters first: unread ones from 5 and
  // 9 and a read one from 20 end up as 9, 5, 20. Equal ones keep their order.
  std::ranges::stable_sort(mails_, {},
                           [](const MailItem& mail) { return std::pair(mail.hasread, -mail.sendTime); });
}

// Counted afresh on each call, so there is no counter to keep in step with the letters.
int MailManager::GetNoReadCount() const { return int(std::ranges::count(mails_, false, &MailItem::hasread)); }

}  // namespace game
