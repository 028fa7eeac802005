#include <fmt/format.h>

#include "Data/ConfigData/NotificationData.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Framework/The.h"
#include "GameSystem/ArenaManager.h"
#include "GameSystem/GeneralManager.h"
#include "GameSystem/RecoveryManager.h"
#include "GameSystem/onhookManger.h"
#include "Global/TimeUtils.h"
#include "Global/Whole.h"
#include "host/Device.h"
#include "host/Entry.h"

// While the game is in the background, the phone tells the player that something he waits for is done.
namespace game {

namespace {

// Of the one that takes longest.
double GeneralUpgradeLeft() {
  double longest = 0;
  for (const auto& general : The<PlayerGeneralsData>().GetGeneralList())
    longest = std::max(longest, The<GeneralManager>().GetRemainUpgradeTime(*general).value_or(0));
  return longest;
}

// In seconds from now; 0 when nobody is in treatment or the server's time is unknown.
double TreatmentLeft() {
  const std::int64_t end = The<RecoveryManager>().GetLastTreatEndTime();
  const auto left = end == 0 ? std::nullopt : The<TimeUtils>().GetLeftTime(end);
  return left ? *left + 1 : 0;
}

double ArenaKeysLeft() { return The<ArenaManager>().GetKeyFullTime(); }

struct Notification {
  int id;
  double (*left)();  // seconds until it is due
};

// In the order in which they are scheduled.
constexpr Notification notifications[] = {
    {201, GeneralUpgradeLeft},
    {301, TreatmentLeft},
    {401, ArenaKeysLeft},
};

std::string Minute(double milliseconds) {
  const host::Calendar date = host::LocalCalendar(ToWhole<std::int64_t>(milliseconds));
  return fmt::format("{}-{:02}-{:02}-{:02}-{:02}", date.year, date.month, date.day, date.hour, date.minute);
}

void SendNotification(int id, const Row& row, double seconds) {
  const std::string title = row.Text("title"), content = row.Text("content");
  const double now = The<TimeUtils>().GetCurrentServerTime();
  LogWarning("CurrentTime(server) : " + Minute(now));
  LogWarning(fmt::format("NotificationID : {}, NotificationTime(server) : {} title : {} message : {}", id,
                         Minute(now + seconds * 1000), title, content));
  host::LocalNotificationCS::SendNotification(id, seconds, GetText(title), GetText(content), "#00000000",
                                              "notify_icon_l");
}

// A run that ends soon after another has no notification of its own.
void SetAutoFightNotification() {
  std::multimap<double, std::int64_t> ends;
  for (const OnHookInfo& run : The<onhookManger>().onHookInfo())
    if (run.SecondsLeft() > 0) ends.emplace(run.SecondsLeft(), run.onHookID);
  std::optional<double> last;
  for (const auto& [seconds, run] : ends) {
    const int id = 100 + ToWhole(double(run));
    const Row row = The<NotificationData>().Get(id);
    if (!row || (last && seconds < *last + row.Number("group_interval"))) continue;
    SendNotification(id, row, seconds);
    last = seconds;
  }
}

}  // namespace

void NotificationManager_RegisterNotification() {
  SetAutoFightNotification();
  for (const auto& [id, left] : notifications) {
    const Row row = The<NotificationData>().Get(id);
    const double seconds = left();
    if (row && row.Number("condition_time") < seconds) SendNotification(id, row, seconds);
  }
}

void CancelNotification(int id) { host::LocalNotificationCS::CancelNotification(id); }
void CancelAllNotifications() { host::LocalNotificationCS::CancelAllNotifications(); }

}  // namespace game
