#pragma once

#include "Data/PlayerData/CardFeatureData.h"
#include "Data/PlayerData/Owned.h"

namespace game {

// What the soldiers of the player have learned, by the kind of their card.
class PlayerFeaturesData {
 public:
  void ResetData() { *this = {}; }

  void UpdateFeatureData(const protomessage::GraphInfo& graph);
  // Null when there is none.
  std::shared_ptr<CardFeatureData> GetFeatureDataById(const std::string& id) const {
    return features_.Find(id);
  }

 private:
  Owned<CardFeatureData> features_;
};

}  // namespace game
