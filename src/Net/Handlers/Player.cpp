#include "Net/Handlers/Player.h"

#include "Data/PlayerData/PlayerData.h"
#include "Framework/LuaLogUtil.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {
void Brocast(const Event<>& event) { The<LuaEventManager>().Brocast(event); }
}  // namespace

void PlayeInfoDataHandler(const SCRefreshPlayer& message) {
  if (!message.has_playerdata()) return LogWarning("SCRefreshPlayer without a player");
  The<PlayerData>().prasePlayerAttribute(message.playerdata());
  Brocast(GLOBAL_EVENT_SEVERMSG::PLATERATTRIBUTE_DATA_UPDATE);
}

void HandSCCurrencyChange(const SCCurrencyChange& message) {
  const CurrencyInfo& currency = message.currency();
  if (currency.type() == CURRENCY_UNSET) return LogWarning("SCCurrencyChange without a currency");
  The<PlayerData>().UpDataWealth(currency.type(), currency.value());
  Brocast(GLOBAL_EVENT_SEVERMSG::PLATERATTRIBUTE_CURRENCYDATE_CHANGE);
  Brocast(GLOBAL_EVENT_SEVERMSG::PLATERATTRIBUTE_CURRENCY_CHANGE);
}

void UpdateTicketInfo(const SCDrawCardInfo& message) { The<PlayerData>().SetTicket(message.cardticket()); }

void HandleSCUpdateExp(const SCUpdateExp& message) { UpdateExp(message.playerexp()); }

void UpdateExp(const PlayerExpInfo& now) {
  if (!now.has_exp()) return;
  PlayerData& player = The<PlayerData>();
  const bool isLevelKnown = player.GetLevel() > 0;
  if (isLevelKnown && now.level() > player.GetLevel()) Brocast(GLOBAL_EVENT_SEVERMSG::PLAYER_LEVEL_UP);
  player.SetExp(now.exp());
  if (now.has_level()) player.SetLevel(now.level());
  if (now.has_maxexp()) player.SetMaxExp(now.maxexp());
  Brocast(GLOBAL_EVENT_SEVERMSG::PLATERATTRIBUTE_EXP_UPDATE);
}

}  // namespace game
