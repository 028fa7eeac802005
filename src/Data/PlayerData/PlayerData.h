#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>

#include "Data/PlayerData/DropTip.h"
#include "Framework/LuaEventManager.h"
#include "Global/Enums.h"

namespace protomessage {
class PlayerDataInfo;
class PlayerExpInfo;
enum ProtoCurrency : int;
}  // namespace protomessage

namespace game {

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<> PLATERATTRIBUTE_DATA_UPDATE{"PLATERATTRIBUTE_DATA_UPDATE"};
inline const Event<> PLATERATTRIBUTE_CURRENCYDATE_CHANGE{"PLATERATTRIBUTE_CURRENCYDATE_CHANGE"};
inline const Event<> PLATERATTRIBUTE_CURRENCY_CHANGE{"PLATERATTRIBUTE_CURRENCY_CHANGE"};
inline const Event<> PLATERATTRIBUTE_EXP_UPDATE{"PLATERATTRIBUTE_EXP_UPDATE"};
inline const Event<const std::string&> GET_GUIDETASK_REWARD{"GET_GUIDETASK_REWARD"};  // of this guide task
inline const Event<> PLAYER_LEVEL_UP{"PLAYER_LEVEL_UP"};  // GetLevel still gives the old one
}  // namespace GLOBAL_EVENT_SEVERMSG

// The player as the server knows him. Only its messages change anything here, and whoever raises an event
// about it has changed it before.
class PlayerData : public OfAccount {
 public:
  void ResetData() { *this = {}; }

  // ---- Who plays. Empty and 0 until the login's reply ----

  void prasePlayerAttribute(const protomessage::PlayerDataInfo& player);  // with most of the currencies
  const std::string& GetID() const { return attributes_.id; }
  // Without its last 5 bytes, or whole.
  std::string GetName(bool full = false) const;
  int GetHeadIcon() const { return attributes_.icon; }
  const std::string& GetEmailAddress() const { return attributes_.email; }
  std::int64_t GetFightingCapacity() const { return attributes_.battlePower; }
  int GetTowerUseArmyId() const { return attributes_.towerArmy; }
  bool IsFirstLogin() const { return attributes_.isFirstLogin; }  // of the day

  int GetLevel() const { return attributes_.level; }
  std::int64_t GetExp() const { return attributes_.exp; }  // within the level
  std::int64_t GetMaxExp() const { return maxExp_; }  // that completes the level; -1 while it is not known
  void UpdateExp(const protomessage::PlayerExpInfo& now);  // and tells of it; nothing without its exp

  // ---- What can be spent ----

  std::int64_t GetCurrency(protomessage::ProtoCurrency type) const;
  std::int64_t GetTicket() const { return tickets_.value_or(0); }
  // The new totals. News are more gold, diamonds and tickets. After a login the first tickets are none.
  DropTip UpDataWealth(protomessage::ProtoCurrency type, std::int64_t total);
  DropTip SetTicket(std::int64_t total);

  std::int64_t GetGameResource(E_GameResourceTypeId type) const;
  std::string GetGameResourceWithFormatString(E_GameResourceTypeId type) const;
  bool HasEnoughResource(E_GameResourceTypeId type, std::int64_t amount) const;

 private:
  struct Attributes {
    std::string id, name, email;
    int icon = 0, towerArmy = 0, level = 0;
    std::int64_t battlePower = 0, exp = 0;
    bool isFirstLogin = false;
  };
  Attributes attributes_;
  std::int64_t maxExp_ = -1;
  std::optional<std::int64_t> tickets_;  // none until the server has counted them
  std::map<protomessage::ProtoCurrency, std::int64_t> currencies_;
};

// For whoever has changed currencies, once a message.
void BrocastCurrencyChange();

// "999", "12.34K", "2.5M", with the player's words for the units.
std::string FormatResourceNumString(std::int64_t amount);

}  // namespace game
