#include "Data/PlayerData/PlayerData.h"

#include <fmt/format.h>
#include <optional>

#include "Data/ConfigData/TextConfigData.h"
#include "Data/PlayerData/PlayerItemTipLogic.h"
#include "Data/TextConfigMapping.h"
#include "Framework/LuaLogUtil.h"
#include "Global/Texts.h"
#include "struct.pb.h"

namespace game {

using namespace protomessage;

namespace {

void TellGain(const char* name, std::int64_t gain) {
  if (gain > 0) The<PlayerItemTipLogic>().ShowDropTips(GetText(name), gain);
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
  attributes_ = {.id = player.id(),
                 .name = player.name(),
                 .email = player.email(),
                 .icon = player.icon(),
                 .towerArmy = player.towerusearmyid(),
                 .level = player.level(),
                 .battlePower = player.battlepower(),
                 .exp = player.exp(),
                 .isFirstLogin = player.isdayfristlogin()};
  currencies_[GOLD] = player.gold();
  currencies_[SUPPLY] = player.supply();
  currencies_[DIAMOND] = player.diamond();
  currencies_[RECYCLE_FRAGMENT] = player.recyclefragment();
  currencies_[MILITARY_EXPLOIT] = player.militaryexploit();
  currencies_[FOOD] = player.food();
  currencies_[FUEL] = player.fuel();
  currencies_[ARENA_CHALLENGE_TIMES] = player.arenachallengetimes();
}

std::string PlayerData::GetName(bool full) const {
  constexpr std::size_t hidden = 5;
  const std::string& name = attributes_.name;
  if (full || name.size() <= hidden) return name;
  std::size_t end = name.size() - hidden;
  const auto isWithinCharacter = [&] { return (name[end] & 0xC0) == 0x80; };
  while (end > 0 && isWithinCharacter()) --end;
  return name.substr(0, end);
}

void PlayerData::UpdateExp(const PlayerExpInfo& now) {
  if (!now.has_exp()) return;
  const bool isLevelKnown = GetLevel() > 0;
  if (isLevelKnown && now.level() > GetLevel()) Brocast(GLOBAL_EVENT_SEVERMSG::PLAYER_LEVEL_UP);
  attributes_.exp = now.exp();
  if (now.has_level()) attributes_.level = now.level();
  if (now.has_maxexp()) maxExp_ = now.maxexp();
  Brocast(GLOBAL_EVENT_SEVERMSG::PLATERATTRIBUTE_EXP_UPDATE);
}

std::int64_t PlayerData::GetCurrency(ProtoCurrency type) const {
  const auto held = currencies_.find(type);
  return held == currencies_.end() ? 0 : held->second;
}

void PlayerData::UpDataWealth(ProtoCurrency type, std::int64_t total) {
  if (type == PLAYER_EXP) return;
  const std::int64_t gain = total - GetCurrency(type);
  currencies_[type] = total;
  if (type == GOLD) TellGain(TextConfigMapping::Gold, gain);
  if (type == DIAMOND) TellGain(TextConfigMapping::Diamond, gain);
}

void PlayerData::SetTicket(std::int64_t total) {
  TellGain(TextConfigMapping::Ticket, total - std::exchange(tickets_, total));
}

std::int64_t PlayerData::GetGameResource(E_GameResourceTypeId type) const {
  if (type == E_GameResourceTypeId::Ticket) return tickets_;
  const auto currency = CurrencyOf(type);
  return currency ? GetCurrency(*currency) : 0;
}

std::string PlayerData::GetGameResourceWithFormatString(E_GameResourceTypeId type) const {
  const std::int64_t amount = GetGameResource(type);
  if (type == E_GameResourceTypeId::Diamond) return std::to_string(amount);
  if (type != E_GameResourceTypeId::Ticket && !CurrencyOf(type))
    LogError(fmt::format("PlayerData:GetGameResourceWithFormatString miss Type:{}", int(type)));
  return FormatResourceNumString(amount);
}

bool PlayerData::HasEnoughResource(E_GameResourceTypeId type, std::int64_t amount) const {
  return amount <= GetGameResource(type);
}

std::string FormatResourceNumString(std::int64_t amount) {
  if (amount < 1000) return std::to_string(amount);
  const bool isMillions = amount >= 1000000;
  std::string number = ToText(double(amount) / (isMillions ? 1000000 : 1000));
  // Five characters, but never less than the whole part.
  const std::size_t point = std::min(number.find('.'), number.size());
  number.resize(std::min(number.size(), point < 4 ? 5 : point));
  return number + GetText(isMillions ? TextConfigMapping::Million : TextConfigMapping::Thousand);
}

}  // namespace game
