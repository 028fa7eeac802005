#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/TeamData/Army.h"

namespace game {

// What speaks against it, as the id of a text; null when nothing does.
using Objection = std::function<const char*(const CardData& card)>;
inline const char* NoObjection(const CardData&) { return nullptr; }

// The soldier picker edits a copy of an army's cards, wherever the army is kept. It opens as a tab of the
// screen that shows the army, and tells it of each change. Only OK saves. See ArmyPanel.h.
struct SoldierPicking {
  std::string_view window;
  ArmyCards cards;
  std::function<void(const ArmyCards& cards)> save;  // with OK, changed or not
  std::function<void(const ArmyCards& cards)> onChange;
  std::function<void()> onClose;  // after OK and after back

  // The cards to choose from, in their order. Without a rule those of the army come first, then the
  // strongest.
  std::function<PlayerCardsData::Cards()> list;
  bool isCampaign = false;  // a card shows its campaign army, and how long it stays in the hospital

  Objection toTouch = NoObjection;  // it may neither join nor leave
  Objection toJoin = NoObjection;
  Objection toAsk = NoObjection;  // it joins once the player has said yes to this
};
void ShowSelectSodier(SoldierPicking picking);

// Takes a card out of the army that the open picker edits, from a button on the screen behind it.
void DeleteSodierBtnDown(const std::string& card);

// Whether both hold the same cards, in whatever order.
bool IsSameArmy(const ArmyCards& one, const ArmyCards& other);

}  // namespace game
