/*
 * Keeps the generals chosen for recycling by slot, and takes them out again by their item id,
 * wherever they lie.
 */
#include "Spare/BagChoices.h"

#include "Data/PlayerData/GeneralData.h"

namespace game {

void BagChoices::AddRecycleGeneral(const General& general, int slot) {
  // With four slots filled, even a slot already taken keeps its general.
  if (recycled_.size() < 4) recycled_[slot] = general;
}

void BagChoices::RemoveRecycleGeneral(const GeneralData& general) {
  std::erase_if(recycled_,
                [&](const auto& slot) { return slot.second->GeneralItemid == general.GeneralItemid; });
}

}  // namespace game
