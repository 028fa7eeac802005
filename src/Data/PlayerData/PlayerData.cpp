/*
 * Holds what the server last said of the player: attributes, currencies by type and, apart from
 * them, tickets. prasePlayerAttribute replaces the attributes as a whole, while UpdateExp,
 * UpDataWealth and SetTicket change single values and compare them with the held ones to find
 * level-ups and gains. Questions by resource type go through GetGameResource, which picks tickets
 * or a currency. UpDataWealth and SetTicket raise no event, so their caller has to use
 * BrocastCurrencyChange afterwards.
 */
#include "Data/PlayerData/PlayerData.h"

#include <fmt/format.h>
#include <optional>

#include "Data/ConfigData/TextConfigData.h"
#include "Data/TextConfigMapping.h"
#include "Framework/LuaLogUtil.h"
#include "Global/Texts.h"
#include "Global/Whole.h"
#include "struct.pb.h"

namespace game {

using namespace protomessage;

namespace {

// Spending or an unchanged total gives an empty tip.
DropTip TipOf(const char* name, std::int64_t gain) {
  return gain > 0 ? DropTip{GetText(name), gain} : DropTip();
}

// None for tickets, which the server counts apart, and for what can't be spent.
std::optional<ProtoCurrency> CurrencyOf(E_GameResourceTypeId type) {
  switch (type) {
    case E_GameResourceTypeId::Gold: return GOLD;
    case E_GameResourceTypeId::Supply: return SUPPLY;
    case E_GameResourceTypeId::Diamond: return DIAMOND;
    case E_GameResourceTypeId::Military: return MILITARY_EXPLOIT;
    case E_GameResourceTypeId::Food: return FOOD;
    case E_GameResourceTypeId::Fuel: return FUEL;
    default: return {};
  }
}

}  // namespace

void PlayerData::prasePlayerAttribute(const PlayerDataInfo& player) {
  // Assigns the whole struct, so nothing of the earlier attributes survives. maxExp_ and tickets_
  // are outside it and stay as they are.
  attributes_ = {.id = player.id(),
                 .name = player.name(),
                 .email = player.email(),
                 .icon = player.icon(),
                 .towerArmy = player.towerusearmyid(),
                 .level = InRange(player.level()),
                 .battlePower = InRange(player.battlepower()),
                 .exp = InRange(player.exp()),
                 .isFirstLogin = player.isdayfristlogin()};
  // Set without tips. These totals are what UpDataWealth later measures its gains against.
  currencies_[GOLD] = InRange(player.gold());
  currencies_[SUPPLY] = InRange(player.supply());
  currencies_[DIAMOND] = InRange(player.diamond());
  currencies_[RECYCLE_FRAGMENT] = InRange(player.recyclefragment());
  currencies_[MILITARY_EXPLOIT] = InRange(player.militaryexploit());
  currencies_[FOOD] = InRange(player.food());
  currencies_[FUEL] = InRange(player.fuel());
  currencies_[ARENA_CHALLENGE_TIMES] = InRange(player.arenachallengetimes());
}

std::string PlayerData::GetName(bool full) const {
  constexpr std::size_t hidden = 5;
  const std::string& name = attributes_.name;
  if (full || name.size() <= hidden) return name;
  std::size_t end = name.size() - hidden;
  // In UTF-8 the bytes after the first of a character look like 10xxxxxx. Stepping back over them
  // keeps the cut from splitting a character: a name of four 3-byte characters has 12 bytes, end
  // starts at 7, inside the third character, and moves to 6, which leaves two whole ones.
  const auto isWithinCharacter = [&] { return (name[end] & 0xC0) == 0x80; };
  while (end > 0 && isWithinCharacter()) --end;
  return name.substr(0, end);
}

void PlayerData::UpdateExp(const PlayerExpInfo& now) {
  if (!now.has_exp()) return;
  // Level 0 means that the attributes have not come yet, so the first level learned does not pass
  // for a level-up.
  const bool isLevelKnown = GetLevel() > 0;
  // Has to come before the new level is stored below, since listeners may count on GetLevel giving
  // the old one.
  if (isLevelKnown && now.level() > GetLevel()) Brocast(GLOBAL_EVENT_SEVERMSG::PLAYER_LEVEL_UP);
  attributes_.exp = InRange(now.exp());
  // Level and maximum are optional in the message; what is absent keeps its held value.
  if (now.has_level()) attributes_.level = InRange(now.level());
  if (now.has_maxexp()) maxExp_ = InRange(now.maxexp());
  Brocast(GLOBAL_EVENT_SEVERMSG::PLATERATTRIBUTE_EXP_UPDATE);
}

std::int64_t PlayerData::GetCurrency(ProtoCurrency type) const {
  const auto held = currencies_.find(type);
  // Uses find because this method is const and must not add an entry; a currency never received
  // counts as 0.
  return held == currencies_.end() ? 0 : held->second;
}

DropTip PlayerData::UpDataWealth(ProtoCurrency type, std::int64_t total) {
  // Experience is kept in attributes_ and changes through UpdateExp, so it gets no entry among the
  // currencies.
  if (type == PLAYER_EXP) return {};
  total = InRange(total);
  // Stores the new total and takes the old one out in one step: 100 held and 150 now make a gain
  // of 50. A type without an entry starts from 0, so its first total is all gain.
  const std::int64_t gain = total - std::exchange(currencies_[type], total);
  if (type == GOLD) return TipOf(TextConfigMapping::Gold, gain);
  if (type == DIAMOND) return TipOf(TextConfigMapping::Diamond, gain);
  return {};
}

DropTip PlayerData::SetTicket(std::int64_t total) {
  total = InRange(total);
  // Before the first count there is nothing to compare with, so the new total stands in for the
  // old one and the gain is 0.
  const std::int64_t before = std::exchange(tickets_, total).value_or(total);
  return TipOf(TextConfigMapping::Ticket, total - before);
}

std::int64_t PlayerData::GetGameResource(E_GameResourceTypeId type) const {
  if (type == E_GameResourceTypeId::Ticket) return GetTicket();
  const auto currency = CurrencyOf(type);
  return currency ? GetCurrency(*currency) : 0;
}

std::string PlayerData::GetGameResourceWithFormatString(E_GameResourceTypeId type) const {
  const std::int64_t amount = GetGameResource(type);
  if (type == E_GameResourceTypeId::Diamond) return std::to_string(amount);
  // Tickets have no currency of their own in CurrencyOf and need this exception. Any other type
  // without one is logged and shown as 0.
  if (type != E_GameResourceTypeId::Ticket && !CurrencyOf(type))
    LogError(fmt::format("PlayerData:GetGameResourceWithFormatString miss Type:{}", int(type)));
  return FormatResourceNumString(amount);
}

bool PlayerData::HasEnoughResource(E_GameResourceTypeId type, std::int64_t amount) const {
  return amount <= GetGameResource(type);
}

void BrocastCurrencyChange() {
  Brocast(GLOBAL_EVENT_SEVERMSG::PLATERATTRIBUTE_CURRENCYDATE_CHANGE);
  Brocast(GLOBAL_EVENT_SEVERMSG::PLATERATTRIBUTE_CURRENCY_CHANGE);
}

std::string FormatResourceNumString(std::int64_t amount) {
  if (amount < 1000) return std::to_string(amount);
  const bool isMillions = amount >= 1000000;
  std::string number = ToText(double(amount) / (isMillions ? 1000000 : 1000));
  // Five characters, but never less than the whole part.
  const std::size_t point = std::min(number.find('.'), number.size());
  // Cuts digits off and does not round: 12.345 becomes 12.34 and 123.456 becomes 123.4. With four
  // or more digits before the point just the whole part stays, so 1234.56 becomes 1234 and no
  // number ends in a bare point.
  number.resize(std::min(number.size(), point < 4 ? 5 : point));
  return number + GetText(isMillions ? TextConfigMapping::Million : TextConfigMapping::Thousand);
}

}  // namespace game
