/*
 * Passes the server's campaign and idle farming messages on to stageDataManger and onhookManger,
 * which hold the state. CampaignHandlers has to run once before such messages arrive.
 */
#include "Data/PlayerData/stageDataManger.h"
#include "GameSystem/onhookManger.h"
#include "Global/Whole.h"
#include "Net/Handlers/Areas.h"
#include "Net/NetManagerBridge.h"
#include "UI/Window.h"
#include "message.pb.h"

namespace game {

class UI_Net_Waiting;

using namespace protomessage;

namespace {

void HandSCInitStageInfo(const SCInitStageInfo& message) { The<stageDataManger>().parseData(message); }

void HandSCOpenOnHookView(const SCOpenOnHookView& view) { The<onhookManger>().parseOnhookInfo(view); }

// On a failure the old maximum and cost stay and nothing is announced. On success both are stored
// before the event, so listeners read the new values.
void HandSCGetOnHookMaxCount(const SCGetOnHookMaxCount& reply) {
  if (reply.code() != SUCCESS) return;
  The<onhookManger>().onHookMaxNum = reply.onhookmaxcount();
  The<onhookManger>().supplyCost = InRange(reply.supplycost());
  Brocast(GLOBAL_EVENT_SEVERMSG::EXPLOIT_COUNT_UPDATE);
}

void HandSCStopOnHook(const SCStopOnHook& reply) {
  // Hidden before the code is checked, or a refusal would leave the player behind the waiting
  // window.
  ui::Hide<UI_Net_Waiting>();
  if (reply.code() == SUCCESS) The<onhookManger>().RefreshHookInfo({reply.onhookid()});
}

}  // namespace

void CampaignHandlers() {
  RegisterMsgHandle(HandSCInitStageInfo);
  RegisterMsgHandle(HandSCOpenOnHookView);
  RegisterMsgHandle(HandSCGetOnHookMaxCount);
  RegisterMsgHandle(HandSCStopOnHook);
}

}  // namespace game
