/*
 * Keeps the generals' equipment by item id and hands out a piece only together with its table row,
 * so that a caller has to test just one of the two.
 */
#include "Data/PlayerData/PlayerGeneralEquipsData.h"

#include "Data/ConfigData/EquipTables.h"
#include "Framework/The.h"
#include "Global/Whole.h"
#include "struct.pb.h"

namespace game {

void PlayerGeneralEquipsData::UpdateEquipmentData(const protomessage::BagEquipInfo& piece) {
  // Replaces the whole record. Defense is not set from the message and so takes its default of 300
  // each time.
  pieces_[piece.equipmentitemid()] = {.EquipmentItemID = piece.equipmentitemid(),
                                      .EquipmentID = std::to_string(piece.equipmentid()),
                                      .level = InRange(piece.level()),
                                      .Color = InRange(piece.color()),
                                      .SkillItemID = std::to_string(piece.skillitemid()),
                                      .Skilllevel = InRange(piece.skilllevel()),
                                      .state = piece.state(),
                                      .Experience = InRange(piece.experience()),
                                      .FightingForce = InRange(piece.fightingforce())};
}

auto PlayerGeneralEquipsData::GetEquipData(const std::string& id) const -> Known {
  const auto held = pieces_.find(id);
  // A piece that is not held and one whose kind the table lacks both end in an empty row, and so
  // in the same log and empty result.
  const Row row = held == pieces_.end() ? Row() : The<GeneralEquipInfo>().Find(held->second.EquipmentID);
  if (row) return {&held->second, row};
  Log("This Equip is not exist");
  return {};
}

}  // namespace game
