#pragma once

#include <map>

#include "Data/Table.h"

// Tables of an older form: their cells go by position, and their first two rows are records like the others.
namespace game {

// By the name of the file: "soldier", "effect", "birth", "explode", "Buff", "Card" or "strategy_skill". The
// source has the names of the columns.
Table ReadOlderTable(const std::string& name, const std::string& text);

// The effects in a cell of "strategy_skill"; "-1" is none.
std::vector<std::string> GetEffect(const std::string& cell);

// How many places the soldiers of a row of "Card" take.
double TotalPopulation(const Row& card, const Table& soldiers);

// The spawn points that a trigger opens or closes; the first one says which.
struct BirthTrigger {
  std::string func;  // "Open" or "Close"
  std::vector<std::string> BornID;
};
std::map<std::string, BirthTrigger> MonsterInfo_AddMonsterBirthAttribute(const Table& births);

struct StayArmy {
  double total, single;
};
std::map<std::string, StayArmy> StayArmies(const Row& birth);

}  // namespace game
