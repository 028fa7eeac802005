#include "Data/PlayerData/SoldierEquipData.h"

#include "Data/PlayerData/ServerFields.h"
#include "struct.pb.h"

namespace game {

void SoldierEquipData::Update(const protomessage::SoldierEquipInfo& piece) {
  equipUUID = piece.equipuuid();
  equipTempId = std::to_string(piece.equiptempid());
  level = piece.level();
  exp = piece.exp();
  count = piece.count();
  soldierId = OptionalId(piece.soldierid());
  deputyAttr.clear();
  for (const protomessage::DeputyAttrInfo& attribute : piece.deputyattr()) {
    deputyAttr.push_back({std::to_string(attribute.attrid()), attribute.level()});
  }
}

}  // namespace game
