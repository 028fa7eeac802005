#pragma once

namespace protomessage {
class PlayerExpInfo;
class SCCurrencyChange;
class SCDrawCardInfo;
class SCRefreshPlayer;
class SCUpdateExp;
}  // namespace protomessage

// Who plays, how far he is and what he can spend.
namespace game {

void PlayeInfoDataHandler(const protomessage::SCRefreshPlayer& message);
void HandSCCurrencyChange(const protomessage::SCCurrencyChange& message);
void UpdateTicketInfo(const protomessage::SCDrawCardInfo& message);
void HandleSCUpdateExp(const protomessage::SCUpdateExp& message);
void UpdateExp(const protomessage::PlayerExpInfo& now);  // nothing without its exp

}  // namespace game
