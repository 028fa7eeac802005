#include "server/Areas.h"
#include "server/Growth.h"
#include "server/Login.h"
#include "server/Requests.h"

namespace server {

namespace {

// Of all cards and generals in armies.
std::int64_t BattlePower(const Player& player) {
  std::int64_t power = 0;
  const auto add = [&](const auto& thing) {
    const auto record = player.Record(thing);
    if (record.teamid() != 0) power += record.fightingforce();
  };
  std::ranges::for_each(player.account.cards, add);
  std::ranges::for_each(player.account.generals, add);
  return power;
}

PlayerDataInfo PlayerData(const Player& player) {
  const Account& account = player.account;
  const auto total = [&](ProtoCurrency type) {
    const auto found = account.currencies.find(type);
    return found == account.currencies.end() ? 0 : found->second;
  };
  PlayerDataInfo data;
  data.set_id(account.id);
  data.set_name(account.name);
  data.set_icon(account.icon);
  data.set_email(account.email);
  data.set_battlepower(BattlePower(player));
  data.set_level(account.level);
  data.set_exp(account.exp);
  data.set_serverid(1);
  data.set_servername("Loopback");
  data.set_gold(total(GOLD));
  data.set_supply(total(SUPPLY));
  data.set_diamond(total(DIAMOND));
  data.set_recyclefragment(total(RECYCLE_FRAGMENT));
  data.set_militaryexploit(total(MILITARY_EXPLOIT));
  data.set_food(total(FOOD));
  data.set_fuel(total(FUEL));
  data.set_arenachallengetimes(total(ARENA_CHALLENGE_TIMES));
  return data;
}

Reply<SCHeartBeat> Beat(Player& player, const CSHeartBeat&) { return HeartBeat(player.world); }

Reply<SCUpdateExp> UpdateExp(Player& player, const CSUpdateExp&) {
  SCUpdateExp reply;
  *reply.mutable_playerexp() = PlayerExp(player.account);
  return reply;
}

void SetUILanguage(Player& player, const CSSetUILanguage& request) {
  player.account.language = request.language();
}

}  // namespace

void TellRole(Player& player) {
  SCLogin login;
  login.set_status(SUCCESS);
  PlayerDataInfo& data = *login.mutable_playerdata();
  data = PlayerData(player);
  data.set_isdayfristlogin(player.IsFirstLoginOfTheDay());
  player.account.lastLogin = player.world.now();
  player.Send(login);
}

void Role(Requests& requests) {
  requests.On(Beat);
  requests.On(UpdateExp);
  requests.On(SetUILanguage);
}

}  // namespace server
