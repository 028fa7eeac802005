/*
 * Keeps one record for each template id and fills it from the config tables at every update, so
 * that readers find name, bonuses and AI id ready.
 */
#include "Data/PlayerData/PlayerFeaturesData.h"

#include "Data/ConfigData/TextConfigData.h"
#include "Global/Whole.h"
#include "struct.pb.h"

namespace game {

void CardFeatureData::Update(const protomessage::GraphInfo& graph) {
  featureId = std::to_string(graph.templateid());
  level = InRange(graph.level());
  const FeatureAttrConfigData& attributes = The<FeatureAttrConfigData>();
  const auto [text, attribute] = The<SoldierFeatureConfigData>().GetFeatures(featureId, level);
  name = GetText(text);
  feature = attributes.GetBonuses(attribute);
  // The attribute may have no row; aiId is then reset, so none is left over from an earlier level.
  const Row row = attributes.Find(attribute);
  aiId = row ? row.Id("AIID") : std::nullopt;
  // Looked up by the feature alone, so these bonuses do not depend on the level.
  const Row nation = The<SoldierFeatureConfigData>().NationAttr(featureId);
  nationAttr = nation ? attributes.GetBonuses(nation.Key()) : Bonuses();
}

double CardFeatureData::GetAttrValue(E_Attr_Type kind, E_PropertyType property) const {
  // Any kind but Normal reads the nation's bonuses. The first bonus with the property counts, and
  // 0 means there is none.
  for (const auto& bonus : kind == E_Attr_Type::Normal ? feature : nationAttr) {
    if (bonus.type == property) return bonus.value;
  }
  return 0;
}

void PlayerFeaturesData::UpdateFeatureData(const protomessage::GraphInfo& graph) {
  features_.GetOrAdd(std::to_string(graph.templateid())).Update(graph);
}

}  // namespace game
