/*
 * Turns the equipment of soldier cards into property values. The ids on a card are resolved to
 * Pieces; each gives a main value and deputy values, SuitSteps finds the suit bonuses, and Add
 * merges them into one list by type and form. AddEquipProp reads that list through ValueOf and
 * works out what it adds to a given value. For display, a second path through Named gives single
 * values with their names and icons.
 */
#include "Data/Formulas/SoldierEquipHelper.h"

#include <fmt/format.h>
#include <map>

#include "Data/ConfigData/TextConfigData.h"
#include "Data/Labels.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerEquipsData.h"
#include "Framework/Find.h"
#include "Framework/The.h"

namespace game {

using enum E_Value_Type;

namespace {

// Linear from level 1: a value_main of 50 and a main_change of 5 give 65 at level 4. The form is
// left at Normal, so a main value is never taken for a percentage.
EquipProperty MainProperty(const Row& kind, int level) {
  return {.type = kind.Whole("type_main"),
          .value = kind.Number("value_main") + kind.Number("main_change") * (level - 1)};
}

// Percentages become shares.
EquipProperty MakeProperty(int type, E_Value_Type form, double value) {
  // 5 as Percent becomes 0.05, ready to be multiplied by a value. Any other form keeps its number
  // and is marked Normal.
  return form == Percent ? EquipProperty{type, value / 100, Percent} : EquipProperty{type, value};
}

// Adds up the attribute's own value, the first amount for the quality of the piece and a step for
// each level above 1. With 2, 1 and 0.5, level 3 gives 2 + 1 + 0.5 * 2 = 4, which as Percent ends
// as 0.04. An unknown attribute or quality gives no value.
std::optional<EquipProperty> DeputyProperty(const Row& kind, int quality, const RowId& id, int level) {
  const EquipAttribute* attribute = The<SoldierEquipTypeConfigData>().Get(id);
  if (!attribute) return {};
  const auto* growth = FindIn(attribute->growths, quality);
  if (!growth) {
    LogError(fmt::format("equipId : {} quality{} property is not exsit", kind.Key(), quality));
    return {};
  }
  const auto& [first, perLevel] = *growth;
  // The id of the attribute doubles as the type of the property.
  return MakeProperty(ToWhole(id.text), attribute->valueType,
                      attribute->value + first + perLevel * (level - 1));
}

// A type that the table lacks keeps its value and goes without name and icon.
EquipPropertyInfo Named(const EquipProperty& property) {
  const EquipAttribute* attribute = The<SoldierEquipTypeConfigData>().Get(property.type);
  if (!attribute) return {property};
  return {property, GetText(attribute->name), attribute->icon};
}

// A piece that the player has and the table knows.
struct Piece {
  std::shared_ptr<SoldierEquipData> data;
  Row kind;
};

// Both parts must be found, so whoever holds a Piece can use data and kind without testing them.
std::optional<Piece> FindPiece(const std::optional<std::string>& id) {
  const auto data = The<PlayerEquipsData>().GetSoldierEquipDataByUUID(id);
  const Row kind = data ? data->KindRow() : Row();
  return kind ? std::optional(Piece{data, kind}) : std::nullopt;
}

std::vector<Piece> PiecesOf(const CardData& card) {
  std::vector<Piece> pieces;
  for (const auto& id : card.equipIds) {
    if (const auto piece = FindPiece(id)) pieces.push_back(*piece);
  }
  return pieces;
}

// Refers to the suit in its table instead of copying it, so a step is for use at once and not for
// keeping. The number of pieces is also the key of the bonus.
struct SuitStep {
  std::string id;
  const EquipSuit& suit;
  int pieces;

  EquipProperty Property() const {
    const EquipSuit::Bonus& bonus = suit.bonuses.at(pieces);
    return MakeProperty(bonus.attribute, bonus.valueType, bonus.value);
  }
};

// What is complete of the suits. With four places on a card these are two steps at most.
std::vector<SuitStep> SuitSteps(const std::vector<Piece>& pieces) {
  std::map<std::string, int> worn;
  for (const Piece& piece : pieces) ++worn[piece.kind.Text("suit")];
  // Pieces of no suit carry "0" and were counted with the rest; left in, they would be looked up
  // like a suit.
  worn.erase("0");
  std::vector<SuitStep> steps;
  for (const auto& [id, count] : worn) {
    const EquipSuit* suit = The<SoldierEquipSuitConfigData>().Get(id);
    // Four pieces of one suit earn both bonuses, three only that for 2, and two pairs of different
    // suits one each.
    for (const int step : {2, 4}) {
      if (suit && count >= step) steps.push_back({id, *suit, step});
    }
  }
  return steps;
}

// Keeps one entry for each pair of type and form. ValueOf relies on this, as it returns the first
// match and does not sum.
void Add(const EquipProperty& property, EquipProperties& all) {
  for (EquipProperty& same : all) {
    if (same.type != property.type || same.value_type != property.value_type) continue;
    same.value += property.value;
    return;
  }
  all.push_back(property);
}

double ValueOf(const EquipProperties& all, E_Value_Type form, int type) {
  for (const EquipProperty& property : all) {
    if (property.type == type && property.value_type == form) return property.value;
  }
  return 0;
}

EquipProperties PropertiesOf(const Piece& piece) {
  EquipProperties all{MainProperty(piece.kind, piece.data->level)};
  const int quality = piece.kind.Whole("quality");
  // Each deputy has a level of its own, apart from that of the piece.
  for (const auto& [attribute, level] : piece.data->deputyAttr) {
    if (const auto deputy = DeputyProperty(piece.kind, quality, attribute, level)) Add(*deputy, all);
  }
  return all;
}

}  // namespace

namespace SoldierEquipHelper {

std::string_view GetEquipTypeName(E_Soldier_Equip_Type place) {
  switch (place) {
    case E_Soldier_Equip_Type::Attack: return "Attack";
    case E_Soldier_Equip_Type::Defense: return "Defense";
    case E_Soldier_Equip_Type::Tactics: return "Tactics";
    case E_Soldier_Equip_Type::Supply: return "Supply";
    default: return "None";
  }
}

int GetEquipPropertyFactor(E_PropertyType property) {
  switch (property) {
    case E_PropertyType::Population:
    case E_PropertyType::Supply:
    case E_PropertyType::FightGoldCost:
    case E_PropertyType::TreatTime:
    case E_PropertyType::CutAttackDistance: return -1;
    default: return 1;
  }
}

EquipPropertyInfo GetMainPropertyInfo(const RowId& kind, int level) {
  const Row row = The<SoldierEquipConfigData>().Get(kind);
  return row ? Named(MainProperty(row, level)) : EquipPropertyInfo();
}

std::optional<EquipPropertyInfo> GetDeputyPropertyInfo(const RowId& kind, const RowId& attribute, int level) {
  const Row row = The<SoldierEquipConfigData>().Get(kind);
  const auto property = row ? DeputyProperty(row, row.Whole("quality"), attribute, level) : std::nullopt;
  return property ? std::optional(Named(*property)) : std::nullopt;
}

// Unlike PropertiesOf, this does not merge deputies of the same type; each gets its own entry. One
// that cannot be worked out is left out.
std::vector<EquipPropertyInfo> GetPropertyInfos(const SoldierEquipData& piece) {
  std::vector<EquipPropertyInfo> all{GetMainPropertyInfo(piece.equipTempId, piece.level)};
  for (const auto& [attribute, level] : piece.deputyAttr) {
    if (const auto deputy = GetDeputyPropertyInfo(piece.equipTempId, attribute, level))
      all.push_back(*deputy);
  }
  return all;
}

std::string GetSuitPropertyStr(const RowId& id, int pieces) {
  const EquipSuit* suit = The<SoldierEquipSuitConfigData>().Get(id);
  if (!suit) return "";
  const EquipSuit::Bonus& bonus = suit->bonuses.at(pieces);
  // The text shows the number as the table has it: a bonus that reads "5%" here is 0.05 in
  // SuitStep::Property.
  return FormatText(GetText(bonus.text), {ToText(bonus.value) + (bonus.valueType == Percent ? "%" : "")});
}

EquipProperties GetEquipAllPropertyValues(const std::string& id) {
  const auto piece = FindPiece(id);
  return piece ? PropertiesOf(*piece) : EquipProperties();
}

std::vector<SuitPropertyInfo> GetAllSuitPropertyInfoBySoldierId(const std::string& id) {
  const auto card = The<PlayerCardsData>().GetCardDataById(id);
  if (!card) {
    LogError("card uid :" + id + " is not exsit");
    return {};
  }
  std::vector<SuitPropertyInfo> lines;
  for (const SuitStep& step : SuitSteps(PiecesOf(*card))) {
    lines.push_back({step.Property(), step.id, GetText(step.suit.name),
                     GetSuitPropertyStr(step.id, step.pieces), step.pieces});
  }
  // With two steps at most, this only pads with blank lines and cuts none.
  lines.resize(2);
  return lines;
}

EquipProperties GetSoldierEquipsPropInfoByCardUID(const std::string& id) {
  const auto card = The<PlayerCardsData>().GetCardDataById(id);
  if (!card) return {};
  const std::vector<Piece> pieces = PiecesOf(*card);
  EquipProperties all;
  // Suits need all pieces together to be counted, so the pieces are resolved once and then serve
  // both loops.
  for (const SuitStep& step : SuitSteps(pieces)) Add(step.Property(), all);
  for (const Piece& piece : pieces) {
    for (const EquipProperty& property : PropertiesOf(piece)) Add(property, all);
  }
  return all;
}

// Builds the whole list again on each call. For several properties of one card, fetch the list
// once and use the other overload. An unknown card has an empty list and adds 0.
double AddEquipProp(const std::string& card, E_PropertyType property, double value) {
  return AddEquipProp(GetSoldierEquipsPropInfoByCardUID(card), property, value);
}

// Returns the change, not the new value. With 0.05 as Percent and 20 as Normal under the property
// itself, a value of 400 gives 0.05 * 400 + 20 = 40, or -40 where the factor is -1. The factor
// does not touch the entries at 100 and 200 + type, whose sign is fixed.
double AddEquipProp(const EquipProperties& equipment, E_PropertyType property, double value) {
  const int type = int(property), factor = GetEquipPropertyFactor(property);
  const auto sum = [&](E_Value_Type form) {
    return ValueOf(equipment, form, type) * factor + ValueOf(equipment, form, 100 + type) -
           ValueOf(equipment, form, 200 + type);
  };
  // A share of the damage taken, not of a value of the card.
  if (property == E_PropertyType::DecreaseDamage) return ValueOf(equipment, Percent, type) * factor;
  return sum(Percent) * value + sum(Normal);
}

}  // namespace SoldierEquipHelper

}  // namespace game
