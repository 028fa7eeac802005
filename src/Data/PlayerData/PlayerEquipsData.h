#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "Data/PlayerData/DropTip.h"
#include "Data/PlayerData/Owned.h"
#include "Framework/LuaEventManager.h"

namespace protomessage {
class SoldierEquipInfo;
}

namespace game {

class Row;
enum class E_Soldier_Equip_Type;

// A piece of equipment that a soldier card can wear, or a stack of pieces that improve others.
struct SoldierEquipData {
  struct DeputyAttr {
    std::string attrId;
    int level;
  };

  std::string equipUUID;    // this piece
  std::string equipTempId;  // its kind
  int level = 0;
  std::int64_t exp = 0;  // within the level
  int count = 0;
  std::optional<std::string> soldierId;  // the card that wears it
  std::vector<DeputyAttr> deputyAttr;

  void Update(const protomessage::SoldierEquipInfo& piece);
  Row KindRow() const;  // what the table says of its kind; empty, and logged, when that is nothing
};

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<> BAG_DATA_EQUIP_UPDATE{"BAG_DATA_EQUIP_UPDATE"};
}

// The equipment that the player has for his soldier cards, in the order in which it came.
class PlayerEquipsData : public OfAccount {
 public:
  using Piece = std::shared_ptr<SoldierEquipData>;
  using Pieces = std::vector<Piece>;

  // A count of 0 takes the piece away.
  void StoreSoldierEquipData(const protomessage::SoldierEquipInfo& piece);
  DropTip UpdateSoldierEquipData(const protomessage::SoldierEquipInfo& piece);  // news: what came

  // Null, and logged, when there is none. An empty place, without an id or with "0", says nothing.
  Piece GetSoldierEquipDataByUUID(const std::optional<std::string>& id) const;
  // Only pieces that the table knows. The place None stands for all of them.
  Pieces GetSoldierEquipListByType(E_Soldier_Equip_Type place) const;
  Pieces GetSoldierEquipListNotIncludeSelf(const std::string& id) const;

 private:
  Owned<SoldierEquipData> pieces_;
};

}  // namespace game
