/*
 * Builds a first account from an id and an email, and fills the game's player data message from an
 * account.
 */
#include "server/Account.h"

namespace server {

using namespace protomessage;

namespace {

constexpr int kFirstGuideStep = 100001;

}  // namespace

Account NewAccount(const std::string& id, const std::string& email) {
  Account account;
  account.id = id;
  account.email = email;
  // An email like "new1" gives a beginner: no name, level 1, no currencies, and the guide at its
  // first step. With another email guideStep stays 0, so there is no guide, and the player starts
  // at level 5 with the email as his name.
  if (email.starts_with("new")) {
    account.guideStep = kFirstGuideStep;
    return account;
  }
  account.name = email;
  account.level = 5;
  account.currencies = {{GOLD, 1000}, {ARENA_CHALLENGE_TIMES, 5}};
  return account;
}

PlayerDataInfo PlayerData(const Account& account) {
  // Uses find because operator[] would insert and can't be called on a const account; a currency
  // without an entry counts as 0.
  const auto total = [&](ProtoCurrency type) {
    const auto found = account.currencies.find(type);
    return found == account.currencies.end() ? 0 : found->second;
  };
  PlayerDataInfo data;
  data.set_id(account.id);
  data.set_name(account.name);
  data.set_icon(account.icon);
  data.set_email(account.email);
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

}  // namespace server
