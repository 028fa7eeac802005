/*
 * Answers requests about the player himself and, in TellRole, reports a login. PlayerData gathers
 * the full picture from the account, and both the login and the refresh after CreateRole send it.
 * The account keeps the bare name; the mark is added only on the way out, so names can be compared
 * directly.
 */
#include "server/Areas.h"
#include "server/Growth.h"
#include "server/Login.h"
#include "server/Requests.h"

namespace server {

namespace {

// Ends the name here and nowhere else. The main window leaves the last five bytes out.
constexpr auto nameMark = "#0001";

PlayerDataInfo PlayerData(Player& player) {
  Account& account = player.account;
  PlayerDataInfo data;
  data.set_id(account.id);
  // "Major 1" goes out as "Major 1#0001". An empty name is left unset, since a mark alone would
  // look like a name.
  if (!account.name.empty()) data.set_name(account.name + nameMark);
  data.set_icon(account.icon);
  data.set_email(account.email);
  data.set_battlepower(player.BattlePower());
  data.set_level(account.level);
  data.set_exp(account.exp);
  data.set_serverid(1);
  data.set_servername("Loopback");
  data.set_gold(account.currencies[GOLD]);
  data.set_supply(account.currencies[SUPPLY]);
  data.set_diamond(account.currencies[DIAMOND]);
  data.set_recyclefragment(account.currencies[RECYCLE_FRAGMENT]);
  data.set_militaryexploit(account.currencies[MILITARY_EXPLOIT]);
  data.set_food(account.currencies[FOOD]);
  data.set_fuel(account.currencies[FUEL]);
  data.set_arenachallengetimes(account.currencies[ARENA_CHALLENGE_TIMES]);
  return data;
}

Reply<SCHeartBeat> Beat(Player& player, const CSHeartBeat&) { return HeartBeat(player.world); }

Reply<SCUpdateExp> UpdateExp(Player& player, const CSUpdateExp&) {
  SCUpdateExp reply;
  *reply.mutable_playerexp() = PlayerExp(player.account);
  return reply;
}

// Returns nothing, so the game gets no reply to it.
void SetUILanguage(Player& player, const CSSetUILanguage& request) {
  player.account.language = request.language();
}

constexpr std::size_t longestRoleName = 30;  // bytes

Reply<SCRandomName> ProposeName(Player& player, const CSRandomName&) {
  constexpr const char* ranks[] = {"Captain", "Major", "Colonel", "General"};
  // The counter belongs to the world, so players don't get the same proposal. At 1 it gives "Major
  // 1", at 3 "General 3" and at 4 "Captain 4", as 4 % 4 is 0.
  const int number = ++player.world.proposedNames;
  SCRandomName reply;
  reply.set_rolename(ranks[number % std::size(ranks)] + std::string(" ") + std::to_string(number));
  return reply;
}

Reply<SCCreateRole> CreateRole(Player& player, const CSCreateRole& request) {
  const std::string& name = request.rolename();
  const bool isPortrait = request.templateid() == 1 || request.templateid() == 2;
  // The letters are taken as unsigned: with a signed char, the bytes of UTF-8 letters beyond ASCII
  // would be negative and pass for controls.
  const bool hasControls = std::ranges::any_of(name, [](unsigned char letter) { return letter < ' '; });
  // The length is in bytes, so 30 allows only ten letters of three bytes each. A wrong portrait is
  // refused with the same code as a wrong name.
  if (name.empty() || name.size() > longestRoleName || hasControls || !isPortrait)
    return CODE_ROLE_NAME_UNLAWFULNESS;
  if (std::ranges::any_of(player.world.players, [&](const Player& other) {
        // The player's own entry is skipped, so asking again for the name one already has
        // succeeds.
        return &other != &player && other.account.name == name;
      })) {
    return CODE_ROLE_NAME_EXISTS;
  }
  player.account.name = name;
  player.account.icon = request.templateid();
  // The refresh is sent here and thus arrives before the reply, which goes out when the handler
  // has returned.
  SCRefreshPlayer refresh;
  *refresh.mutable_playerdata() = PlayerData(player);
  player.Send(refresh);
  return SUCCESS;
}

}  // namespace

void TellRole(Player& player) {
  SCLogin login;
  login.set_status(SUCCESS);
  PlayerDataInfo& data = *login.mutable_playerdata();
  data = PlayerData(player);
  // Has to be read before the next line sets lastLogin to now, or no login would count as the
  // day's first.
  data.set_isdayfristlogin(player.IsFirstLoginOfTheDay());
  player.account.lastLogin = player.world.now();
  player.Send(login);
}

Handlers Role() { return {Beat, UpdateExp, SetUILanguage, ProposeName, CreateRole}; }

}  // namespace server
