/*
 * Holds notices in a list, one per kind, with a position counted from 0 that the player moves
 * through. They enter through AddData, which raises the red dot and broadcasts; RemoveData and
 * Step keep the position inside the list, as Current relies on it.
 */
#include "GameSystem/MainSceneModuleBroadcastPreview.h"

#include "Data/Formulas/GeneralHelper.h"
#include "Data/Items.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Framework/Find.h"
#include "Framework/LuaLogUtil.h"
#include "UI/Common/CardWidgets.h"

namespace game {

void MainSceneModuleBroadcastPreview::AutoFightNotice(const std::string& general, const std::string& army) {
  if (const Row row = GeneralHelper::GetGeneralInfo(general))
    AddData({NoticeKind::AutoFight, army, row.Icon("Icon")});
}

void MainSceneModuleBroadcastPreview::GeneralUpgradeNotice(const std::string& general) {
  if (const Row row = GeneralHelper::GetGeneralInfo(general))
    AddData({NoticeKind::GeneralUpgrade, "", row.Icon("Icon")});
}

void MainSceneModuleBroadcastPreview::TreatNotice(const std::string& id) {
  const auto card = The<PlayerCardsData>().GetCardDataById(id);
  // A notice needs the card's name and pictures, so an unknown card ends here.
  if (!card) return LogError("MainSceneModuleBroadcastPreview:TreatNotice data is nil, please check it !!!");
  AddData({NoticeKind::Treat, GF_GetSoldierName(card->CardID, card->Star),
           GF_GetSoldierIcon(card->CardID, card->Star), GF_GetSoldierBGIcon(card->Star)});
}

void MainSceneModuleBroadcastPreview::AddData(Notice notice) {
  // A second notice of a kind replaces the first where it stands, so the order and the player's
  // position hold.
  if (Notice* listed = FindIn(notices_, notice.kind, &Notice::kind)) {
    *listed = std::move(notice);
  } else {
    notices_.push_back(std::move(notice));
  }
  isNew_ = true;
  Brocast(GLOBAL_EVENT_CLIENT::MODULE_REMINDER_ADDED);
}

void MainSceneModuleBroadcastPreview::RemoveData(NoticeKind kind) {
  std::erase_if(notices_, [kind](const Notice& notice) { return notice.kind == kind; });
  // With three notices and position 2, a removal leaves two, and the position returns to 0.
  if (position_ >= Count()) position_ = 0;
}

void MainSceneModuleBroadcastPreview::Reset() {
  *this = {};
  LogError("module broadcast reset");
}

const Notice* MainSceneModuleBroadcastPreview::Current() const {
  return notices_.empty() ? nullptr : &notices_[position_];
}

void MainSceneModuleBroadcastPreview::Step(int by) {
  // Adding the count keeps a step back from going negative: among three, from 0 by -1 gives 2. An
  // empty list would divide by zero.
  if (!notices_.empty()) position_ = (position_ + by + Count()) % Count();
}

}  // namespace game
