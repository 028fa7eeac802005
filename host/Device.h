#pragma once

#include <string>
#include <string_view>

namespace host {

namespace LogUtil {
void Log(std::string_view text);
void LogWarning(std::string_view text);
void LogError(std::string_view text);
}  // namespace LogUtil

enum class DevicePropertyLevel { LOW, NORMAL, HIGH };
DevicePropertyLevel DeviceLevel();
void SetDevicePropertyLevel(int level);  // any number is accepted

bool isOpenDebug();
bool isOpenLog();
bool isOpenTestLogin();
bool IsEditor();
std::string STR_CLIENT_VERSION();
std::string newsContent();

void Quit();

// They outlive the game.
bool HasPreference(std::string_view key);
std::string GetPreference(std::string_view key);  // empty when it was never set
void SetPreference(std::string_view key, std::string_view value);

namespace SimpleLoading {
void DestroySimpleLoading();
}

}  // namespace host
