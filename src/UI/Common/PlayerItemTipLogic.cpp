/*
 * Queues received items as lines of text and shows them one by one, each timer run calling
 * ShowTips for the next.
 */
#include "UI/Common/PlayerItemTipLogic.h"

#include "Data/ConfigData/TextConfigData.h"
#include "Data/Labels.h"
#include "Data/TextConfigMapping.h"
#include "Framework/LuaLogUtil.h"
#include "UI/Common/UITipManger.h"

namespace game {

void PlayerItemTipLogic::ShowDropTips(const DropTip& tip) {
  if (screen_.IsAwaited() || tip.name.empty()) return;
  tipsList_.push_back(FormatText(GetText(TextConfigMapping::ReciveX), {tip.name, std::to_string(tip.count)}));
  LogWarning(tipsList_.back());
  if (!timer_.IsRunning()) ShowTips();
}

void PlayerItemTipLogic::ShowTips() {
  if (tipsList_.empty()) return;
  game::ShowTips(tipsList_.front(), E_TIPTYPE::NORMAL);
  tipsList_.pop_front();
  // Runs after the last line too, so that one arriving within that second waits; the call that
  // finds the queue empty starts no timer.
  timer_.Reset([this] { ShowTips(); }, 1);
  timer_.Start();
}

void PlayerItemTipLogic::ResetData() {
  tipsList_.clear();
  timer_.Stop();
  screen_.End();
}

}  // namespace game
