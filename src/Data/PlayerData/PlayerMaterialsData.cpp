/*
 * Keeps one stack for each kind of material, where AddMaterialDataItem sets the count to the
 * message's total and RemoveMaterialDataItem subtracts from it.
 */
#include "Data/PlayerData/PlayerMaterialsData.h"

#include "Framework/Find.h"
#include "Global/Whole.h"
#include "struct.pb.h"

namespace game {

void PlayerMaterialsData::AddMaterialDataItem(const protomessage::BagMaterialInfo& material) {
  const std::string kind = std::to_string(material.materialid());
  if (material.count() <= 0) return DeleteMaterialDataItem(kind);
  materials_[kind] = {material.materialitemid(), kind, InRange(material.count()), material.itemtype()};
}

void PlayerMaterialsData::RemoveMaterialDataItem(const std::string& kind, int amount) {
  const auto held = materials_.find(kind);
  if (held == materials_.end()) return;
  held->second.Count -= amount;
  // A stack never stays at 0 or below: taking 5 or more from 5 erases it. Pointers from
  // GetDynamicMaterialData to that stack are invalid afterwards.
  if (held->second.Count <= 0) materials_.erase(held);
}

const MaterialData* PlayerMaterialsData::GetDynamicMaterialData(const std::string& kind) const {
  return FindIn(materials_, kind);
}

int PlayerMaterialsData::GetMaterialDataCountById(const std::string& kind) const {
  const MaterialData* held = GetDynamicMaterialData(kind);
  return held ? held->Count : 0;
}

}  // namespace game
