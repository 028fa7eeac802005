/*
 * Writes the server's news about the player, his currencies, tickets and experience into
 * PlayerData. Data is stored first and events go out afterwards, so that listeners who read
 * PlayerData find the new values.
 */
#include "Data/PlayerData/PlayerData.h"
#include "Data/PlayerData/PlayerItemTipLogic.h"
#include "Framework/LuaLogUtil.h"
#include "Net/Handlers/Areas.h"
#include "Net/NetManagerBridge.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

void PlayeInfoDataHandler(const SCRefreshPlayer& message) {
  // Without this check the default, empty player of the message would overwrite the stored one.
  if (!message.has_playerdata()) return LogWarning("SCRefreshPlayer without a player");
  The<PlayerData>().prasePlayerAttribute(message.playerdata());
  Brocast(GLOBAL_EVENT_SEVERMSG::PLATERATTRIBUTE_DATA_UPDATE);
  BrocastCurrencyChange();
}

void HandSCCurrencyChange(const SCCurrencyChange& message) {
  const CurrencyInfo& currency = message.currency();
  // An unset type names no currency to change, so nothing is stored, shown or announced.
  if (currency.type() == CURRENCY_UNSET) return LogWarning("SCCurrencyChange without a currency");
  const DropTip tip = The<PlayerData>().UpDataWealth(currency.type(), currency.value());
  The<PlayerItemTipLogic>().ShowDropTips(tip);
  BrocastCurrencyChange();
}

void UpdateTicketInfo(const SCDrawCardInfo& message) {
  // The inner call stores the tickets and returns the tip, so the data is new before anything is
  // shown.
  The<PlayerItemTipLogic>().ShowDropTips(The<PlayerData>().SetTicket(message.cardticket()));
  BrocastCurrencyChange();
}

void HandleSCUpdateExp(const SCUpdateExp& message) { The<PlayerData>().UpdateExp(message.playerexp()); }

}  // namespace

void PlayerHandlers() {
  RegisterMsgHandle(HandSCCurrencyChange);
  RegisterMsgHandle(UpdateTicketInfo);
  RegisterMsgHandle(PlayeInfoDataHandler);
  RegisterMsgHandle(HandleSCUpdateExp);
}

}  // namespace game
