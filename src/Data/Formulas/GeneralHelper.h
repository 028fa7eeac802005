#pragma once

#include <array>
#include <optional>

#include "Data/ConfigData/ConfigTable.h"
#include "Global/Enums.h"

namespace game {

struct GeneralData;

struct GeneralSkillSlot {
  std::string skillID;
  // Of a general whom the player has not, false and 0.
  bool state = false;  // whether it is open
  int unlockLevel = 0;
};
using GeneralSkillSlots = std::array<std::optional<GeneralSkillSlot>, 3>;

struct GeneralSkillDisplay {
  IconPair skillicon;
  std::string name, detail;  // in the player's language
};

// What generals are worth. A general's card id is also the item id of the one that the player has.
namespace GeneralHelper {

Row GetGeneralInfo(const RowId& general);  // empty for 0, too, which is no general

// Attack, defence, health and resistances; 0 for anything else.
double GetBaseProperty(const Row& general, E_PropertyType property);
double GetProperty(const GeneralData& general, E_PropertyType property);
double GetPropertyByGeneralLevel(const RowId& general, E_PropertyType property, int level);
// The stars of the one that the player has, or else those that the table shows.
int GetGeneralColor(const RowId& general);

std::string GetGeneralSourceName(const RowId& general);
std::string GetGeneralName(const RowId& general);       // of an owned one with its quality: "Name +2"
std::string GetGeneralBiography(const RowId& general);  // "0" without a row
std::optional<std::string> GetGeneralIDByDebris(const RowId& piece);

// The places of the skills that the player's general has, or else of those that he could have.
GeneralSkillSlots GetGeneralActiveSkill(const RowId& general);
GeneralSkillSlots GetGeneralPassiveSkill(const RowId& general);
GeneralSkillSlots GetGeneralActiveSkillByData(const GeneralData& general);  // only those that he has
// Those that he could have, whatever the player's general has.
GeneralSkillSlots GetConfiguredActiveSkill(const RowId& general);
GeneralSkillSlots GetConfiguredPassiveSkill(const RowId& general);
// Active ones first. Empty when the tables lack one of them.
std::vector<GeneralSkillDisplay> GetAllSkillInfo(const RowId& general);

bool IsGeneralCanUpgrade(const RowId& general);
bool IsGeneralUpgrading(const RowId& general);

}  // namespace GeneralHelper

}  // namespace game
