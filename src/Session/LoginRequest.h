#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "host/Net.h"

// What the login server is asked and what it answers. Both hold secrets: no line of the log may quote them.
namespace game {

// For the account that a tester typed.
host::HttpMessager::Fields LoginFields(const std::string& account);
// For an account of the phone platform, from the JSON text that tells about its user. None when it can't be
// read.
std::optional<host::HttpMessager::Fields> PlatformLoginFields(std::string_view userInfo);

// Where to play, and what proves there that the login server knows the account.
struct LoginServerResponse {
  std::string host;
  int port = 0;
  std::string email, sessionKey;
};
// None for a refusal and for anything that is no answer; the log says which.
std::optional<LoginServerResponse> ReadLoginServerResponse(std::string_view text);

}  // namespace game
