#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "host/Types.h"

namespace game {

enum class AITYPE { FOOTMAN_ALL, FOOTMAN_ALERT, TANK_ALL, MEDIC };

// How the soldiers of a squad stand and when they call for aid.
struct AIInfo {
  std::vector<host::Vec2> teamPos1, teamPos2;  // beside and behind the captain, on the march and in attack
  AITYPE AIType{};
  bool enableCallAid = false;
  double callAidHpPercent = 0;
  double callAidBackDistance = 0;
  double callAidWaitTime = 0;  // seconds
};

// A table in a form of its own: "|" ends a record, "," parts its fields, and there is no header.
class AIListInfo {
 public:
  void Init(std::string_view text);
  const AIInfo* Get(const std::string& id) const;  // null when there is none

 private:
  std::unordered_map<std::string, AIInfo> records_;
};

}  // namespace game
