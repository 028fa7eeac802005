/*
 * Keeps letters as MailInfo in the account and pays out their gifts. The message is the only
 * record of a gift: AddMail writes it into the gift list, and TakeGifts reads it back through
 * ItemsOf and CurrenciesOf. An emptied letter stays in the account and has nothing more to give.
 * AddMail sends nothing; TellMails sends the whole list, and Mails registers the two request
 * handlers.
 */
#include "server/Mails.h"

#include "server/Areas.h"
#include "server/Requests.h"
#include "server/Winnings.h"
#include "server/World.h"

namespace server {

void AddMail(Account& account, std::int64_t now, const std::string& title, const std::string& content,
             const std::vector<Item>& gifts) {
  MailInfo& mail = account.mails.emplace_back();
  // The new mail is already counted, so the first gets "m1". This stays unique within the account
  // as long as mails are only added; two accounts can both have an "m1".
  mail.set_mailid("m" + std::to_string(account.mails.size()));
  mail.set_sendername("Headquarters");
  mail.set_title(title);
  mail.set_content(content);
  mail.set_sendtime(now);
  mail.set_hasread(0);
  // Taking the list as mutable makes it present in the message even when there are no gifts.
  MailGiftInfo& list = *mail.mutable_giftlist();
  for (const Item& gift : gifts) {
    if (gift.type == E_ItemType::Gold) {
      list.set_gold(gift.count);
    } else if (gift.type == E_ItemType::Diamond) {
      list.set_diamond(gift.count);
    } else {
      const bool isCard = gift.type == E_ItemType::SoldierCard;
      const bool isPiece = gift.type == E_ItemType::Equip;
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

namespace {

// Null for an unknown id. Otherwise it points to the account's own mail, so what the handlers
// change through it lasts.
MailInfo* Find(Player& player, const std::string& id) {
  const auto mail = std::ranges::find(player.account.mails, id, &MailInfo::mailid);
  return mail == player.account.mails.end() ? nullptr : &*mail;
}

// An entry doesn't say what type it has; the list it stands in does. The caller therefore gives
// the type that belongs to the list.
template <class List>
void AddItems(std::vector<Item>& items, E_ItemType type, const List& list) {
  for (const MailGiftItemInfo& gift : list) {
    items.push_back({.type = type,
                     .id = gift.temid(),
                     .star = gift.star(),
                     .colour = gift.color(),
                     .count = gift.count()});
  }
}

std::vector<Item> ItemsOf(const MailGiftInfo& list) {
  std::vector<Item> items;
  AddItems(items, E_ItemType::GeneralCard, list.herolist());
  AddItems(items, E_ItemType::SoldierCard, list.soldierlist());
  AddItems(items, E_ItemType::Equip, list.equipmentlist());
  AddItems(items, E_ItemType::Material, list.itemlist());
  return items;
}

// Has an entry for each of these currencies, also where the amount is 0.
std::map<ProtoCurrency, std::int64_t> CurrenciesOf(const MailGiftInfo& list) {
  return {{GOLD, list.gold()},
          {SUPPLY, list.supply()},
          {DIAMOND, list.diamond()},
          {MILITARY_EXPLOIT, list.militaryexploit()},
          {WAR_EXPLOIT, list.warexploit()},
          {FOOD, list.food()},
          {FUEL, list.fuel()}};
}

Reply<SCReadMailList> Read(Player& player, const CSReadMailList& request) {
  for (const std::string& id : request.mailid()) {
    // Unknown ids are passed over, and the reply reports success all the same.
    if (MailInfo* mail = Find(player, id)) mail->set_hasread(1);
  }
  SCReadMailList reply;
  reply.set_success(1);
  return reply;
}

// What was taken is gone from the letter.
Reply<SCReceiveReward> TakeGifts(Player& player, const CSReceiveReward& request) {
  std::vector<Item> items;
  std::map<ProtoCurrency, std::int64_t> currencies;
  for (const std::string& id : request.mailid()) {
    MailInfo* mail = Find(player, id);
    if (!mail) continue;
    std::ranges::copy(ItemsOf(mail->giftlist()), std::back_inserter(items));
    // Amounts are summed over all the letters first: 100 and 50 gold from two letters become one
    // Gain of 150.
    for (const auto& [currency, amount] : CurrenciesOf(mail->giftlist())) currencies[currency] += amount;
    // This has to follow both reads above. It is also what keeps an id that stands twice in the
    // request from being paid twice.
    mail->mutable_giftlist()->Clear();
  }
  Win(player, items);
  // Once a letter was found the map holds all its currencies, so Gain is also called with 0. With
  // no known letter the loop does nothing.
  for (const auto& [currency, amount] : currencies) player.Gain(currency, amount);
  return SCReceiveReward();
}

}  // namespace

void TellMails(Player& player) {
  SCLoadMailList mails;
  // Copies the mails into the message; the account keeps its own.
  mails.mutable_maillist()->Assign(player.account.mails.begin(), player.account.mails.end());
  player.Send(mails);
}

void Mails(Requests& requests) {
  requests.On(Read);
  requests.On(TakeGifts);
}

}  // namespace server
