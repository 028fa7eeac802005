#pragma once

#include <map>
#include <string>

#include "Framework/LuaEventManager.h"

namespace protomessage {
class BagMaterialInfo;
enum ProtoBagItemType : int;
}  // namespace protomessage

namespace game {

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<const std::string&> BAG_DATA_UPDATE{"BAG_DATA_UPDATE"};  // the kind of material
}

struct MaterialData {
  std::string MaterialItemID;  // this stack
  std::string MaterialID;      // its kind
  int Count;
  protomessage::ProtoBagItemType ItemType;
};

// The materials of the player, one stack of each kind.
class PlayerMaterialsData : public OfAccount {
 public:
  void AddMaterialDataItem(const protomessage::BagMaterialInfo& material);  // a count of 0 takes it away
  void DeleteMaterialDataItem(const std::string& kind) { materials_.erase(kind); }
  void RemoveMaterialDataItem(const std::string& kind, int amount);

  const MaterialData* GetDynamicMaterialData(const std::string& kind) const;  // null: none
  int GetMaterialDataCountById(const std::string& kind) const;

 private:
  std::map<std::string, MaterialData> materials_;
};

}  // namespace game
