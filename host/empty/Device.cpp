/*
 * Gives the game a device that remembers nothing and a platform on which nobody signs in. Log text
 * goes to the standard error stream; other settings, reports and notifications are dropped, and
 * questions get fixed or empty answers. Login and PayOrderForm answer by callback, through Later.
 */
#include <host/Device.h>
#include <iostream>

#include "Host.h"

namespace host {

void LogUtil::Log(std::string_view text) { std::cerr << text << "\n"; }
// Warnings and errors come out just like plain text, without a mark of their level.
void LogUtil::LogWarning(std::string_view text) { Log(text); }
void LogUtil::LogError(std::string_view text) { Log(text); }

DevicePropertyLevel DeviceLevel() { return {}; }
void SetDevicePropertyLevel(int level) {}
bool isOpenDebug() { return false; }
bool isOpenLog() { return true; }
bool isOpenTestLogin() { return true; }
bool IsEditor() { return false; }
std::string STR_CLIENT_VERSION() { return {}; }
std::string newsContent() { return {}; }
void Quit() {}
// False for every key, also for one that was just set, as SetPreference stores nothing.
bool HasPreference(std::string_view key) { return false; }
std::string GetPreference(std::string_view key) { return {}; }
void SetPreference(std::string_view key, std::string_view value) {}
void SetPreference(std::string_view key, double value) {}

void LocalNotificationCS::SendNotification(int id, double delay, std::string_view title,
                                           std::string_view text, std::string_view colour,
                                           std::string_view icon) {}
void LocalNotificationCS::CancelNotification(int id) {}
void LocalNotificationCS::CancelAllNotifications() {}
// Also false after NotificationStatus(true), since the overload below doesn't keep its argument.
bool LocalNotificationCS::NotificationStatus() { return false; }
void LocalNotificationCS::NotificationStatus(bool muted) {}

void PlatformLogin::Login(std::function<void(bool signedIn)> callback) {
  Later([=] { callback(false); });
}
std::string PlatformLogin::GetUserInfo() { return {}; }
// The callback isn't stored and LoginOut does nothing, so signing out is never reported.
void PlatformLogin::LoginOutCallBack(std::function<void()> callback) {}
void PlatformLogin::LoginOut() {}
void PlatformLogin::PayOrderForm(std::string_view form, std::string_view product, double price,
                                 std::function<void()> onSuccess, std::function<void()> onFailure,
                                 std::function<void()> onCancel) {
  // Just one of the three functions is passed on: every order ends as cancelled, with neither
  // success nor failure, whatever its product and price.
  Later(onCancel);
}
void PlatformLogin::LoginSuccess(std::string_view player, std::string_view name, std::string_view server,
                                 std::string_view serverName, int level, int vipLevel) {}
void PlatformLogin::ShowAnnouncementView() {}
void PlatformLogin::ShowUser() {}
void PlatformLogin::SetSDKLog(bool on) {}

void ClientReport::SetReportUrl(std::string_view address) {}
void ClientReport::PostDeviceInfo(std::string_view device, std::string_view system) {}

void SimpleLoading::DestroySimpleLoading() {}

}  // namespace host
