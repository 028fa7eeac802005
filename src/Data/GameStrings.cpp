/*
 * Turns enum numbers and a quality number into words. The functions with a constexpr array of text
 * ids go through Find, which picks the id by number; number 0, a number past the array's end and a
 * 0 inside it all come out as "UNKNOWN". GetArmName and GetCountryName compare enum values
 * instead, so they don't depend on how those enums are numbered. Nothing here keeps state, so the
 * calls need no order.
 */
#include "Data/GameStrings.h"

#include <span>

#include "Data/ConfigData/TextConfigData.h"
#include "Data/TextConfigMapping.h"

namespace game::GameStrings {

namespace {

constexpr int Attack = 80040410, Defense = 80040610, Hp = 80040510;
constexpr int ExplosionResist = 80140410, BurnResist = 80140510;
constexpr int Hit = 80180210, AttackSpeed = 80180310, AttackDistance = 80180410, MoveSpeed = 80180510;
constexpr int Population = 80180710;

// Text ids by number, from 1 on; 0 where there is no name.
constexpr int PropertyNames[] = {
    Attack, Defense, 0,   ExplosionResist, BurnResist, AttackDistance, MoveSpeed, Population,
    0,      0,       Hit, AttackSpeed};
// Three runs of the same five names, so effects five apart read alike: 2, 7 and 12 all give
// Defense.
constexpr int EnhancePropertyNames[] = {Attack, Defense, Hp, ExplosionResist, BurnResist,
                                        Attack, Defense, Hp, ExplosionResist, BurnResist,
                                        Attack, Defense, Hp, ExplosionResist, BurnResist};
// The first five numbers have no text: 5 gives "UNKNOWN", 6 gives 5555402.
constexpr int LocalBuildingNames[] = {0, 0, 0, 0, 0, 5555402, 5555502, 5555602, 5555702, 5555802};
constexpr int ArmyTypeNames[] = {5503402, 5503502, 5503602};
constexpr int SoldierSecondTypes[] = {15535616, 15535617, 15535618, 15535619, 15535620, 15535621,
                                      15535622, 15535623, 15535624, 15535625, 15535626, 15535627,
                                      15535628, 15535629, 15535630, 15535631, 15535632, 15535633};
constexpr int SoldierQualitys[] = {15535611, 15535612, 15535613, 15535614, 15535615};
constexpr int Nations[] = {20000023, 20000024, 20000025, 20000026};

// Numbers count from 1 and indexes from 0. With the three army types, 3 reads index 2, while 0 and
// 4 give 0, the sign for no text.
int Find(std::span<const int> ids, int number) {
  return number > 0 && number <= int(ids.size()) ? ids[number - 1] : 0;
}

std::string NameOf(std::span<const int> ids, int number) {
  const int id = Find(ids, number);
  return id ? GetText(id) : "UNKNOWN";
}

}  // namespace

std::string GetPropertyName(E_PropertyType property) { return NameOf(PropertyNames, int(property)); }
std::string GetTechPropertyName(E_TechAffectType effect) { return NameOf(EnhancePropertyNames, int(effect)); }
std::string GetArmyTypeNames(E_SOLDIERTYPE type) { return NameOf(ArmyTypeNames, int(type)); }
std::string GetSoldierSecondType(E_SOLDIERSECONDTYPE type) { return NameOf(SoldierSecondTypes, int(type)); }
std::string GetSoldierQuality(int star) { return NameOf(SoldierQualitys, star); }
std::string GetNation(E_Nations nation) { return NameOf(Nations, int(nation)); }

std::string GetLocalBuildingNameId(E_BuildingTypeId building) {
  const int id = Find(LocalBuildingNames, int(building));
  return id ? std::to_string(id) : "UNKNOWN";
}

std::string GetArmName(E_SOLDIERTYPE type) {
  using namespace TextConfigMapping;
  // Tank takes whatever is neither infantry nor vehicle.
  const char* id = type == E_SOLDIERTYPE::INFANTRY  ? FootMan
                   : type == E_SOLDIERTYPE::VEHICLE ? Carrier
                                                    : Tank;
  return GetText(id);
}

std::string GetCountryName(E_Nations nation) {
  using namespace TextConfigMapping;
  switch (nation) {
    case E_Nations::England: return GetText(UK);
    case E_Nations::Soviet: return GetText(SU);
    case E_Nations::America: return GetText(US);
    case E_Nations::Germany: return GetText(GER);
  }
  // Reached by a value outside the four cases.
  return "UNKNOWN";
}

}  // namespace game::GameStrings
