#pragma once

#include "Data/ConfigData/EquipTables.h"
#include "Global/Enums.h"

namespace game {

struct SoldierEquipData;

// What equipment gives. The type is a property of the card, on which it acts in its own way (see
// GetEquipPropertyFactor), or 100 + the property, to which it adds, or 200 + the property, from which it
// takes.
struct EquipProperty {
  int type = 0;
  double value = 0;  // 0.05 is 5 percent
  E_Value_Type value_type = E_Value_Type::Normal;
};
using EquipProperties = std::vector<EquipProperty>;  // percentages and plain values of a type added up

struct EquipPropertyInfo : EquipProperty {
  std::string desc;  // its name in the player's language
  IconPair icon;
};

struct SuitPropertyInfo : EquipProperty {
  std::string id, name, desc;
  int num = 0;  // the pieces that it takes; 0 for a blank line
};

// What the equipment of soldier cards is worth. Only the player's own cards wear any.
namespace SoldierEquipHelper {

std::string_view GetEquipTypeName(E_Soldier_Equip_Type place);
int GetEquipPropertyFactor(E_PropertyType property);  // -1 for a cost, which equipment lowers, else 1

// Of a kind of piece.
EquipPropertyInfo GetMainPropertyInfo(const RowId& kind, int level);
std::optional<EquipPropertyInfo> GetDeputyPropertyInfo(const RowId& kind, const RowId& attribute, int level);
// All that a piece shows, its main value first.
std::vector<EquipPropertyInfo> GetPropertyInfos(const SoldierEquipData& piece);
std::string GetSuitPropertyStr(const RowId& suit, int pieces);  // for 2 or 4 pieces; "" without a suit

EquipProperties GetEquipAllPropertyValues(const std::string& piece);
// Two lines for the screens; none for a card that the player has not.
std::vector<SuitPropertyInfo> GetAllSuitPropertyInfoBySoldierId(const std::string& card);
EquipProperties GetSoldierEquipsPropInfoByCardUID(const std::string& card);  // of its pieces and their suits

// What a card's equipment adds to a property of this value.
double AddEquipProp(const std::string& card, E_PropertyType property, double value);
double AddEquipProp(const EquipProperties& equipment, E_PropertyType property, double value);

}  // namespace SoldierEquipHelper

}  // namespace game
