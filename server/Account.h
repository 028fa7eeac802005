#pragma once

#include "struct.pb.h"

#include <cstdint>
#include <map>
#include <string>

namespace server {

// What the server knows of a player. Tests may change it before the player logs in.
struct Account {
  std::string id, email;
  std::string name;  // empty until the role is made
  int icon = 1, level = 1;
  std::int64_t exp = 0;
  std::map<protomessage::ProtoCurrency, std::int64_t> currencies;
  int language = 0;  // 0 Chinese, 1 English

  int guideStep = 0;  // where the guide goes on, 0 behind its end
};

// The account as it begins with its first login.
Account NewAccount(const std::string& id, const std::string& email);

protomessage::PlayerDataInfo PlayerData(const Account& account);

}  // namespace server
