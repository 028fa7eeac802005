#include "server/Mails.h"

#include "server/Areas.h"
#include "server/Requests.h"
#include "server/World.h"

namespace server {

void AddMail(Account& account, std::int64_t now, const std::string& title, const std::string& content,
             const std::vector<Item>& gifts) {
  MailInfo& mail = account.mails.emplace_back();
  mail.set_mailid("m" + std::to_string(account.mails.size()));
  mail.set_sendername("Headquarters");
  mail.set_title(title);
  mail.set_content(content);
  mail.set_sendtime(now);
  mail.set_hasread(0);
  MailGiftInfo& list = *mail.mutable_giftlist();
  for (const Item& gift : gifts) {
    if (gift.type == ItemType::Gold) {
      list.set_gold(gift.count);
    } else if (gift.type == ItemType::Diamond) {
      list.set_diamond(gift.count);
    } else {
      const bool isCard = gift.type == ItemType::SoldierCard;
      const bool isPiece = gift.type == ItemType::Equipment;
      MailGiftItemInfo& item = *(isCard    ? list.add_soldierlist()
                                 : isPiece ? list.add_equipmentlist()
                                           : list.add_itemlist());
      item.set_temid(gift.id);
      item.set_star(gift.star);
      item.set_color(gift.colour);
      item.set_count(gift.count);
    }
  }
}

void TellMails(Player& player) {
  SCLoadMailList mails;
  mails.mutable_maillist()->Assign(player.account.mails.begin(), player.account.mails.end());
  player.Send(mails);
}

}  // namespace server
