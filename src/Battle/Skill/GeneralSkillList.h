#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "Battle/Skill/GeneralSkillNode.h"
#include "Data/Table.h"

namespace game {

// What a general's skill does, and what has to be loaded for it.
struct GeneralSkillData {
  SkillNode rootNode;  // does nothing itself
  std::vector<std::string> buffList, resouresList, soldierIdList;
};

// The skills of generals, read once. A node with a fault is logged and left out with all that follows it.
class GeneralSkillList {
 public:
  void Init(std::string_view text);
  const GeneralSkillData* Find(const RowId& skill) const;  // null when there is none

 private:
  std::map<std::string, GeneralSkillData> skills_;
};

}  // namespace game
