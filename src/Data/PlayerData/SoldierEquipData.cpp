/*
 * Copies a server record of one piece of equipment over the game's own, field by field, so nothing
 * of the former state remains.
 */
#include "Data/PlayerData/SoldierEquipData.h"

#include "Data/PlayerData/ServerFields.h"
#include "struct.pb.h"

namespace game {

void SoldierEquipData::Update(const protomessage::SoldierEquipInfo& piece) {
  equipUUID = piece.equipuuid();
  equipTempId = std::to_string(piece.equiptempid());
  level = InRange(piece.level());
  exp = InRange(piece.exp());
  count = InRange(piece.count());
  soldierId = OptionalId(piece.soldierid());
  // The attributes are appended below, so without this a second update would list them twice.
  deputyAttr.clear();
  for (const protomessage::DeputyAttrInfo& attribute : piece.deputyattr()) {
    deputyAttr.push_back({std::to_string(attribute.attrid()), InRange(attribute.level())});
  }
}

}  // namespace game
