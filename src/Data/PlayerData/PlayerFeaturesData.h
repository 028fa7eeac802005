#pragma once

#include <optional>
#include <string>

#include "Data/ConfigData/SoldierTables.h"
#include "Data/PlayerData/Owned.h"
#include "Framework/The.h"

namespace protomessage {
class GraphInfo;
}

namespace game {

enum class E_Attr_Type { Nation = 1, Normal };

// What all soldiers of a kind have learned. It grows by levels.
struct CardFeatureData {
  using Bonuses = std::vector<FeatureAttrConfigData::Bonus>;

  std::string featureId;
  int level = 0;
  std::string name;  // in the player's language
  Bonuses feature, nationAttr;
  std::optional<std::string> aiId;

  void Update(const protomessage::GraphInfo& graph);

  double GetAttrValue(E_Attr_Type kind, E_PropertyType property) const;
};

// What the soldiers of the player have learned, by the kind of their card.
class PlayerFeaturesData : public OfAccount {
 public:
  void UpdateFeatureData(const protomessage::GraphInfo& graph);
  // Null when there is none.
  std::shared_ptr<CardFeatureData> GetFeatureDataById(const std::string& id) const {
    return features_.Find(id);
  }

 private:
  Owned<CardFeatureData> features_;
};

}  // namespace game
