/*
 * Keeps PlayerData in step with the server: attributes, currencies, card tickets and experience.
 * Apart from experience, each change is stored first and broadcast afterwards, so that listeners
 * who read PlayerData find the new values.
 */
#include "Data/PlayerData/PlayerData.h"
#include "Framework/LuaLogUtil.h"
#include "Net/NetManagerBridge.h"
#include "Session/Handlers/Areas.h"
#include "Session/Handlers/ShowDropTips.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

void PlayeInfoDataHandler(const SCRefreshPlayer& message) {
  // An absent protobuf message reads as one full of default values, which would overwrite the
  // player's real attributes.
  if (!message.has_playerdata()) return LogWarning("SCRefreshPlayer without a player");
  The<PlayerData>().prasePlayerAttribute(message.playerdata());
  Brocast(GLOBAL_EVENT_SEVERMSG::PLATERATTRIBUTE_DATA_UPDATE);
  BrocastCurrencyChange();
}

void HandSCCurrencyChange(const SCCurrencyChange& message) {
  const CurrencyInfo& currency = message.currency();
  // The same holds for a currency that was not filled in: its type reads as unset, and there is
  // nothing to book it on.
  if (currency.type() == CURRENCY_UNSET) return LogWarning("SCCurrencyChange without a currency");
  const DropTip tip = The<PlayerData>().UpDataWealth(currency.type(), currency.value());
  ShowDropTips(tip);
  BrocastCurrencyChange();
}

void UpdateTicketInfo(const SCDrawCardInfo& message) {
  ShowDropTips(The<PlayerData>().SetTicket(message.cardticket()));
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
