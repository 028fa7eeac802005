#include <chrono>

#include "server/Areas.h"
#include "server/Items.h"
#include "server/Requests.h"
#include "server/World.h"

namespace server {

namespace {

constexpr int kWeek = 7, kMonth = 30;

std::chrono::year_month MonthOf(std::int64_t time) {
  const std::chrono::year_month_day date{std::chrono::sys_days(std::chrono::days(DayOf(time)))};
  return {date.year(), date.month()};
}

// Every thing that a gift holds is the reward of a day, then it begins again.
DropItemInfo Reward(Tables& tables, int day) {
  std::vector<Item> items;
  for (const game::Row& gift : tables["Gift"]) {
    std::ranges::copy(GiftItems(tables, gift.Text("id")), std::back_inserter(items));
  }
  return DropInfo(items[(day - 1) % items.size()]);
}

SevenDayInfo DayOfTheFirstWeek(Player& player, int day) {
  const Account& account = player.account;
  const auto taken = account.sevenDays.find(day);
  SevenDayInfo info;
  info.set_templateid(day);
  info.set_state(taken != account.sevenDays.end());
  if (info.state()) info.set_cashingtime(taken->second);
  info.set_today(DayOf(player.world.now()) - DayOf(account.begin) + 1 == day);
  *info.add_iteminfo() = Reward(player.world.tables, day);
  return info;
}

Reply<SCSevenDayList> SevenDays(Player& player, const CSSevenDayList&) {
  SCSevenDayList week;
  for (int day = 1; day <= kWeek; ++day) *week.add_sevenday() = DayOfTheFirstWeek(player, day);
  return week;
}

// One reward a day, in their order, whatever the day of the month.
Reply<SCThirtyDayList> ThirtyDays(Player& player, const CSThirtyDayList&) {
  Account& account = player.account;
  const std::int64_t now = player.world.now();
  if (MonthOf(now) != MonthOf(account.lastThirtyDay)) account.thirtyDays = 0;
  const bool hasTakenToday = DayOf(now) == DayOf(account.lastThirtyDay);
  SCThirtyDayList month;
  for (int day = 1; day <= kMonth; ++day) {
    ThirtyDayInfo& info = *month.add_thirtyday();
    const bool isNext = day == account.thirtyDays + 1 && !hasTakenToday;
    info.set_state(day <= account.thirtyDays ? 1 : isNext ? 0 : -1);
    *info.add_iteminfo() = Reward(player.world.tables, day);
  }
  return month;
}

}  // namespace

void TellSignIn(Player& player) {
  player.Send(SevenDays(player, {}).message);
  player.Send(ThirtyDays(player, {}).message);
}

void SignIn(Requests& requests) {
  requests.On(SevenDays);
  requests.On(ThirtyDays);
}

}  // namespace server
