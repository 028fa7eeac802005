/*
 * Plays the phone's part for notifications, sign-in, logout and payment. The answers come from the
 * one shared Platform, which can be set up beforehand, and callbacks are handed to Answer instead
 * of being called on the spot. What the game asks for is mostly just written to the journal.
 */
#include "host/headless/Platform.h"

#include "host/Device.h"
#include "host/headless/Headless.h"
#include "host/headless/Journal.h"
#include "host/headless/Loads.h"
#include "host/headless/Steps.h"

namespace host {

namespace headless {

namespace {
// Kept outside Platform, so that ForgetPlatform can drop the game's callback and leave the phone's
// settings and notifications alone.
std::function<void()> onLogout;
}

Platform& platform() {
  static Platform platform;
  return platform;
}

// The callback isn't moved away, so it stays registered for later logouts. Without one nothing
// happens.
void LogOutOfPlatform() {
  if (onLogout) Answer(onLogout);
}

void ForgetPlatform() { onLogout = nullptr; }

}  // namespace headless

using headless::Journal;
using headless::platform;

namespace LocalNotificationCS {

void SendNotification(int id, double delay, std::string_view title, std::string_view text,
                      std::string_view colour, std::string_view icon) {
  Journal(__func__, id, delay, title, text, colour, icon);
  // A second notification with the same id replaces the first. The texts are copied, since the
  // views needn't outlive the call.
  platform().notifications.insert_or_assign(
      id, headless::Platform::Notification{delay, std::string(title), std::string(text)});
}
void CancelNotification(int id) {
  Journal(__func__, id);
  platform().notifications.erase(id);
}
void CancelAllNotifications() {
  Journal(__func__);
  platform().notifications.clear();
}
// True means that notifications are muted, not that they are on.
bool NotificationStatus() { return platform().notificationsMuted; }
void NotificationStatus(bool muted) { platform().notificationsMuted = muted; }

}  // namespace LocalNotificationCS

namespace PlatformLogin {

void Login(std::function<void(bool)> callback) {
  // signsIn is read when the answer runs, so a change made before then still counts.
  headless::Answer([callback = std::move(callback)] { callback(platform().signsIn); });
}
std::string GetUserInfo() { return platform().userInfo; }
void LoginOutCallBack(std::function<void()> callback) { headless::onLogout = std::move(callback); }
void LoginOut() { headless::LogOutOfPlatform(); }

void PayOrderForm(std::string_view, std::string_view product, double price, std::function<void()> onSuccess,
                  std::function<void()> onFailure, std::function<void()> onCancel) {
  Journal(__func__, product, price);
  // One of the three callbacks is answered, chosen by the payment setting; the other two are
  // dropped.
  switch (platform().payment) {
    case headless::Platform::Payment::Succeeds: return headless::Answer(std::move(onSuccess));
    case headless::Platform::Payment::Fails: return headless::Answer(std::move(onFailure));
    case headless::Platform::Payment::IsCancelled: return headless::Answer(std::move(onCancel));
  }
}

void LoginSuccess(std::string_view player, std::string_view name, std::string_view server,
                  std::string_view serverName, int level, int vipLevel) {
  Journal(__func__, player, name, server, serverName, level, vipLevel);
}
void ShowAnnouncementView() { Journal(__func__); }
void ShowUser() { Journal(__func__); }
void SetSDKLog(bool on) { Journal(__func__, on); }

}  // namespace PlatformLogin

void ClientReport::SetReportUrl(std::string_view address) { Journal(__func__, address); }
void ClientReport::PostDeviceInfo(std::string_view device, std::string_view system) {
  Journal(__func__, device, system);
}

}  // namespace host
