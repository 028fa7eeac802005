/*
 * Shows tips one after another: ShowDropTips queues a text, and ShowTips shows the front one and
 * starts a timer that calls it again.
 */
#include "Data/PlayerData/PlayerItemTipLogic.h"

#include <fmt/printf.h>

#include "Data/ConfigData/TextConfigData.h"
#include "Data/TextConfigMapping.h"
#include "Framework/LuaLogUtil.h"
#include "Framework/The.h"
#include "UI/UITipManger.h"

namespace game {

void PlayerItemTipLogic::ShowDropTips(std::string_view name, std::int64_t count) {
  if (isForbidDrop_ || name.empty()) return;
  const std::string form = GetText(TextConfigMapping::ReciveX);
  // Both arguments are passed as strings, so the text's placeholders must accept strings, the
  // count included.
  tipsList_.push_back(fmt::sprintf(form, name, std::to_string(count)));
  LogWarning(tipsList_.back());
  // While the timer runs, the new tip waits for its turn.
  if (!timer_.IsRunning()) ShowTips();
}

void PlayerItemTipLogic::ShowTips() {
  // An empty queue ends the chain, as the timer is not started again.
  if (tipsList_.empty()) return;
  game::ShowTips(tipsList_.front(), E_TIPTYPE::NORMAL);
  tipsList_.pop_front();
  timer_.Reset([this] { ShowTips(); }, 1);
  timer_.Start();
}

void PlayerItemTipLogic::ResetData() {
  tipsList_.clear();
  timer_.Stop();
  isForbidDrop_ = false;
}

}  // namespace game
