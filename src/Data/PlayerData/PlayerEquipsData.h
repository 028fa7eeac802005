#pragma once

#include "Data/PlayerData/Owned.h"
#include "Data/PlayerData/SoldierEquipData.h"

namespace game {

enum class E_Soldier_Equip_Type;

// The equipment that the player has for his soldier cards, in the order in which it came.
class PlayerEquipsData {
 public:
  using Piece = std::shared_ptr<SoldierEquipData>;
  using Pieces = std::vector<Piece>;

  void ResetData() { *this = {}; }

  // A count of 0 takes the piece away. The first one is quiet. The second one tells the player what came.
  void StoreSoldierEquipData(const protomessage::SoldierEquipInfo& piece);
  void UpdateSoldierEquipData(const protomessage::SoldierEquipInfo& piece);

  Piece GetSoldierEquipDataByUUID(const std::string& id) const;  // null, and logged, when there is none
  // Only pieces that the table knows. The place None stands for all of them.
  Pieces GetSoldierEquipListByType(E_Soldier_Equip_Type place) const;
  Pieces GetSoldierEquipListNotIncludeSelf(const std::string& id) const;

 private:
  Owned<SoldierEquipData> pieces_;
};

}  // namespace game
