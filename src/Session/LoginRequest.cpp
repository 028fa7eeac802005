/*
 * Builds the form fields for the login server and reads its JSON answer. Nothing here touches the
 * network: LoginRoad sends the fields and passes back the text. Whatever can't be used comes back
 * as an empty optional.
 */
#include "Session/LoginRequest.h"

#include <charconv>
#include <nlohmann/json.hpp>

#include "Framework/LuaLogUtil.h"
#include "Framework/The.h"
#include "Global/JsonTexts.h"
#include "Global/Settings.h"
#include "Global/Texts.h"

namespace game {

namespace {

// 0 unless it can be one.
int ReadPort(const std::string& text) {
  // The whole text must be a number from 1 to 65535. "8081" gives 8081; "80a" stops before its end
  // and "70000" is out of range, so both give 0.
  int port = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), port);
  const bool isPort = error == std::errc() && end == text.data() + text.size() && port >= 1 && port <= 65535;
  return isPort ? port : 0;
}

}  // namespace

host::HttpMessager::Fields LoginFields(const std::string& account) {
  return {{"channelId", "0"}, {"userIdentity", account}, {"code", "1"}};
}

std::optional<host::HttpMessager::Fields> PlatformLoginFields(std::string_view userInfo) {
  const auto user = ReadJsonObject(userInfo);
  if (!user) return {};
  host::HttpMessager::Fields fields{
      {"channelId", "3"}, {"userIdentity", "1"}, {"code", The<Settings>().LoginCode()}};
  // The first of each pair is the name that the server expects, the second the key in the
  // platform's JSON. Empty texts are left out rather than sent.
  for (const auto& [field, key] :
       {std::pair("gameid", "uid"), {"playerid", "playid"}, {"token", "gameToken"}, {"email", "email"}})
    if (const std::string text = JsonText(*user, key); !text.empty()) fields.emplace_back(field, text);
  return fields;
}

std::optional<LoginServerResponse> ReadLoginServerResponse(std::string_view text) {
  const auto answer = ReadJsonObject(text);
  if (!answer) {
    Log("mServerResLoginData is nil");
    return {};
  }
  if (JsonText(*answer, "code") != "0") {
    Log("The login server refuses the account");
    return {};
  }
  // "host:8081" splits into two parts. Without a colon there is only one, and the size check keeps
  // address[1] from being read.
  const auto address = GlobalFunction_lua_string_split(JsonText(*answer, "gameServerUrl"), ':');
  const int port = address.size() < 2 ? 0 : ReadPort(address[1]);
  if (port == 0) {
    LogError("Login failed to get gameServerUrl!!!");
    return {};
  }
  return LoginServerResponse{address[0], port, JsonText(*answer, "email"), JsonText(*answer, "sessionKey")};
}

}  // namespace game
