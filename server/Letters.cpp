/*
 * Keeps the letters of an account and carries the chat. AddLetter stores a letter twice over: as
 * the message that the player is shown and as the Items that TakeGifts pays out. It sends nothing
 * itself; TellLetters sends the whole list. Letters returns the four request handlers, which pass
 * over unknown ids and unfit lines and still give their plain reply.
 */
#include "server/Letters.h"

#include "server/Areas.h"
#include "server/Requests.h"
#include "server/Texts.h"
#include "server/Winnings.h"
#include "server/World.h"

namespace server {

namespace {

// Sums currencies into one total each, while other gifts get an entry of their own: Gold 100 and
// Gold 50 become gold 150, but two Equip gifts stay two entries.
MailGiftInfo ListOf(const std::vector<Item>& gifts) {
  MailGiftInfo list;
  const auto add = [](auto& items, const Item& gift) {
    MailGiftItemInfo& item = *items.Add();
    item.set_temid(gift.id);
    item.set_star(gift.star);
    item.set_color(gift.colour);
    // The shown count is an int, so a larger one is capped here. The payout uses the letter's own
    // gifts and keeps the full count.
    item.set_count(int(std::min<std::int64_t>(gift.count, game::wholeLimit<int>)));
  };
  for (const Item& gift : gifts) {
    switch (gift.type) {
      case E_ItemType::Gold: list.set_gold(list.gold() + gift.count); break;
      case E_ItemType::Diamond: list.set_diamond(list.diamond() + gift.count); break;
      case E_ItemType::Supply: list.set_supply(list.supply() + gift.count); break;
      case E_ItemType::Exploit: list.set_militaryexploit(list.militaryexploit() + gift.count); break;
      case E_ItemType::GeneralCard: add(*list.mutable_herolist(), gift); break;
      case E_ItemType::SoldierCard: add(*list.mutable_soldierlist(), gift); break;
      case E_ItemType::Equip: add(*list.mutable_equipmentlist(), gift); break;
      default: add(*list.mutable_itemlist(), gift);
    }
  }
  return list;
}

// Gives the end of the letters for an unknown id, so callers have to compare before they use the
// result.
auto Find(Player& player, const std::string& id) {
  return std::ranges::find(player.account.letters, id,
                           [](const Letter& letter) { return letter.info.mailid(); });
}

Reply<SCReadMailList> Read(Player& player, const CSReadMailList& request) {
  for (const std::string& id : request.mailid()) {
    const auto letter = Find(player, id);
    if (letter != player.account.letters.end()) letter->info.set_hasread(1);
  }
  SCReadMailList reply;
  reply.set_success(1);
  return reply;
}

// A letter goes with its gifts; one without any stays.
Reply<SCReceiveReward> TakeGifts(Player& player, const CSReceiveReward& request) {
  std::vector<Item> gifts;
  SCDeleteMailList deleted;
  for (const std::string& id : request.mailid()) {
    const auto letter = Find(player, id);
    // An id that stands twice in the request is paid once, because the first pass has erased its
    // letter.
    if (letter == player.account.letters.end() || letter->gifts.empty()) continue;
    // The gifts are copied out first, since they go away with the letter when it is erased.
    std::ranges::copy(letter->gifts, std::back_inserter(gifts));
    deleted.add_successmailid(id);
    player.account.letters.erase(letter);
  }
  Win(player, gifts);
  // Names just the letters that were erased, and isn't sent when there were none.
  if (deleted.successmailid_size() > 0) player.Send(deleted);
  return SCReceiveReward();
}

ChatInfo LineOf(const Player& player, const std::string& text) {
  ChatInfo line;
  line.set_content(text);
  line.set_sendtime(player.world.now());
  line.mutable_partnerlist()->set_icon(player.account.icon);
  line.mutable_partnerlist()->set_name(player.account.name);
  return line;
}

Reply<SCSendChannelChat> Say(Player& player, const CSSendChannelChat& request) {
  // Such a line gets the usual reply, but nobody is sent a notice.
  if (request.content().empty() || IsLonger(request.content(), longestLine)) return SCSendChannelChat();
  SCNoticeChannelChat notice;
  notice.set_channel(1);
  notice.set_fromplayerid(player.account.id);
  *notice.mutable_chatinfo() = LineOf(player, request.content());
  // The speaker isn't left out here and so gets the line back by the same notice as the others.
  for (Player& listener : player.world.players) {
    if (listener.session.HasBegun()) listener.Send(notice);
  }
  return SCSendChannelChat();
}

// Both of them see the line.
Reply<SCSendPersonalChat> Whisper(Player& player, const CSSendPersonalChat& request) {
  Player* listener = player.world.FindPlayer(request.toplayerid());
  // The null test has to stay in front: an unknown player id gives no listener, and the code below
  // uses the pointer.
  if (!listener || request.content().empty() || IsLonger(request.content(), longestLine))
    return SCSendPersonalChat();
  SCNoticePersonalChat notice;
  notice.set_fromplayerid(player.account.id);
  *notice.mutable_chatinfo() = LineOf(player, request.content());
  player.Send(notice);
  // Without the first test, someone who whispers to himself would get the line twice. A listener
  // whose session hasn't begun misses it, as it isn't kept for later.
  if (listener != &player && listener->session.HasBegun()) listener->Send(notice);
  return SCSendPersonalChat();
}

}  // namespace

void AddLetter(World& world, Account& account, const std::string& title, const std::string& content,
               std::vector<Item> gifts) {
  MailInfo info;
  // The counter belongs to the world and only goes up here, so an id is unique across accounts and
  // isn't used again after its letter is erased.
  info.set_mailid("m" + std::to_string(++world.lastLetter));
  info.set_sendername("Headquarters");
  info.set_title(title);
  info.set_content(content);
  info.set_sendtime(world.now());
  info.set_hasread(0);
  // This has to come before the push_back below, which moves the gifts away.
  if (!gifts.empty()) *info.mutable_giftlist() = ListOf(gifts);
  account.letters.push_back({std::move(info), std::move(gifts)});
}

void TellLetters(Player& player) {
  SCLoadMailList mails;
  for (const Letter& letter : player.account.letters) *mails.add_maillist() = letter.info;
  player.Send(mails);
}

Handlers Letters() { return {Read, TakeGifts, Say, Whisper}; }

}  // namespace server
