#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "Data/Table.h"
#include "Framework/The.h"

namespace protomessage {
class BagEquipInfo;
}

namespace game {

// A piece of equipment of a general.
struct EquipmentData {
  std::string EquipmentItemID;  // this piece
  std::string EquipmentID;      // its kind
  int level = 0, Color = 0;
  std::string SkillItemID;
  int Skilllevel = 0, state = 0;
  std::int64_t Experience = 0, FightingForce = 0;
  int Defense = 300;
};

// The equipment that the player has for his generals.
class PlayerGeneralEquipsData : public OfAccount {
 public:
  void UpdateEquipmentData(const protomessage::BagEquipInfo& piece);
  void RemoveEquipmentDataItem(const std::string& id) { pieces_.erase(id); }

  struct Known {
    const EquipmentData* piece = nullptr;
    Row row;
  };
  Known GetEquipData(const std::string& id) const;  // both or, logged, none

 private:
  std::map<std::string, EquipmentData> pieces_;
};

}  // namespace game
