/*
 * Works out when upgrades, treatment, arena keys and farming runs are due and hands those moments
 * to the device as local notifications. GetNotices starts from ofLastAccount and adds the current
 * ones, each with a due time on the clock of host::RealTime. Registering turns that time back into
 * seconds from now and drops what has passed. Texts and thresholds come from the NotificationData
 * row of the same id.
 */
#include "GameSystem/NotificationManager.h"

#include <fmt/format.h>

#include "Data/ConfigData/NotificationData.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "GameSystem/ArenaManager.h"
#include "GameSystem/GeneralManager.h"
#include "GameSystem/RecoveryManager.h"
#include "GameSystem/onhookManger.h"
#include "Global/TimeUtils.h"
#include "Global/Whole.h"
#include "host/Clock.h"
#include "host/Device.h"
#include "host/Entry.h"

namespace game {

namespace {

// Of the one that takes longest.
double GeneralUpgradeLeft() {
  double longest = 0;
  // A general without a remaining time counts as 0 and never wins over one in training.
  for (const auto& general : The<PlayerGeneralsData>().GetGeneralList())
    longest = std::max(longest, The<GeneralManager>().GetRemainUpgradeTime(*general).value_or(0));
  return longest;
}

// In seconds from now; 0 when nobody is in treatment or the server's time is unknown.
double TreatmentLeft() {
  const std::int64_t end = The<RecoveryManager>().GetLastTreatEndTime();
  const auto left = end == 0 ? std::nullopt : The<TimeUtils>().GetLeftTime(end);
  // One second is added, so the notification comes just after the end, not before it.
  return left ? *left + 1 : 0;
}

double ArenaKeysLeft() { return The<ArenaManager>().GetKeyFullTime(); }

struct Kind {
  int id;
  // Called anew for each GetNotices, so the table holds no times itself.
  double (*left)();  // seconds until it is due
};

constexpr Kind kinds[] = {
    {201, GeneralUpgradeLeft},
    {301, TreatmentLeft},
    {401, ArenaKeysLeft},
};

std::string Minute(double milliseconds) {
  const host::Calendar date = host::LocalCalendar(ToWhole<std::int64_t>(milliseconds));
  return fmt::format("{}-{:02}-{:02}-{:02}-{:02}", date.year, date.month, date.day, date.hour, date.minute);
}

void SendNotification(int id, double seconds) {
  const Row row = The<NotificationData>().Get(id);
  const std::string title = row.Text("title"), content = row.Text("content");
  const double now = The<TimeUtils>().GetCurrentServerTime();
  LogWarning("CurrentTime(server) : " + Minute(now));
  // Server time is in milliseconds, the delay in seconds, hence the factor 1000.
  LogWarning(fmt::format("NotificationID : {}, NotificationTime(server) : {} title : {} message : {}", id,
                         Minute(now + seconds * 1000), title, content));
  // The row holds text ids, which GetText turns into what the player reads; the log above shows
  // the ids.
  host::LocalNotificationCS::SendNotification(id, seconds, GetText(title), GetText(content), "#00000000",
                                              "notify_icon_l");
}

// A run that ends soon after another has no notification of its own.
void AddAutoFights(std::vector<NotificationManager::Notice>& notices) {
  // Sorted by time left, which the grouping below needs; runs that end together are all kept.
  std::multimap<double, std::int64_t> ends;
  for (const OnHookInfo& run : The<onhookManger>().onHookInfo())
    if (run.SecondsLeft() > 0) ends.emplace(run.SecondsLeft(), run.onHookID);
  std::optional<double> last;
  for (const auto& [seconds, run] : ends) {
    // Run 3 uses the row with id 103.
    const int id = 100 + ToWhole(double(run));
    const Row row = The<NotificationData>().Get(id);
    // The gap is measured from the last run that was kept, not from a skipped one. With an
    // interval of 600, runs ending at 100, 500 and 800 seconds leave 100 and 800: 500 is below
    // 700, 800 is not.
    if (!row || (last && seconds < *last + row.Number("group_interval"))) continue;
    // Stored as a moment, not as a delay, so it stays right however much later it is registered.
    notices.push_back({id, host::RealTime() + seconds});
    last = seconds;
  }
}

}  // namespace

std::vector<NotificationManager::Notice> NotificationManager::GetNotices() const {
  std::vector<Notice> notices = ofLastAccount;
  AddAutoFights(notices);
  for (const auto& [id, left] : kinds) {
    const Row row = The<NotificationData>().Get(id);
    const double seconds = left();
    // The time left must exceed the row's condition_time: with 300, an upgrade of 300 seconds gets
    // none, one of 301 does.
    if (row && row.Number("condition_time") < seconds) notices.push_back({id, host::RealTime() + seconds});
  }
  return notices;
}

void NotificationManager_RegisterNotification() {
  for (const auto& [id, due] : The<NotificationManager>().GetNotices()) {
    const double seconds = due - host::RealTime();
    // Entries whose moment has passed, such as old ones from ofLastAccount, are left out.
    if (seconds > 0) SendNotification(id, seconds);
  }
}

void CancelNotification(int id) { host::LocalNotificationCS::CancelNotification(id); }
void CancelAllNotifications() { host::LocalNotificationCS::CancelAllNotifications(); }

}  // namespace game
