#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace host {

// User info, session keys, passwords and the bodies of messages belong in no log.
namespace LogUtil {
void Log(std::string_view text);
void LogWarning(std::string_view text);
void LogError(std::string_view text);
}  // namespace LogUtil

enum class DevicePropertyLevel { LOW, NORMAL, HIGH };
DevicePropertyLevel DeviceLevel();
void SetDevicePropertyLevel(int level);  // any number is accepted

bool isOpenDebug();      // battles have buttons to win and to show numbers
bool isOpenLog();        // else only errors are logged
bool isOpenTestLogin();  // players can also log in without the platform
bool IsEditor();
std::string STR_CLIENT_VERSION();
std::string newsContent();  // {"announcement": [{"title": "", "content": ""}]}, or empty

void Quit();

// They outlive the game.
bool HasPreference(std::string_view key);
std::string GetPreference(std::string_view key);  // empty when it was never set
void SetPreference(std::string_view key, std::string_view value);
void SetPreference(std::string_view key, double value);

// What the phone tells the player while the game is not in front.
namespace LocalNotificationCS {
// The delay is in seconds. A later one with the same id replaces it.
void SendNotification(int id, double delay, std::string_view title, std::string_view text,
                      std::string_view colour, std::string_view icon);
void CancelNotification(int id);
void CancelAllNotifications();
// True: the player wants none, and gets none. A new device begins with false.
bool NotificationStatus();
void NotificationStatus(bool muted);
}  // namespace LocalNotificationCS

// The phone's own accounts and shop.
namespace PlatformLogin {
void Login(std::function<void(bool signedIn)> callback);
std::string GetUserInfo();  // JSON with uid, playid, gameToken and email
// Runs after LoginOut and when the player logs out of the platform.
void LoginOutCallBack(std::function<void()> callback);
void LoginOut();
// One of the three is called.
void PayOrderForm(std::string_view form, std::string_view product, double price,
                  std::function<void()> onSuccess, std::function<void()> onFailure,
                  std::function<void()> onCancel);
void LoginSuccess(std::string_view player, std::string_view name, std::string_view server,
                  std::string_view serverName, int level, int vipLevel);
void ShowAnnouncementView();
void ShowUser();
void SetSDKLog(bool on);
}  // namespace PlatformLogin

namespace ClientReport {
void SetReportUrl(std::string_view address);
void PostDeviceInfo(std::string_view device, std::string_view system);
}  // namespace ClientReport

namespace SimpleLoading {
void DestroySimpleLoading();
}

}  // namespace host
