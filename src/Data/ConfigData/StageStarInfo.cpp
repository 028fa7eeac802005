/*
 * Writes the sentence that tells the player how to earn a star. The row of the condition names a
 * text with a gap, and ShownValue fills the gap: the type of the condition decides whether its
 * value is a number to show or an id to turn into a name.
 */
#include "Data/ConfigData/StageStarInfo.h"

#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/GeneralTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/Labels.h"
#include "Data/TextConfigMapping.h"

namespace game {

namespace {

// Numbered otherwise than soldiers are.
std::string GetSoloderValuewithType(const std::string& type) {
  if (type == "1") return GetText(TextConfigMapping::FootMan);
  if (type == "2") return GetText(TextConfigMapping::Tank);
  if (type == "3") return GetText(TextConfigMapping::Carrier);
  return "";
}

std::string NameIn(const Row& row, std::string_view column) { return row ? GetText(row.Text(column)) : ""; }

// For limitTime a value of "90" is shown as it is; for designatedCard it is the id of a card,
// whose name is shown instead.
std::string ShownValue(const Row& condition) {
  const std::string value = condition.Text("value");
  switch (condition.Kind<StageClearance>("type")) {
    // Clearing the stage has no amount to show.
    case StageClearance::clearanceLevel: return "";
    case StageClearance::limitArms: return GetSoloderValuewithType(value);
    case StageClearance::designatedCard: return NameIn(The<CardConfigData>().Find(value), "cardname");
    case StageClearance::designatedSkill: return NameIn(The<AdjutantInfoList>().Find(value), "name");
    case StageClearance::designatedHero: return NameIn(GeneralHelper::GetGeneralInfo(value), "Name");
    // Limits and counts, such as gold, seconds and losses, are already readable.
    default: return value;
  }
}

}  // namespace

std::string StageStarConfig::GetStarDescriptByStarID(const RowId& id) const {
  const Row condition = Get(id);
  return condition ? FormatText(GetText(condition.Text("des")), {ShownValue(condition)}) : "";
}

}  // namespace game
