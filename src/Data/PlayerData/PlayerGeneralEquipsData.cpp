#include "Data/PlayerData/PlayerGeneralEquipsData.h"

#include "Data/ConfigData/EquipTables.h"
#include "Framework/The.h"
#include "struct.pb.h"

namespace game {

void PlayerGeneralEquipsData::UpdateEquipmentData(const protomessage::BagEquipInfo& piece) {
  pieces_[piece.equipmentitemid()] = {.EquipmentItemID = piece.equipmentitemid(),
                                      .EquipmentID = std::to_string(piece.equipmentid()),
                                      .level = piece.level(),
                                      .Color = piece.color(),
                                      .SkillItemID = std::to_string(piece.skillitemid()),
                                      .Skilllevel = piece.skilllevel(),
                                      .state = piece.state(),
                                      .Experience = piece.experience(),
                                      .FightingForce = piece.fightingforce()};
}

auto PlayerGeneralEquipsData::GetEquipData(const std::string& id) const -> Known {
  const auto held = pieces_.find(id);
  const Row* row = held == pieces_.end() ? nullptr : The<GeneralEquipInfo>().Find(held->second.EquipmentID);
  if (row) return {&held->second, row};
  Log("This Equip is not exist");
  return {};
}

}  // namespace game
