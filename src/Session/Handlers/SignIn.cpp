/*
 * Handles the seven-day and the thirty-day sign-in rewards, both the lists and the answers to
 * claims. The seven-day side broadcasts a refresh once LoginSevenManager has the new data.
 */
#include "Battle/BattleEntry.h"
#include "Framework/LuaLogUtil.h"
#include "GameSystem/LoginSevenManager.h"
#include "GameSystem/ThirtyDayData.h"
#include "Net/NetManagerBridge.h"
#include "Session/Handlers/Areas.h"
#include "UI/Common/UITipManger.h"
#include "UI/Window.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

class UI_Login_Rewards;

namespace {

// The first list comes with the login; all others were asked for.
void HandSCSevenDayList(const SCSevenDayList& list) {
  LoginSevenManager& week = The<LoginSevenManager>();
  // The exchange returns the old value and sets the new one in one step: false for the first list,
  // true for later ones. It stands before the check for an empty list, so an empty first list
  // counts as the first too.
  const bool wasAskedFor = std::exchange(week.hasList, true);
  if (list.sevenday().empty()) return;
  week.PackServerData(list);
  // The window opens after the data are packed, and not during a fight.
  if (wasAskedFor && !IsFighting()) ui::Show<UI_Login_Rewards>();
  Brocast(GLOBAL_EVENT_SEVERMSG::RECOVERY_7DAY_LISTRFRESH);
}

void HandSCCashingSevenDay(const SCCashingSevenDay& reply) {
  Log("HandSCCashingSevenDay");
  if (reply.status() != SUCCESS) return ShowServerErrorTips(reply.status());
  if (!reply.has_sevenday()) return;
  The<LoginSevenManager>().initServerData(reply.sevenday());
  Brocast(GLOBAL_EVENT_SEVERMSG::RECOVERY_7DAY_LISTRFRESH);
}

void HandSCThirtyDayList(const SCThirtyDayList& list) { The<ThirtyDayData>().PackServerData(list); }

void HandSCCashingThirtyDay(const SCCashingThirtyDay& reply) {
  if (reply.status() != SUCCESS) return ShowServerErrorTips(reply.status());
  The<ThirtyDayData>().OnClaimed();
}

}  // namespace

void SignInHandlers() {
  RegisterMsgHandle(HandSCSevenDayList);
  RegisterMsgHandle(HandSCCashingSevenDay);
  RegisterMsgHandle(HandSCThirtyDayList);
  RegisterMsgHandle(HandSCCashingThirtyDay);
}

}  // namespace game
