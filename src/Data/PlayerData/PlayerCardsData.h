#pragma once

#include <map>
#include <unordered_map>

#include "Data/PlayerData/CardData.h"
#include "Data/PlayerData/DropTip.h"
#include "Data/PlayerData/Owned.h"
#include "Framework/LuaEventManager.h"

namespace game {

class Row;

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<> SOLDIER_DATA_UPDATE{"SOLDIER_DATA_UPDATE"};
// These cards are gone.
inline const Event<const std::vector<std::string>&> SOLDIER_DATA_CHANGE{"SOLDIER_DATA_CHANGE"};
}  // namespace GLOBAL_EVENT_SEVERMSG

// The soldier cards of the player, and those that improve others. They are in the order in which they came.
class PlayerCardsData : public OfAccount {
 public:
  using Card = std::shared_ptr<CardData>;
  using Cards = std::vector<Card>;

  void StoreCardData(const protomessage::BagSoldierInfo& card);
  DropTip UpdateCardData(const protomessage::BagSoldierInfo& card);  // news: a new one, or one star more
  void RemoveCardData(const std::string& id);

  // Null when there is none, and without an id.
  Card GetCardDataById(const std::optional<std::string>& id) const { return cards_.Find(id); }
  const Cards& GetCardArray() const { return cards_.All(); }           // of all kinds
  Cards GetCards() const;                                              // soldiers
  Cards GetExpMaterials() const;                                       // experience cards
  Cards GetCardsByStar(int star) const;                                // of all kinds
  Cards GetAvailableCardList(const CardData* except = nullptr) const;  // those in no army
  bool IsOwnCard(const std::string& kind) const;
  int GetCollectProgress() const;  // how many kinds of soldier cards
  // What there is for the next star of a card: others of this kind and promotion cards, all with its star.
  std::int64_t CountForPromotion(const CardData& card, const std::string& kind) const;

  struct Backpack {
    Cards owned;              // soldiers, experience cards, promotion cards
    std::vector<Row> others;  // the kinds of which the player has none
  };
  Backpack GetBackpackSoldierList() const;

  // Whether a card came that the player has not looked at.
  bool GetHasNewCards() const { return hasNewCards_; }
  void SetHasNewCards(bool on) { hasNewCards_ = on; }

 private:
  struct Stock {
    std::unordered_map<std::string, std::int64_t> counts;  // by kind, without promotion cards
    std::int64_t promotionCards = 0;
  };

  Owned<CardData> cards_;
  mutable std::map<int, Stock> stocks_;  // by star; counted at the first question after a change
  bool hasNewCards_ = false;
};

// The soldiers that a card of the player brings; none without the card.
std::vector<IdCount> GF_GetSoliderInfoFromCard(const std::string& id);

}  // namespace game
