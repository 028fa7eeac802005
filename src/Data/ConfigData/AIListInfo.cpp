/*
 * Parses the squad table into records by id: Init splits the text, ToAIInfo turns the fields of a
 * record into an AIInfo, and Get looks it up.
 */
#include "Data/ConfigData/AIListInfo.h"

#include "Framework/Find.h"
#include "Global/Geometry.h"
#include "Global/Whole.h"

namespace game {

namespace {

std::vector<host::Vec2> SplitTeamVector2(std::string_view field) {
  std::vector<host::Vec2> positions;
  for (const std::string& part : lua_string_split(field, '@')) positions.push_back(ToPoint(part));
  return positions;
}

AIInfo ToAIInfo(std::vector<std::string> fields) {
  // Pads a short record, so that the indexes up to 7 are valid; a missing or unreadable number
  // then becomes 0.
  fields.resize(8);
  const auto number = [&](int field) { return ToNumber(fields[field]).value_or(0); };
  return {.teamPos1 = SplitTeamVector2(fields[1]),
          .teamPos2 = SplitTeamVector2(fields[2]),
          .AIType = AITYPE(ToWhole(number(3))),
          .enableCallAid = fields[4] == "True",
          .callAidHpPercent = number(5),
          .callAidBackDistance = number(6),
          .callAidWaitTime = number(7)};
}

}  // namespace

void AIListInfo::Init(std::string_view text) {
  for (const std::string& record : GlobalFunction_String_split(text, "|")) {
    // An empty record ends the reading, not just this step: in "a,…||b,…" record b is never
    // stored.
    if (record.empty()) return;
    const std::vector<std::string> fields = GlobalFunction_String_split(record, ",");
    // A repeated id replaces the earlier record.
    records_[fields[0]] = ToAIInfo(fields);
  }
}

const AIInfo* AIListInfo::Get(const std::string& id) const { return FindIn(records_, id); }

}  // namespace game
