/*
 * Answers questions about a general by joining two sources: the row of the configuration tables
 * and, where there is one, the general that the player owns. Properties come out of PropertyAt,
 * which takes level and stars as arguments, so one formula serves both an owned general and a
 * level that is only supposed. Skills go through Slots, which lays the configured places over the
 * owned skill list. Nothing is kept here between calls; each looks up its tables and player data
 * anew.
 */
#include "Data/Formulas/GeneralHelper.h"

#include <algorithm>
#include <fmt/format.h>

#include "Data/ConfigData/GeneralTables.h"
#include "Data/ConfigData/GrowthTables.h"
#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Labels.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Framework/The.h"
#include "enum.pb.h"

namespace game {

namespace {

PlayerGeneralsData::General OwnGeneral(const RowId& general) {
  return The<PlayerGeneralsData>().GetGeneralDataById(general.text);
}

// The base value plus growth for each level above the first, so level 1 and anything below it give
// the bare base value. With a base of 100, a growth of 4 and a star ratio of 1.5, level 11 gives
// 100 + 10 * 4 * 1.5 = 160. Without a row the result is 0.
double PropertyAt(int level, const RowId& general, int color, E_PropertyType property) {
  const Row row = GeneralHelper::GetGeneralInfo(general);
  if (!row) return 0;
  const double growth = The<GeneralUpgradeConfigData>().GetRatio(general, color, property);
  const double starRatio =
      The<GeneralUpgradeStarConfigData>().GetRatio(color, row.Kind<E_SOLDIERTYPE>("Type"), property);
  return GeneralHelper::GetBaseProperty(row, property) + std::max(level - 1, 0) * growth * starRatio;
}

enum class Missing { Configured, None };  // what stands for a skill that the general has not

// A skill keeps its place: a general with nothing but a second skill fills slots[1] and leaves the
// other two without a value. Without a row all three stay so. A null list counts as one in which
// no skill is found.
GeneralSkillSlots Slots(const Row& row, std::string_view column, const GeneralSkills* skills,
                        Missing missing = Missing::Configured) {
  GeneralSkillSlots slots;
  for (int place = 1; row && place <= 3; ++place) {
    std::vector<std::string> cell = row.List(fmt::format("{}{}", column, place));
    // A cell may hold fewer than two parts; after this both can be read, and what was absent is an
    // empty string.
    cell.resize(2);  // the skill and its unlock level
    if (cell[0].empty() || cell[0] == "-1") continue;
    const GeneralSkill* skill =
        skills ? FindSkill(*skills, cell[0], protomessage::ProtoSkillIndex(place)) : nullptr;
    if (skill) {
      slots[place - 1] = {skill->SkillID, skill->state == protomessage::OPEN_YES, ToWhole(cell[1])};
    } else if (missing == Missing::Configured) {
      // Also reached for an owned general whose list lacks the skill. The unlock level in the cell
      // is not passed on.
      slots[place - 1] = {cell[0]};
    }
  }
  return slots;
}

std::string TextOf(const Row& row, std::string_view column) { return GetText(row.Text(column)); }

}  // namespace

namespace GeneralHelper {

Row GetGeneralInfo(const RowId& general) {
  return general.text.empty() || general.text == "0" ? Row() : The<GeneralBaseInfo>().Get(general);
}

double GetBaseProperty(const Row& general, E_PropertyType property) {
  switch (property) {
    case E_PropertyType::Attack: return general.Number("ATK");
    case E_PropertyType::Defense: return general.Number("DEF");
    case E_PropertyType::HpMax: return general.Number("HP");
    case E_PropertyType::BurnResist: return general.Number("Burn");
    case E_PropertyType::ExplosionResist: return general.Number("Explode");
    default: return 0;
  }
}

double GetProperty(const GeneralData& general, E_PropertyType property) {
  return PropertyAt(general.Level, general.CardID, general.Star, property);
}

// The level is the caller's, but the stars are those of GetGeneralColor, so an owned general is
// reckoned with the stars he has now.
double GetPropertyByGeneralLevel(const RowId& general, E_PropertyType property, int level) {
  return PropertyAt(level, general, GetGeneralColor(general), property);
}

int GetGeneralColor(const RowId& general) {
  if (const auto owned = OwnGeneral(general)) return owned->Star;
  if (const Row row = GetGeneralInfo(general)) return row.Whole("star");
  LogError("GetGeneralColor generalID" + general.text);
  return 0;
}

std::string GetGeneralSourceName(const RowId& general) {
  const Row row = GetGeneralInfo(general);
  return row ? TextOf(row, "Name") : "";
}

std::string GetGeneralName(const RowId& general) {
  const auto owned = OwnGeneral(general);
  // Quality counts from 1: at 1 the name stands alone, at 3 it ends in " +2".
  const int above = owned ? int(owned->Quality) - 1 : 0;
  return GetGeneralSourceName(general) + (above > 0 ? fmt::format(" +{}", above) : "");
}

std::string GetGeneralBiography(const RowId& general) {
  if (const Row row = GetGeneralInfo(general)) return TextOf(row, "biography");
  LogError("GetGeneralBiography generalID" + general.text);
  return "0";
}

// Goes through the table in its order and stops at the first match, so if two generals shared a
// piece, the earlier row would win. No match is logged and gives no value.
std::optional<std::string> GetGeneralIDByDebris(const RowId& piece) {
  for (const Row& row : The<GeneralBaseInfo>()) {
    if (row.Text("debris") == piece.text) return row.Key();
  }
  LogError("GetGeneralIDByDebris miss debris:" + piece.text);
  return {};
}

GeneralSkillSlots GetGeneralActiveSkill(const RowId& general) {
  const auto owned = OwnGeneral(general);
  return Slots(GetGeneralInfo(general), "general_skill", owned ? &owned->initiativeSkillList : nullptr);
}

GeneralSkillSlots GetGeneralPassiveSkill(const RowId& general) {
  const auto owned = OwnGeneral(general);
  return Slots(GetGeneralInfo(general), "Passive_Skill", owned ? &owned->SkillList : nullptr);
}

GeneralSkillSlots GetGeneralActiveSkillByData(const GeneralData& general) {
  return Slots(GetGeneralInfo(general.CardID), "general_skill", &general.initiativeSkillList, Missing::None);
}

GeneralSkillSlots GetConfiguredActiveSkill(const RowId& general) {
  return Slots(GetGeneralInfo(general), "general_skill", nullptr);
}

GeneralSkillSlots GetConfiguredPassiveSkill(const RowId& general) {
  return Slots(GetGeneralInfo(general), "Passive_Skill", nullptr);
}

// Built on the slot getters, so configured skills that an owned general lacks are shown, too.
std::vector<GeneralSkillDisplay> GetAllSkillInfo(const RowId& general) {
  std::vector<GeneralSkillDisplay> all;
  for (const auto& slot : GetGeneralActiveSkill(general)) {
    if (!slot) continue;
    const Row row = The<GeneralSkillConfigData>().Get(slot->skillID);
    if (!row) return {};
    all.push_back({row.Icon("skillicon"), TextOf(row, "name"),
                   GlobalFunction_GetPropertyDesc(TextOf(row, "text"), row)});
  }
  for (const auto& slot : GetGeneralPassiveSkill(general)) {
    if (!slot) continue;
    const Row row = The<GeneralPassiveSkillConfigData>().Find(slot->skillID);
    if (!row) return {};
    all.push_back(
        {row.Icon("ICON"), TextOf(row, "Name"), GlobalFunction_GetPropertyDesc(TextOf(row, "des"), row)});
  }
  return all;
}

// The cap is that of the first star plus a step for each further one: with 20 and 10, three stars
// allow 20 + 2 * 10 = 40, so level 39 may rise and level 40 may not. A general whom the player has
// not, or a missing constant, gives false.
bool IsGeneralCanUpgrade(const RowId& general) {
  const auto owned = OwnGeneral(general);
  const auto firstCap = The<PublicConstVariable>().Find("Level_MAX_General_star1");
  const auto perStar = The<PublicConstVariable>().Find("Level_MAX_General_starADD");
  if (!owned || !firstCap || !perStar) return false;
  return owned->Level < *firstCap + (owned->Star - 1) * *perStar;
}

bool IsGeneralUpgrading(const RowId& general) {
  const auto owned = OwnGeneral(general);
  return owned && owned->remainingUpgradeTime > 0;
}

}  // namespace GeneralHelper

}  // namespace game
