/*
 * Runs the timed upgrades of generals, one level at a time. Begin takes the price and stores the
 * end time in generalUpgrades under the general's id; an entry there means that an upgrade is
 * running and blocks a second one. End, EndNow and TellTimeLeft all finish through Raise, which
 * removes the entry and adds the level.
 */
#include <cmath>

#include "server/Areas.h"
#include "server/Requests.h"
#include "server/Tasks.h"
#include "server/World.h"

namespace server {

namespace {

constexpr std::int64_t aMinute = 60 * 1000;

int HighestLevel(Tables& tables, const BagHeroInfo& general) {
  // With constants of, say, 20 for the first star and 10 for each further one, a general with 3
  // stars can reach 2 * 10 + 20 = 40.
  return game::ToWhole((general.star() - 1) * tables.Constant("Level_MAX_General_starADD") +
                       tables.Constant("Level_MAX_General_star1"));
}

// In diamonds: a third of one for each whole minute that is left.
std::int64_t PriceOfHaste(std::int64_t left) {
  // The division is between whole numbers and drops the started minute: 150,000 ms are 2 minutes,
  // 0.66, so 1 diamond; 10 minutes are 3.3, so 4. Time that has run out counts as 0, and the price
  // is still 1.
  return std::max(1, game::ToWhole(std::ceil(std::max<std::int64_t>(0, left) / aMinute * 0.33)));
}

void Raise(Player& player, BagHeroInfo& general) {
  // This makes the callers' iterator upgrade invalid, so they must read the end time before
  // calling Raise.
  player.account.generalUpgrades.erase(general.generalitemid());
  general.set_level(general.level() + 1);
  Count(player, Deed::UpgradeGeneral);
  player.SendRecord(general);
}

template <class Answer>
Answer Done(Player& player, const BagHeroInfo& general) {
  Answer reply;
  reply.set_status(SUCCESS);
  *reply.mutable_hero() = player.Record(general);
  return reply;
}

// An upgrade takes as many minutes as the general has levels.
Reply<SCHeroUpGradeStart> Begin(Player& player, const CSHeroUpGradeStart& request) {
  Account& account = player.account;
  BagHeroInfo* general = account.General(request.templateid());
  if (!general || account.generalUpgrades.contains(request.templateid())) return CODE_ILLEGAL_DATA;
  if (general->level() >= HighestLevel(player.world.tables, *general)) return CODE_HAS_BEEN_MAX_LEVEL;
  // The row is that of the level being left; a level without a row can't be upgraded, even below
  // the limit for its stars.
  const game::Row price = player.world.tables["General_upgrade_Gold"].Find(general->level());
  if (!price) return CODE_HAS_BEEN_MAX_LEVEL;
  const auto currency = price.Kind<ProtoCurrency>("type");
  // Each row names its own currency, so the error has to be chosen by it too.
  if (!player.Pay(currency, price.Whole<std::int64_t>("resource"))) return Shortage(currency);
  // A general of level 7 is ready after 7 * 60,000 = 420,000 ms.
  account.generalUpgrades[request.templateid()] = player.world.now() + general->level() * aMinute;
  return Done<SCHeroUpGradeStart>(player, *general);
}

Reply<SCHeroUpResult> End(Player& player, const CSHeroUpGrade& request) {
  // The id is a number in this request but text as a key of generalUpgrades, so it is converted
  // before the lookup.
  const std::string id = std::to_string(request.templateid());
  const auto upgrade = player.account.generalUpgrades.find(id);
  if (upgrade == player.account.generalUpgrades.end()) return CODE_ILLEGAL_DATA;
  if (upgrade->second > player.world.now()) return CODE_REFRESH_HERO_UPGRADE_TIME;
  BagHeroInfo& general = *player.account.General(id);
  Raise(player, general);
  return Done<SCHeroUpResult>(player, general);
}

Reply<SCHeroUpResult> EndNow(Player& player, const CSHeroUpGradeOneKey& request) {
  const auto upgrade = player.account.generalUpgrades.find(request.templateid());
  if (upgrade == player.account.generalUpgrades.end()) return CODE_ILLEGAL_DATA;
  if (!player.Pay(DIAMOND, PriceOfHaste(upgrade->second - player.world.now())))
    return CODE_DIAMOND_NOT_ENOUGH;
  BagHeroInfo& general = *player.account.General(request.templateid());
  Raise(player, general);
  return Done<SCHeroUpResult>(player, general);
}

// An upgrade that is over ends here: the game may ask in the second before it would ask for the end.
void TellTimeLeft(Player& player, const CSRefreshLevelUpTime& request) {
  const std::string id = std::to_string(request.templateid());
  BagHeroInfo* general = player.account.General(id);
  if (!general) return;
  const auto upgrade = player.account.generalUpgrades.find(id);
  if (upgrade != player.account.generalUpgrades.end() && upgrade->second <= player.world.now()) {
    // Raise sends the new record itself, so the game gets one record in either branch.
    Raise(player, *general);
  } else {
    player.SendRecord(*general);
  }
}

}  // namespace

Handlers Generals() { return {Begin, End, EndNow, TellTimeLeft}; }

}  // namespace server
