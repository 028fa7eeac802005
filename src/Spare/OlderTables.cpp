/*
 * Reads tables whose text carries no column names, by putting a list of names kept here in front
 * of it, and works out a few values from their rows. ReadOlderTable comes first: the other
 * functions take the tables, rows or cells it yields, and the rows are asked for cells by those
 * names. Nothing is kept between calls.
 */
#include "Spare/OlderTables.h"

#include "Framework/Fault.h"
#include "Global/Texts.h"

namespace game {

namespace {

// Names are matched to cells by position, so their order must follow the files.
constexpr std::pair<std::string_view, std::string_view> columnsOf[] = {
    {"soldier",
     "id|type|model|actions|ragdoll|ragdollBodies|ragdollItems|hp|armour|explodeRes|burnRes|speed|"
     "alertDistance|magazine|error|skill|damage|skill1|condition1|damage1|skill2|condition2|damage2|"
     "attackLevels|population|agentRadius|angularSpeed"},
    {"effect", "id|name|type|LifeTime|speed|elevation"},
    {"birth",
     "ID|name|activeType|activeType_para|closeType|closeType_para|camp|birthType|birthType_para|waveTime|"
     "stayArmyList|moveState|path"},
    {"explode", "id|radius|force|upwards|harmType"},
    {"Buff", "id|name|battleType|subType|type|valueType|value|valueEnum|totalTime|interval|effect"},
    {"Card", "id|icon|quality|star|level|soldiers|type|total"},
    {"strategy_skill",
     "ID|name|skillType|skillNum|harmValue|harmType|harmRadius|effectBefore|effectNow|effectEnd|coldTime|"
     "AllTime|DetaTime|RandomRadius|UseStyle|buffID|IconName"}};

std::string_view ColumnsOf(const std::string& name) {
  for (const auto& [table, columns] : columnsOf) {
    if (table == name) return columns;
  }
  throw Fault("there is no older table " + name);
}

}  // namespace

Table ReadOlderTable(const std::string& name, const std::string& text) {
  Table table(name, SurplusCells::Skip);
  // The text begins with records at once, so a row of names and a "#" row are put in front of
  // them.
  table.Read(std::string(ColumnsOf(name)) + "\r\n#\r\n" + text);
  return table;
}

std::vector<std::string> GetEffect(const std::string& cell) {
  return cell == "-1" ? std::vector<std::string>() : lua_string_split(cell, ',');
}

double TotalPopulation(const Row& card, const Table& soldiers) {
  double total = 0;
  for (const auto& part : card.Entries("soldiers", 2)) {
    const Row soldier = soldiers.Find(part[0]);
    // A soldier missing from the table, or a count that is no number, adds nothing. 3 soldiers of
    // population 2 and 1 of population 4 make 10.
    if (soldier) total += ToNumber(part[1]).value_or(0) * soldier.Number("population");
  }
  return total;
}

std::map<std::string, BirthTrigger> MonsterInfo_AddMonsterBirthAttribute(const Table& births) {
  std::map<std::string, BirthTrigger> triggers;
  const auto add = [&](const Row& birth, const std::string& type, const char* func) {
    if (birth.Text(type) != "2") return;
    // try_emplace leaves an existing trigger alone, so later births add their ID but the first
    // one's func stays.
    BirthTrigger& trigger =
        triggers.try_emplace(birth.Text(type + "_para"), BirthTrigger{func}).first->second;
    trigger.BornID.push_back(birth.Text("ID"));
  };
  for (const Row& birth : births) {
    add(birth, "activeType", "Open");
    add(birth, "closeType", "Close");
  }
  return triggers;
}

std::map<std::string, StayArmy> StayArmies(const Row& birth) {
  std::map<std::string, StayArmy> armies;
  for (const auto& part : birth.Entries("stayArmyList", 3)) {
    // An id that comes twice keeps its last entry.
    armies[part[0]] = {ToNumber(part[1]).value_or(0), ToNumber(part[2]).value_or(0)};
  }
  return armies;
}

}  // namespace game
