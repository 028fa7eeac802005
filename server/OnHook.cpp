/*
 * Lets an army repeat a stage that the player has a record for, for a chosen number of hours.
 * Begin works out rounds and gold at once, takes the price and stores a Looting; no timer runs,
 * and the time left is computed from the clock whenever it is needed. A run leaves the list
 * through Stop while time is left, or through CollectOne or CollectAll once none is. On each of
 * these ways the army's state goes from ON_HOOK back to OPEN.
 */
#include "server/Areas.h"
#include "server/Armies.h"
#include "server/Requests.h"
#include "server/Winnings.h"
#include "server/World.h"

namespace server {

namespace {

constexpr int anHour = 60 * 60;
constexpr int offeredHours[] = {1, 4, 8, 24};

// Its notice goes by the number. There are no more armies than notices.
int LowestFreeNumber(const std::vector<Looting>& lootings) {
  // Numbers of ended runs are used again: with 1 and 3 taken, the next run gets 2.
  int number = 1;
  while (std::ranges::find(lootings, number, &Looting::id) != lootings.end()) ++number;
  return number;
}

// How often the army can fight the battle of the record. Each time it also rests.
int Rounds(Tables& tables, const StageProgressInfo& record, int seconds) {
  // If the three parts add up to 90 seconds, an hour gives 3600 / 90 = 40 rounds. The lower bound
  // of one second below keeps a sum of 0 from dividing by zero.
  const double round = record.mintime() + record.treattime() + tables.Constant("SINGLE_ON_HOOK_TIME");
  return game::ToWhole(seconds / std::max(round, 1.0));
}

// What a run brings in gold, less what the cards cost. Less than nothing is paid when it begins.
std::int64_t Gold(Tables& tables, const StageProgressInfo& record, int rounds) {
  // With 50 gold a round, a cost of 80 and 10 rounds this is (50 - 80) * 10 = -300: Begin then
  // asks a price of 300 and the run stores 0 gold.
  const double gold = tables.Row("PVE_Stage", record.id()).Number("gold");
  return game::ToWhole<std::int64_t>((gold - record.mincost()) * rounds);
}

// The clock counts milliseconds and the run seconds. The division drops the fraction, so a run of
// 3600 seconds still has 1 left after 3599999 ms. The result goes below 0 once the end has passed.
std::int64_t SecondsLeft(const Player& player, const Looting& looting) {
  return looting.seconds - (player.world.now() - looting.begin) / 1000;
}

// Changes the stored state and tells the game in one step, so that the two don't drift apart.
void SetState(Player& player, int army, ProtoArmyState state) {
  player.account.armies[army].set_state(state);
  SCRefreshArmyState refresh;
  refresh.set_armyindex(army);
  refresh.set_state(state);
  player.Send(refresh);
}

Reply<SCOpenOnHookView> OpenView(Player& player, const CSOpenOnHookView&) {
  SCOpenOnHookView view;
  for (const Looting& looting : player.account.lootings) {
    OnHookInfo& info = *view.add_onhookinfo();
    info.set_onhookid(looting.id);
    info.set_stageid(looting.stage);
    info.set_armyindex(looting.army);
    info.set_onhooktotaltime(looting.seconds);
    // A finished run stays in the list until it is collected. It shows 0 here and not a negative
    // time.
    info.set_onhooksurplustime(std::max<std::int64_t>(0, SecondsLeft(player, looting)));
  }
  return view;
}

Reply<SCGetOnHookMaxCount> GetLimits(Player& player, const CSGetOnHookMaxCount& request) {
  const auto record = player.account.stageRecords.find(request.stageid());
  if (record == player.account.stageRecords.end()) return CODE_PVE_STAGE_WRONG_STAGE_ID;
  // The limit is that of the longest offer, 24 * 3600 = 86400 seconds.
  const int longest = std::ranges::max(offeredHours) * anHour;
  SCGetOnHookMaxCount reply;
  reply.set_code(SUCCESS);
  reply.set_onhookmaxcount(Rounds(player.world.tables, record->second, longest));
  reply.set_supplycost(record->second.mincost());
  return reply;
}

// All checks come before the payment, and the payment before the run is stored, so a refused
// request leaves gold, army and runs as they were.
Reply<SCOnHook> Begin(Player& player, const CSOnHook& request) {
  Account& account = player.account;
  const auto record = account.stageRecords.find(request.stageid());
  if (record == account.stageRecords.end()) return CODE_PVE_STAGE_WRONG_STAGE_ID;
  // One run per stage. A finished run that hasn't been collected still blocks its stage.
  if (std::ranges::find(account.lootings, request.stageid(), &Looting::stage) != account.lootings.end()) {
    return CODE_STAGE_IN_HOOK_STAGE;
  }
  const int army = request.firstarmyid();
  if (const ProtoErrorCode result = CheckReady(account, army); result != SUCCESS) return result;
  if (FightingForce(player, account.armies[army]) < record->second.fightingforce()) {
    return CODE_FIGHTING_FORCE_NOT_ENOUGH;
  }
  // Only the listed hours are accepted, which also keeps the seconds between 3600 and 86400.
  if (std::ranges::find(offeredHours, request.hournum()) == std::end(offeredHours)) return CODE_ILLEGAL_DATA;
  const int seconds = request.hournum() * anHour;
  const int rounds = Rounds(player.world.tables, record->second, seconds);
  if (rounds == 0) return CODE_ILLEGAL_DATA;
  const std::int64_t gold = Gold(player.world.tables, record->second, rounds);
  // The sign decides who pays and when: a loss is paid now, a profit is stored and handed out by
  // Collect. At a price of 0 Gain returns early, so no currency message goes out.
  const std::int64_t price = std::max<std::int64_t>(0, -gold);
  if (!player.Pay(GOLD, price)) return CODE_PVE_STAGE_COST_NOT_ENOUGH;

  // Rounds and gold are fixed here. A better record made during the run doesn't change what it
  // brings.
  account.lootings.push_back({.id = LowestFreeNumber(account.lootings),
                              .stage = request.stageid(),
                              .army = army,
                              .begin = player.world.now(),
                              .seconds = seconds,
                              .rounds = rounds,
                              .gold = std::max<std::int64_t>(0, gold)});
  SetState(player, army, ON_HOOK);
  SCOnHook reply;
  reply.set_code(SUCCESS);
  reply.set_goldnum(price);
  return reply;
}

// Works only while time is left; after that the run has to be collected. The army comes back
// without loot, and the price isn't returned.
Reply<SCStopOnHook> Stop(Player& player, const CSStopOnHook& request) {
  auto& lootings = player.account.lootings;
  const auto looting = std::ranges::find(lootings, request.onhookid(), &Looting::id);
  if (looting == lootings.end() || SecondsLeft(player, *looting) <= 0) return CODE_ILLEGAL_DATA;
  // Has to come before the erase, which makes the iterator invalid.
  SetState(player, looting->army, OPEN);
  lootings.erase(looting);
  SCStopOnHook reply;
  reply.set_code(SUCCESS);
  reply.set_onhookid(request.onhookid());
  return reply;
}

// Takes the loot of a finished run and lets its army come home.
template <class Answer>
void Collect(Player& player, const Looting& looting, Winnings& winnings, Answer& reply) {
  Tables& tables = player.world.tables;
  const game::Row stage = tables.Row("PVE_Stage", looting.stage);
  // These are the drops of one battle. Each count is multiplied by the rounds below: 2 of an item
  // over 40 rounds become 80.
  std::vector<Item> items = DropItems(tables, player.account, stage.Text("hook_dropId"), DropAmount::Most);
  for (Item& item : items) {
    item.count = game::ToWhole<std::int64_t>(double(item.count) * looting.rounds);
    *reply.add_dropiteminfos() = DropInfo(item);
  }
  // Adds to what the reply already holds, because CollectAll passes the same reply for several
  // runs.
  reply.set_goldnum(reply.goldnum() + looting.gold);
  // Joins the items only after the loop, so the gold shows in the reply's gold number and not
  // among its drops.
  items.push_back({.type = E_ItemType::Gold, .count = looting.gold});
  winnings.Add(items, CardsOf(player.account.armies[looting.army]));
  SetState(player, looting.army, OPEN);
}

Reply<SCGetOnHookAward> CollectOne(Player& player, const CSGetOnHookAward& request) {
  auto& lootings = player.account.lootings;
  const auto found = std::ranges::find(lootings, request.onhookid(), &Looting::id);
  if (found == lootings.end() || SecondsLeft(player, *found) > 0) return CODE_ILLEGAL_DATA;
  // A copy, because erasing destroys the stored run and Collect still reads it.
  const Looting looting = *found;
  lootings.erase(found);
  SCGetOnHookAward reply;
  reply.set_code(SUCCESS);
  reply.set_onhookid(looting.id);
  Winnings winnings(player);
  Collect(player, looting, winnings, reply);
  winnings.Tell();
  return reply;
}

Reply<SCGetAllOnHookAward> CollectAll(Player& player, const CSGetAllOnHookAward&) {
  SCGetAllOnHookAward reply;
  reply.set_code(SUCCESS);
  Winnings winnings(player);
  // The predicate does the collecting itself, once for each run, and returns true for those that
  // are to go. Collect must therefore leave the list of runs alone. With nothing finished the
  // reply is still SUCCESS, with no ids.
  std::erase_if(player.account.lootings, [&](const Looting& looting) {
    if (SecondsLeft(player, looting) > 0) return false;
    reply.add_onhookid(looting.id);
    Collect(player, looting, winnings, reply);
    return true;
  });
  // All runs share one Winnings, which is told once at the end, before the reply goes out.
  winnings.Tell();
  return reply;
}

}  // namespace

Handlers OnHook() { return {OpenView, GetLimits, Begin, Stop, CollectOne, CollectAll}; }

}  // namespace server
