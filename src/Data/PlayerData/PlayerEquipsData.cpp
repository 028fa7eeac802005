/*
 * Keeps the equipment for soldier cards by uuid and brings it in line with each server message: a
 * count of 0 or less removes the piece, any other adds or overwrites it. UpdateSoldierEquipData
 * wraps this storing and compares counts for the news. The lists look up each piece's table row
 * through KindRow, so pieces unknown to the table drop out.
 */
#include "Data/PlayerData/PlayerEquipsData.h"

#include "Data/ConfigData/EquipTables.h"
#include "Data/Items.h"
#include "Data/PlayerData/ServerFields.h"
#include "Framework/The.h"
#include "Global/Whole.h"
#include "struct.pb.h"

namespace game {

using protomessage::SoldierEquipInfo;

void SoldierEquipData::Update(const SoldierEquipInfo& piece) {
  equipUUID = piece.equipuuid();
  equipTempId = std::to_string(piece.equiptempid());
  level = InRange(piece.level());
  exp = InRange(piece.exp());
  count = InRange(piece.count());
  soldierId = OptionalId(piece.soldierid());
  // Update also runs on pieces already held; without clearing, their attributes would pile up with
  // each message.
  deputyAttr.clear();
  for (const protomessage::DeputyAttrInfo& attribute : piece.deputyattr()) {
    deputyAttr.push_back({std::to_string(attribute.attrid()), InRange(attribute.level())});
  }
}

Row SoldierEquipData::KindRow() const { return The<SoldierEquipConfigData>().Get(equipTempId); }

void PlayerEquipsData::StoreSoldierEquipData(const SoldierEquipInfo& piece) {
  if (piece.count() <= 0) return pieces_.Remove(piece.equipuuid());
  pieces_.GetOrAdd(piece.equipuuid()).Update(piece);
}

DropTip PlayerEquipsData::UpdateSoldierEquipData(const SoldierEquipInfo& piece) {
  const Piece held = pieces_.Find(piece.equipuuid());
  // Reads the old count before storing changes it. With 3 held and 5 in the message the news is 2;
  // a smaller count or a removal gives none.
  const int gain = InRange(piece.count()) - (held ? held->count : 0);
  StoreSoldierEquipData(piece);
  if (gain <= 0) return {};
  return {GlobalFunction_GetIconFromTypeItem(E_ItemType::Equip, piece.equiptempid()).name, gain};
}

auto PlayerEquipsData::GetSoldierEquipDataByUUID(const std::optional<std::string>& id) const -> Piece {
  if (!id || id == "0") return nullptr;
  const Piece piece = pieces_.Find(id);
  if (!piece) LogError("This Equip UUID: " + *id + " is not exist");
  return piece;
}

auto PlayerEquipsData::GetSoldierEquipListByType(E_Soldier_Equip_Type place) const -> Pieces {
  return Where(pieces_.All(), [place](const SoldierEquipData& piece) {
    const Row row = piece.KindRow();
    // The row is tested first because a kind missing from the table has no place to read, not even
    // when None asks for all.
    return row && (place == E_Soldier_Equip_Type::None || row.Kind<E_Soldier_Equip_Type>("place") == place);
  });
}

auto PlayerEquipsData::GetSoldierEquipListNotIncludeSelf(const std::string& id) const -> Pieces {
  // Starts from the list for None, so pieces without a table row are missing here too. An id that
  // matches nothing leaves the list whole.
  return Where(GetSoldierEquipListByType(E_Soldier_Equip_Type::None),
               [&](const SoldierEquipData& piece) { return piece.equipUUID != id; });
}

}  // namespace game
