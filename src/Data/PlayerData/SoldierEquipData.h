#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace protomessage {
class SoldierEquipInfo;
}

namespace game {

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
};

}  // namespace game
