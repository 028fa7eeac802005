#include <fmt/chrono.h>

#include "server/Areas.h"
#include "server/Requests.h"
#include "server/World.h"

namespace server {

namespace {

// The first season whose end is still to come.
int Season(World& world) {
  const std::string now = fmt::format("{:%Y-%m-%d %H:%M:%S}", fmt::gmtime(world.now() / 1000));
  for (const game::Row& season : world.tables["tournament"]) {
    if (season.Text("end_time") > now) return season.Number("id");
  }
  return 0;
}

ArenaArmyInfo ArmyOf(Player& player) {
  Account& account = player.account;
  const CommonArmyInfo& army = account.modeArmies[BATTLE_ARENA_TYPE];
  ArenaArmyInfo info;
  if (const BagHeroInfo* general = account.General(army.heroid()))
    *info.mutable_herolist() = player.Record(*general);
  for (const ArmySoldierInfo& slot : army.soldierids()) {
    if (const BagSoldierInfo* card = account.Card(slot.soldierid()))
      *info.add_soldierlist() = player.Record(*card);
  }
  return info;
}

// The army that attacks defends too.
ArenaMemberInfo Member(Player& player) {
  const Account& account = player.account;
  ArenaMemberInfo member;
  member.set_playerid(account.id);
  member.set_playername(account.name);
  member.set_playericon(account.icon);
  member.set_rank(1 + std::ranges::count_if(player.world.players, [&](const Player& other) {
                    return other.account.arenaPoints > account.arenaPoints;
                  }));
  *member.mutable_attackarmy() = *member.mutable_defensearmy() = ArmyOf(player);
  member.mutable_techidlist()->Add(account.techs.begin(), account.techs.end());
  member.set_integral(account.arenaPoints);
  member.set_maxintegral(account.mostArenaPoints);
  member.set_wintimes(account.arenaWins);
  member.set_lastresettime(account.arenaKeysSince);
  member.mutable_loginfos()->Assign(account.arenaLogs.begin(), account.arenaLogs.end());
  member.set_tournamentid(Season(player.world));
  return member;
}

}  // namespace

void TellArena(Player& player) {
  SCArenaMemberDetail detail;
  detail.set_status(SUCCESS);
  detail.set_currtournamentid(Season(player.world));
  *detail.mutable_member() = Member(player);
  player.Send(detail);
}

}  // namespace server
