/*
 * Keeps one timer for each general whose upgrade is running, and lets the server's records start,
 * restart or end it. A timer that runs out only asks the server to finish; its entry stays until a
 * record without remaining time erases it and tells the listeners.
 */
#include "GameSystem/GeneralManager.h"

#include "Data/PlayerData/GeneralData.h"
#include "Framework/Find.h"
#include "GameSystem/MainSceneModuleBroadcastPreview.h"
#include "Net/NetManagerBridge.h"
#include "message.pb.h"

namespace game {

namespace {

constexpr double grace = 0.999;  // seconds, so that the server finds the time over

void SendHeroUpGrade(const std::string& general) {
  protomessage::CSHeroUpGrade request;
  request.set_templateid(ToWhole(general));
  The<NetManagerBridge>().Send(request);
}

}  // namespace

void GeneralManager::AddItem(const GeneralData& general) {
  const std::string id = general.CardID;
  if (general.remainingUpgradeTime > 0) {
    // The first record makes the entry and later ones reset the same one. With 5000 milliseconds
    // left it runs for 5.999 seconds.
    SimpleTimer& timer = generalUpgradeList_[id];
    timer.Reset([id] { SendHeroUpGrade(id); }, double(general.remainingUpgradeTime) / 1000 + grace);
    return timer.Start();
  }
  // Records of generals that weren't upgrading come here too; only an erased entry means that an
  // upgrade has just ended.
  if (generalUpgradeList_.erase(id) == 0) return;
  Brocast(GLOBAL_EVENT_CLIENT::GENERAL_UPGRADE_END);
  The<MainSceneModuleBroadcastPreview>().GeneralUpgradeNotice(id);
}

void GeneralManager::RemoveItem(const std::string& general) { generalUpgradeList_.erase(general); }

std::optional<double> GeneralManager::GetRemainUpgradeTime(const GeneralData& general) const {
  const SimpleTimer* upgrade = FindIn(generalUpgradeList_, general.CardID);
  return upgrade ? std::optional(upgrade->TimeLeft()) : std::nullopt;
}

}  // namespace game
