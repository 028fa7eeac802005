/*
 * Answers the game's requests about the arena, from the list of opponents to the purchase of keys.
 * BeginFight takes a key and stores both sides in the attacker's account; EndFight accepts a
 * result that fits this pair, changes the points of both players and files a report in the world,
 * which ShowReport finds again through the player's logs. Keys come back with time, but they are
 * counted when RefillKeys runs, so BeginFight calls it before it takes one.
 */
#include <fmt/chrono.h>

#include "server/Areas.h"
#include "server/Requests.h"
#include "server/World.h"

namespace server {

namespace {

std::string TimeText(std::int64_t time) {
  return fmt::format("{:%Y-%m-%d %H:%M:%S}", fmt::gmtime(time / 1000));
}

// The first season whose end is still to come, 0 after the last one.
int Season(World& world) {
  const std::string now = TimeText(world.now());
  for (const game::Row& season : world.tables["tournament"]) {
    // The texts compare like times because their fields have a fixed width and go from the year
    // down: "2026-02-01 00:00:00" is greater than "2026-01-31 23:59:59". So end_time must have
    // this form and is taken as UTC, and the rows must be in order of time.
    if (season.Text("end_time") > now) return season.Whole("id");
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
    // A slot whose card is no longer in the bag is left out, as is a missing general above, so the
    // result can be smaller than the stored army.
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
  // Equal points share a rank: 950, 950 and 900 give ranks 1, 1 and 3.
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
  if (account.arenaSeason != 0) member.set_tournamentid(account.arenaSeason);
  return member;
}

constexpr int pointsForVictory = 25, pointsForDefeat = -20;
constexpr std::size_t mostLogs = 50;
constexpr std::size_t longestReplay = 1 << 20;  // bytes; it goes out with both armies around it

// Missing keys come back one after the other.
void RefillKeys(Player& player) {
  Account& account = player.account;
  Tables& tables = player.world.tables;
  const std::int64_t now = player.world.now();
  // At least 1 ms, since the time gone by is divided by it.
  const int period = std::max(1, game::ToWhole(tables.Constant("Arena_time_CD") * 60 * 1000));
  // Bought keys can exceed Fight_Count. Then nothing is missing, and the surplus isn't taken away.
  const std::int64_t missing = std::max<std::int64_t>(
      0, game::ToWhole(tables.Constant("Fight_Count")) - account.currencies[ARENA_CHALLENGE_TIMES]);
  const std::int64_t since = std::min(account.arenaKeysSince, now);  // the clock may have been set back
  const std::int64_t back = std::min(missing, (now - since) / period);
  // Part of a period counts towards the next key: with a period of 10 minutes, 3 keys missing and
  // 25 minutes gone, 2 come back and the start moves on by 20 minutes, which leaves 5. When
  // nothing is missing any more the start becomes now, so that time spent with full keys earns
  // nothing later.
  account.arenaKeysSince = back == missing ? now : since + back * period;
  player.Gain(ARENA_CHALLENGE_TIMES, back);
}

// Needs a general and at least one card; herolist is present if ArmyOf found the general.
bool CanFight(Player& player) {
  const ArenaArmyInfo army = ArmyOf(player);
  return army.has_herolist() && army.soldierlist_size() > 0;
}

// The nearest in points first.
std::vector<Player*> Opponents(Player& player) {
  std::vector<Player*> opponents;
  for (Player& other : player.world.players) {
    // Compares addresses, so player must be the element of world.players itself and not a copy.
    // The result points into that container too.
    if (&other != &player && CanFight(other)) opponents.push_back(&other);
  }
  // With 900 points of one's own, an opponent with 880 comes before one with 950. Equal distances
  // keep the order of world.players.
  std::ranges::stable_sort(opponents, {}, [&](const Player* other) {
    return std::abs(other->account.arenaPoints - player.account.arenaPoints);
  });
  return opponents;
}

Reply<SCEnterArena> EnterArena(Player& player, const CSEnterArena&) {
  RefillKeys(player);
  SCEnterArena reply;
  for (Player* opponent : Opponents(player)) *reply.add_challenges() = Member(*opponent);
  *reply.mutable_oneself() = Member(player);
  return reply;
}

Reply<SCArenaMemberDetail> ShowMember(Player& player, const CSArenaMemberDetail& request) {
  Player* member = player.world.FindPlayer(request.playerid());
  SCArenaMemberDetail reply;
  reply.set_status(member ? SUCCESS : CODE_PARTNER_NAME_NOT_FIND);
  reply.set_currtournamentid(Season(player.world));
  if (member) *reply.mutable_member() = Member(*member);
  return reply;
}

Reply<SCArenaOneVersusOne> BeginFight(Player& player, const CSArenaOneVersusOne&) {
  if (Season(player.world) == 0) return CODE_TOURNAMENT_ALREADY_OVER;
  if (!CanFight(player)) return CODE_ARENA_CHALLENG_ATTACK_NULL;
  const std::vector<Player*> opponents = Opponents(player);
  if (opponents.empty()) return CODE_ARENA_CHALLENG_DEFENCE_NULL;
  // The checks above come first, so a fight they refuse costs no key. The refill must come before
  // Pay: with full keys it sets the start to now, while an old start would bring the spent key
  // back at the next refill.
  RefillKeys(player);
  if (!player.Pay(ARENA_CHALLENGE_TIMES, 1)) return CODE_ARENA_CHALLENG_TIMES_NOT_ENOUGH;
  Account& account = player.account;
  // Set before the call of Member, which copies the season into the attacker's record.
  account.arenaSeason = Season(player.world);
  account.attacker = Member(player);
  account.defender = Member(*opponents.front());
  SCArenaOneVersusOne reply;
  reply.set_status(SUCCESS);
  *reply.mutable_defender() = account.defender;
  return reply;
}

// Changes the points of one side and lists the fight there.
void Settle(Player& player, bool hasWon, ArenaLogInfo log) {
  Account& account = player.account;
  log.set_oldintegral(account.arenaPoints);
  // Points stop at 0: a defeat at 10 gives 0, not -10, and the log then shows a loss of 10.
  account.arenaPoints =
      std::max<std::int64_t>(0, account.arenaPoints + (hasWon ? pointsForVictory : pointsForDefeat));
  account.mostArenaPoints = std::max(account.mostArenaPoints, account.arenaPoints);
  account.arenaWins += hasWon;
  log.set_newintegral(account.arenaPoints);
  account.arenaLogs.push_back(std::move(log));
  if (account.arenaLogs.size() > mostLogs) account.arenaLogs.erase(account.arenaLogs.begin());
}

Reply<SCArenaChallengeResult> EndFight(Player& player, const CSArenaChallengeResult& result) {
  World& world = player.world;
  SCArenaChallengeResult reply;
  reply.set_oldintegral(player.account.arenaPoints);
  Player* defender = world.FindPlayer(result.playerid());
  // A result that doesn't fit the stored opponent changes nothing, and the reply carries equal old
  // and new points.
  if (defender && player.account.defender.playerid() == result.playerid()) {
    SCArenaReportView& report = world.arenaReports.emplace_back();
    // A longer replay is left out, but its report is still filed with both armies.
    if (result.backdata().ByteSizeLong() <= longestReplay) *report.mutable_backdata() = result.backdata();
    // Swapping with the new, empty report also clears the pair in the account, so the same result
    // sent again no longer fits and isn't counted twice.
    report.mutable_attacker()->Swap(&player.account.attacker);
    report.mutable_defender()->Swap(&player.account.defender);

    ArenaLogInfo log;
    log.set_attackerid(player.account.id);
    log.set_attackername(player.account.name);
    log.set_defenderid(defender->account.id);
    log.set_defendername(defender->account.name);
    log.set_createtime(TimeText(world.now()));
    // This is the size after the addition, so the first report is "1" and lies at index 0.
    // ShowReport subtracts 1 again, which means that reports must not be removed or reordered.
    log.set_reportid(std::to_string(world.arenaReports.size()));
    Settle(player, result.result() == 1, log);
    Settle(*defender, result.result() != 1, log);
    reply.set_defendername(defender->account.name);
  }
  reply.set_newintegral(player.account.arenaPoints);
  return reply;
}

Reply<SCArenaReportView> ShowReport(Player& player, const CSArenaReportView& request) {
  const auto& logs = player.account.arenaLogs;
  const auto log = std::ranges::find(logs, request.reportid(), &ArenaLogInfo::reportid);
  // The number must be in the player's own logs. Once Settle has dropped a log as the oldest of
  // more than mostLogs, he gets an empty report for it.
  if (log == logs.end()) return SCArenaReportView();
  return player.world.arenaReports[game::ToWhole(log->reportid()) - 1];
}

Reply<SCArenaBuyChallengeTimes> BuyKeys(Player& player, const CSArenaBuyChallengeTimes&) {
  Tables& tables = player.world.tables;
  // Paid before the keys are added, so a refused payment leaves their number as it was.
  if (!player.Pay(DIAMOND, game::ToWhole(tables.Constant("buy_key_price")))) return CODE_DIAMOND_NOT_ENOUGH;
  player.Gain(ARENA_CHALLENGE_TIMES, game::ToWhole(tables.Constant("buy_key_count")));
  SCArenaBuyChallengeTimes reply;
  reply.set_status(SUCCESS);
  *reply.mutable_oneself() = Member(player);
  return reply;
}

}  // namespace

void TellArena(Player& player) {
  RefillKeys(player);
  SCArenaMemberDetail detail;
  detail.set_status(SUCCESS);
  detail.set_currtournamentid(Season(player.world));
  *detail.mutable_member() = Member(player);
  player.Send(detail);
}

Handlers Arena() { return {EnterArena, ShowMember, BeginFight, EndFight, ShowReport, BuyKeys}; }

}  // namespace server
