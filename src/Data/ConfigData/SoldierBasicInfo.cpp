/*
 * Parses the rows of the soldier tables into SoldierBasic records, reading all cells in the
 * constructor so that later code works with typed fields. Init takes the text of one table, hands
 * it to Add and calls KeepRecords whether Add succeeds or throws. GetFirst then picks a record out
 * of what has been added.
 */
#include "Data/ConfigData/SoldierBasicInfo.h"

#include "Data/ConfigData/CardConfigData.h"

namespace game {

namespace {

// Asks Id before Number, because a plain number couldn't tell an unset condition from one of 0.
std::optional<double> Condition(const Row& row, std::string_view column) {
  return row.Id(column) ? std::optional(row.Number(column)) : std::nullopt;
}

// The result follows the order of the list below, not that of the cell. Types are found as text
// within the cell, so any separator will do, but no type's number may be part of another's.
std::vector<E_SOLDIERTYPE> SpecialTargets(const std::string& types) {
  using enum E_SOLDIERTYPE;
  // Has to come before the search, which would take the digit in "-1" for a type.
  if (types == "-1") return {INFANTRY, VEHICLE, TANK};
  std::vector<E_SOLDIERTYPE> targets;
  for (E_SOLDIERTYPE type : {INFANTRY, VEHICLE, TANK}) {
    if (types.find(ToText(int(type))) != types.npos) targets.push_back(type);
  }
  return targets;
}

}  // namespace

// Crit is stored in thousandths, so 250 becomes a chance of 0.25. In entail and follow it is "0"
// that means yes, while type_2 marks a boss with "1".
SoldierBasic::SoldierBasic(const Row& row)
    : id(row.Key()),
      name(row.Text("Name")),
      modelId(row.Text("ModelID")),
      aiId(row.Text("ai_id")),
      type(row.Kind<E_SOLDIERTYPE>("Type")),
      secondType(row.Kind<E_SOLDIERSECONDTYPE>("secondType")),
      isBoss(row.Text("type_2") == "1"),
      attack(row.Number("Damage")),
      defense(row.Number("Defense")),
      health(row.Number("health")),
      burnResist(row.Number("Burn_res")),
      explosionResist(row.Number("Explode_res")),
      critical(row.Number("Crit") / 1000),
      speed(row.Number("speed")),
      alertRange(row.Number("alertRage")),
      population(row.Number("Population")),
      energyUse(row.Number("energyUse")),
      supply(row.Number("supply")),
      treatTime(row.Number("treat_time")),
      enterFireDelay(row.Number("attack_cd")),
      exitFireDelay(row.Number("retract_cd")),
      coversInfantry(row.Text("entail") == "0"),
      followsTanks(row.Text("follow") == "0"),
      skills{row.Id("Skill1"), row.Id("Skill2"), row.Id("Skill3"), row.Id("Skill4")},
      skillPeriod(row.Number("time_interval")),
      ragePerShot(Condition(row, "Condition1")),
      specialHealth(Condition(row, "Condition2")),
      specialTargets(SpecialTargets(row.Text("parameter_2"))),
      firstRage(row.Number("init_energy")),
      energyBallChance(row.Number("energy_odds")),
      energyBall(row.Id("energy_id")) {}

void SoldierBasicInfo::Init(std::string text) {
  try {
    Add(std::move(text));
  } catch (...) {
    KeepRecords();  // the rows before the fault count
    // The caller still learns of the fault, though the records are already kept.
    throw;
  }
  KeepRecords();
}

const SoldierBasic* SoldierBasicInfo::GetFirst(const std::vector<IdCount>& soldiers) const {
  return soldiers.empty() ? nullptr : Get(soldiers[0].id);
}

}  // namespace game
