/*
 * Answers requests about two rows of sign-in rewards: one for the first seven days of an account,
 * one of thirty steps that starts again each calendar month. Both draw on the same list of gift
 * items. The lists are worked out from the account at each request, and the two handlers that give
 * a reward write it into the account first.
 */
#include <chrono>

#include "server/Areas.h"
#include "server/Requests.h"
#include "server/Winnings.h"
#include "server/World.h"

namespace server {

namespace {

constexpr int daysOfTheWeek = 7, daysOfTheMonth = 30;

std::chrono::year_month MonthOf(std::int64_t time) {
  const std::chrono::year_month_day date{std::chrono::sys_days(std::chrono::days(DayOf(time)))};
  return {date.year(), date.month()};
}

// Every thing that a gift holds is the reward of a day, then it begins again.
Item Reward(Tables& tables, int day) {
  std::vector<Item> items;
  for (const game::Row& gift : tables["Gift"]) {
    std::ranges::copy(GiftItems(tables, gift.Text("id")), std::back_inserter(items));
  }
  // Days count from 1: with 10 items, day 10 gives the last one and day 11 the first again.
  return items.at((day - 1) % items.size());
}

SevenDayInfo DayOfTheFirstWeek(Player& player, int day) {
  const Account& account = player.account;
  const auto taken = account.sevenDays.find(day);
  SevenDayInfo info;
  info.set_templateid(day);
  info.set_state(taken != account.sevenDays.end());
  if (info.state()) info.set_cashingtime(taken->second);
  // The day on which the account began is day 1. Begun on day 100 and asked on day 102, 3 is
  // today.
  info.set_today(DayOf(player.world.now()) - DayOf(account.begin) + 1 == day);
  *info.add_iteminfo() = DropInfo(Reward(player.world.tables, day));
  return info;
}

Reply<SCSevenDayList> SevenDays(Player& player, const CSSevenDayList&) {
  SCSevenDayList week;
  for (int day = 1; day <= daysOfTheWeek; ++day) *week.add_sevenday() = DayOfTheFirstWeek(player, day);
  return week;
}

void StartMonth(Player& player) {
  Account& account = player.account;
  // Has to run before thirtyDays is read. lastThirtyDay stays as it is until the next reward is
  // taken.
  if (MonthOf(player.world.now()) != MonthOf(account.lastThirtyDay)) account.thirtyDays = 0;
}

// One reward a day, in their order, whatever the day of the month.
Reply<SCThirtyDayList> ThirtyDays(Player& player, const CSThirtyDayList&) {
  Account& account = player.account;
  const std::int64_t now = player.world.now();
  StartMonth(player);
  const bool hasTakenToday = DayOf(now) == DayOf(account.lastThirtyDay);
  SCThirtyDayList month;
  for (int day = 1; day <= daysOfTheMonth; ++day) {
    ThirtyDayInfo& info = *month.add_thirtyday();
    const bool isNext = day == account.thirtyDays + 1 && !hasTakenToday;
    // 1 is taken, 0 can be taken now, -1 has to wait. With 4 taken but none today, day 5 gets 0;
    // once it is taken, day 6 stays at -1 until tomorrow.
    info.set_state(day <= account.thirtyDays ? 1 : isNext ? 0 : -1);
    *info.add_iteminfo() = DropInfo(Reward(player.world.tables, day));
  }
  return month;
}

Reply<SCCashingSevenDay> TakeToday(Player& player, const CSCashingSevenDay&) {
  const int today = DayOf(player.world.now()) - DayOf(player.account.begin) + 1;
  if (today > daysOfTheWeek) return CODE_SEVEN_DAY_AWARD_NOT_EXIST;
  if (player.account.sevenDays.contains(today)) return CODE_SEVEN_DAY_AWARD_ALREADY_CASHING;
  // Only today's reward can be taken, so a missed day is lost. The entry has to be there before
  // DayOfTheFirstWeek builds the reply, which shows the day as taken.
  player.account.sevenDays[today] = player.world.now();
  Win(player, {Reward(player.world.tables, today)});
  SCCashingSevenDay reply;
  reply.set_status(SUCCESS);
  *reply.mutable_sevenday() = DayOfTheFirstWeek(player, today);
  return reply;
}

Reply<SCCashingThirtyDay> TakeNext(Player& player, const CSCashingThirtyDay&) {
  Account& account = player.account;
  StartMonth(player);
  const std::int64_t now = player.world.now();
  // StartMonth has to come before this, or 30 rewards of an earlier month would still block the
  // new one.
  if (DayOf(now) == DayOf(account.lastThirtyDay) || account.thirtyDays == daysOfTheMonth) {
    return CODE_THIRTY_DAY_AWARD_ALREADY_CASHING;
  }
  account.lastThirtyDay = now;
  Win(player, {Reward(player.world.tables, ++account.thirtyDays)});
  return SUCCESS;
}

}  // namespace

void TellSignIn(Player& player) {
  player.Send(SevenDays(player, {}).message);
  player.Send(ThirtyDays(player, {}).message);
}

Handlers SignIn() { return {SevenDays, TakeToday, ThirtyDays, TakeNext}; }

}  // namespace server
