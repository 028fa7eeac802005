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

// The generals, and what they are worth. A general's card id is also the item id of the one that the player
// has.
class GeneralHelper
    : public NamedTable<"General", "GeneralBaseInfo miss ID:{}", LogError, SurplusCells::Skip> {
 public:
  Row GetGeneralInfo(const RowId& general) const;  // empty for 0, too, which is no general

  // Attack, defence, health and resistances; 0 for anything else.
  static double GetBaseProperty(const Row& general, E_PropertyType property);
  double GetProperty(const GeneralData& general, E_PropertyType property) const;
  double GetPropertyByGeneralLevel(const RowId& general, E_PropertyType property, int level) const;
  // The stars of the one that the player has, or else those that the table shows.
  int GetGeneralColor(const RowId& general) const;

  std::string GetGeneralSourceName(const RowId& general) const;
  std::string GetGeneralName(const RowId& general) const;       // of an owned one with its quality: "Name +2"
  std::string GetGeneralBiography(const RowId& general) const;  // "0" without a row
  std::optional<std::string> GetGeneralIDByDebris(const RowId& piece) const;

  // The places of the skills that the player's general has, or else of those that he could have.
  GeneralSkillSlots GetGeneralActiveSkill(const RowId& general) const;
  GeneralSkillSlots GetGeneralPassiveSkill(const RowId& general) const;
  GeneralSkillSlots GetGeneralActiveSkillByData(const GeneralData& general) const;  // only those that he has
  // Those that he could have, whatever the player's general has.
  GeneralSkillSlots GetConfiguredActiveSkill(const RowId& general) const;
  GeneralSkillSlots GetConfiguredPassiveSkill(const RowId& general) const;
  // Active ones first. Empty when the tables lack one of them.
  std::vector<GeneralSkillDisplay> GetAllSkillInfo(const RowId& general) const;

  bool IsGeneralCanUpgrade(const RowId& general) const;
  bool IsGeneralUpgrading(const RowId& general) const;
};

}  // namespace game
