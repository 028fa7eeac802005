#include "Battle/AutoBattleManager.h"

#include <algorithm>

#include "Battle/BattlePlayerData.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/PlayerData/CardData.h"
#include "Framework/The.h"

namespace game {

AutoBattleManager::AutoBattleManager(BattlePlayerData& playerData) : playerData_(playerData) {
  for (const E_SOLDIERTYPE type : {E_SOLDIERTYPE::TANK, E_SOLDIERTYPE::INFANTRY, E_SOLDIERTYPE::VEHICLE}) {
    for (std::size_t i = 0; i < playerData.cardList.size(); ++i) {
      const Row* card = The<CardConfigData>().Get(playerData.cardList[i].soldierDynamic->CardID);
      if (card && card->Kind<E_SOLDIERTYPE>("Type") == type) cards_.push_back(int(i) + 1);
    }
  }
}

void AutoBattleManager::Update() { AutoBornCard(); }

// It waits for each card until that can be called. Behind the first round they come by their places.
void AutoBattleManager::AutoBornCard() {
  if (cards_.empty() || !playerData_.TryToBronCard(cards_[next_])) return;
  if (++next_ < cards_.size()) return;
  next_ = 0;
  std::ranges::sort(cards_);
}

}  // namespace game
