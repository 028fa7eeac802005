#pragma once

#include "Data/PlayerData/DropTip.h"
#include "Data/PlayerData/Owned.h"
#include "Data/PlayerData/SoldierEquipData.h"
#include "Framework/LuaEventManager.h"

namespace game {

enum class E_Soldier_Equip_Type;

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<> BAG_DATA_EQUIP_UPDATE{"BAG_DATA_EQUIP_UPDATE"};
}

// The equipment that the player has for his soldier cards, in the order in which it came.
class PlayerEquipsData {
 public:
  using Piece = std::shared_ptr<SoldierEquipData>;
  using Pieces = std::vector<Piece>;

  void ResetData() { *this = {}; }

  // A count of 0 takes the piece away.
  void StoreSoldierEquipData(const protomessage::SoldierEquipInfo& piece);
  DropTip UpdateSoldierEquipData(const protomessage::SoldierEquipInfo& piece);  // news: what came

  // Null, and logged, when there is none. "0" is an empty place and says nothing.
  Piece GetSoldierEquipDataByUUID(const std::string& id) const;
  // Only pieces that the table knows. The place None stands for all of them.
  Pieces GetSoldierEquipListByType(E_Soldier_Equip_Type place) const;
  Pieces GetSoldierEquipListNotIncludeSelf(const std::string& id) const;

 private:
  Owned<SoldierEquipData> pieces_;
};

}  // namespace game
