#include "Data/PlayerData/PlayerFeaturesData.h"

#include "struct.pb.h"

namespace game {

void PlayerFeaturesData::UpdateFeatureData(const protomessage::GraphInfo& graph) {
  features_.GetOrAdd(std::to_string(graph.templateid())).Update(graph);
}

}  // namespace game
