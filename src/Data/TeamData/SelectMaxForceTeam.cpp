/*
 * Picks up to five cards for an army by sorting them into kinds and filling the places in turn.
 * Each place takes the strongest card left of the first kind in its preference row that still has
 * one. Kind goes before strength, so a weak tank beats a strong vehicle for the first place.
 */
#include "Data/TeamData/SelectMaxForceTeam.h"

#include <algorithm>
#include <map>

#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/ConfigData/SoldierModelInfo.h"
#include "Framework/The.h"

namespace game {

namespace {

// Each preference row must name all five kinds, because the selection stops when a row finds no
// card.
enum class Kind { Artillery, AntiTank, Tank, Vehicle, Rest };

using enum Kind;

// For each place, the best kind first.
constexpr Kind preferred[][5] = {
    {Tank, Vehicle, Rest, Artillery, AntiTank}, {Artillery, Vehicle, Tank, AntiTank, Rest},
    {AntiTank, Rest, Vehicle, Artillery, Tank}, {Rest, Vehicle, Tank, Artillery, AntiTank},
    {Rest, Vehicle, Tank, Artillery, AntiTank},
};

// A gun on wheels is a gun, not a vehicle.
Kind KindOf(const SoldierBasic& soldier, const SoldierModel& model) {
  // The second type is examined first and settles guns and anti-tank units; the broader type
  // decides only for the others.
  switch (model.secondType) {
    case E_SOLDIERSECONDTYPE::ARTILLERY:
    case E_SOLDIERSECONDTYPE::SELFPROPELLEDARTILLERY: return Artillery;
    case E_SOLDIERSECONDTYPE::TANKDESTROYER:
    case E_SOLDIERSECONDTYPE::ANTITANKSOLDIER: return AntiTank;
    default: break;
  }
  switch (soldier.type) {
    case E_SOLDIERTYPE::TANK: return Tank;
    case E_SOLDIERTYPE::VEHICLE: return Vehicle;
    default: return Rest;
  }
}

Kind KindOf(const CardData& card) {
  const SoldierBasic* first = The<SoldierBasicInfo>().GetFirst(GlobalFunction_GetSoliderIDFromCard(card));
  const SoldierModel* model = first ? The<SoldierModelInfo>().Get(first->modelId) : nullptr;
  // A card whose soldier or model isn't in the tables still takes part, as Rest.
  return model ? KindOf(*first, *model) : Rest;
}

}  // namespace

std::vector<std::string> SelectMaxForceTeam(PlayerCardsData::Cards cards) {
  // Weakest first, so that the strongest of a kind can be popped off the end. Of equals, the later
  // in the input is taken first.
  std::ranges::stable_sort(cards, {}, &CardData::FightingForce);
  std::map<Kind, PlayerCardsData::Cards> left;  // of each kind, the strongest last
  for (const auto& card : cards) left[KindOf(*card)].push_back(card);

  std::vector<std::string> chosen;
  for (const auto& kinds : preferred) {
    const auto best = std::ranges::find_if(kinds, [&](Kind kind) { return !left[kind].empty(); });
    // No kind has a card left, so later places would find none either. Tanks of 50 and 80 and
    // artillery of 90 give 80, 90, 50 and then stop here.
    if (best == std::end(kinds)) break;
    chosen.push_back(left[*best].back()->ItemID);
    left[*best].pop_back();
  }
  return chosen;
}

}  // namespace game
