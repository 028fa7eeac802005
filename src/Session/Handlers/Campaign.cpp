/*
 * Handles the campaign's stage data and the runs that go on while the player is away, called
 * on-hook here. Replies to a stop or a claim first take down the waiting window, whatever their
 * code, and only a success changes data or opens the loot. Claims for one run and for all of them
 * share TakeLoot.
 */
#include "Data/Items.h"
#include "Data/PlayerData/stageDataManger.h"
#include "GameSystem/onhookManger.h"
#include "Global/Whole.h"
#include "Net/NetManagerBridge.h"
#include "Session/Handlers/Areas.h"
#include "UI/Common/PlayerItemTipLogic.h"
#include "UI/Window.h"
#include "Windows/Campaign/UI_Onhang_Clearn.h"
#include "message.pb.h"

namespace game {

class UI_Net_Waiting;

using namespace protomessage;

namespace {

void HandSCInitStageInfo(const SCInitStageInfo& message) { The<stageDataManger>().parseData(message); }

void HandSCOpenOnHookView(const SCOpenOnHookView& view) { The<onhookManger>().parseOnhookInfo(view); }

void HandSCGetOnHookMaxCount(const SCGetOnHookMaxCount& reply) {
  if (reply.code() != SUCCESS) return;
  The<onhookManger>().onHookMaxNum = reply.onhookmaxcount();
  The<onhookManger>().supplyCost = InRange(reply.supplycost());
  Brocast(GLOBAL_EVENT_SEVERMSG::EXPLOIT_COUNT_UPDATE);
}

void HandSCStopOnHook(const SCStopOnHook& reply) {
  // Hidden before the code is looked at, or a refusal would leave the player behind the waiting
  // window.
  ui::Hide<UI_Net_Waiting>();
  if (reply.code() == SUCCESS) The<onhookManger>().RefreshHookInfo({reply.onhookid()});
}

// The player may have left the list of runs since he asked.
template <class Reply>
void TakeLoot(std::vector<std::int64_t> runs, const Reply& reply) {
  // Works for both replies because they name code, drops and gold alike; only the run IDs differ,
  // so the callers pass those in.
  ui::Hide<UI_Net_Waiting>();
  if (reply.code() == SUCCESS) {
    std::vector<Goods> drops;
    for (const DropItemInfo& item : reply.dropiteminfos()) drops.push_back(ToGoods(item));
    UI_Onhang_ClearnInitdata(std::move(runs), std::move(drops), InRange(reply.goldnum()));
  }
  // Cleared after a refusal too, so a failed claim does not leave the mark set.
  The<PlayerItemTipLogic>().SetForbidDropMark(false);
}

// The braces make a list with this one ID, not a list of that length.
void HandSCGetOnHookAward(const SCGetOnHookAward& reply) { TakeLoot({reply.onhookid()}, reply); }

void HandSCGetAllOnHookAward(const SCGetAllOnHookAward& reply) {
  TakeLoot({reply.onhookid().begin(), reply.onhookid().end()}, reply);
}

}  // namespace

void CampaignHandlers() {
  RegisterMsgHandle(HandSCInitStageInfo);
  RegisterMsgHandle(HandSCOpenOnHookView);
  RegisterMsgHandle(HandSCGetOnHookMaxCount);
  RegisterMsgHandle(HandSCStopOnHook);
  RegisterMsgHandle(HandSCGetOnHookAward);
  RegisterMsgHandle(HandSCGetAllOnHookAward);
}

}  // namespace game
