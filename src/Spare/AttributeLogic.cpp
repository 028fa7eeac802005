/*
 * Reckons the attributes of generals, their equipment and soldiers from config tables, mostly as a
 * base value plus growth per level times a ratio. The functions that take the id of something the
 * player owns look up its level, star and quality and pass them to those that work from plain
 * numbers. Nothing is cached or changed here, so each call reads the tables anew.
 */
#include "Spare/AttributeLogic.h"

#include <algorithm>
#include <fmt/format.h>

#include "Data/ConfigData/BaseTables.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/EquipTables.h"
#include "Data/ConfigData/GrowthTables.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/ConfigData/SoldierTables.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/Formulas/SoldierHelper.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerGeneralEquipsData.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Framework/The.h"

namespace game {

using enum E_PropertyType;

// Level 1 gives the bare base value, as growth counts from level 2 on. With base 100, level 11,
// growth 2 and star ratio 1.5, a value is 100 + 10 * 2 * 1.5 = 130.
std::optional<GeneralAttributes> GeneralMainUI_GetAttribute(const RowId& general, int level, int star,
                                                            int color) {
  const Row row = GeneralHelper::GetGeneralInfo(general);
  if (!row) return {};
  const auto at = [&](E_PropertyType property) {
    const double growth = The<GeneralUpgradeConfigData>().GetRatio(general, std::min(color, 4), property);
    // The star ratio is read from the TANK entry whatever the type of the general.
    const double starRatio =
        The<GeneralUpgradeStarConfigData>().GetRatio(std::min(star, 5), E_SOLDIERTYPE::TANK, property);
    return GeneralHelper::GetBaseProperty(row, property) + (level - 1) * growth * starRatio;
  };
  // Explode and Burn keep their default of 0.
  return GeneralAttributes{.HP = at(HpMax), .ATK = at(Attack), .DEF = at(Defense)};
}

std::optional<GeneralAttributes> AttributeLogicGetGeneral(const std::string& id) {
  const auto general = The<PlayerGeneralsData>().GetGeneralDataById(id);
  if (!general) return {};
  return GeneralMainUI_GetAttribute(general->CardID, general->Level, general->Star, int(general->Quality));
}

GeneralAttributes AttributeLogicGetEquipment(const std::string& id) {
  const auto [piece, kind] = The<PlayerGeneralEquipsData>().GetEquipData(id);
  // The empty row stands in for a piece that wasn't found, so that one test below covers both and
  // the result is all zeros.
  const Row growth = piece ? The<GeneralEquipByColorinfo>().Get(piece->EquipmentID) : Row();
  const Row base = The<MainBaseEffectRatio>().Get(1);
  if (!growth || !base) return {};
  // Unlike a general's, the full level counts: base 50, level 10, growth 2 and an Equip ratio of
  // 0.5 give 60. The colour picks the column, so colour 3 reads "Color3_attack". The captures by
  // name copy the structured bindings, which not every compiler lets a lambda take by reference.
  const auto at = [&, piece = piece, kind = kind](const char* column, const char* perLevel) {
    return kind.Number(column) + piece->level *
                                     growth.Number(fmt::format("Color{}_{}", piece->Color, perLevel)) *
                                     base.Number("Equip");
  };
  return {at("HP", "HP"), at("ATK", "attack"), at("DEF", "defense"), at("Explode_res", "explode"),
          at("Burn_res", "burn")};
}

// The resistances come from the equipment alone, so the two arguments can't be swapped.
GeneralAttributes AttributeLogicAddEquipToGeneral(const GeneralAttributes& equipment,
                                                  const GeneralAttributes& general) {
  return {equipment.HP + general.HP, equipment.ATK + general.ATK, equipment.DEF + general.DEF,
          equipment.Explode, equipment.Burn};
}

std::optional<SoliderAttributes> GetSoliderAttribute(const RowId& id, const RowId& card, int level, int star,
                                                     Quality quality) {
  const SoldierBasic* soldier = The<SoldierBasicInfo>().Get(id);
  if (!soldier) {
    Log("soliderids" + id.text + "is not exist");
    return {};
  }
  // Adds whatever growthOf yields to each base value; the critical rate doesn't grow and is only
  // scaled to per mille.
  const auto with = [soldier](const auto& growthOf) {
    const auto at = [&](E_PropertyType property) {
      return SoldierHelper::GetBaseProperty(*soldier, property) + growthOf(property);
    };
    return SoliderAttributes{at(HpMax),           at(Attack),     at(Defense),
                             at(ExplosionResist), at(BurnResist), soldier->critical * 1000};
  };
  // At level 1 no growth table is read, so a card missing from its table does no harm here.
  if (level <= 1) return with([](E_PropertyType) { return 0; });
  const Row kind = The<CardConfigData>().Get(card);
  const Ratios* growth = The<SoldierUpgradeConfigData>().Get(id);
  const Ratios* starRatios = The<SoldierUpgradeStarConfigData>().Get(star);
  if (!kind || !growth || !starRatios) return {};
  return with([&](E_PropertyType property) {
    // A ratio that the table lacks counts as 0 and leaves the base value. Base 200, level 5,
    // growth 10 and star ratio 1.2 give 200 + 4 * 10 * 1.2 = 248.
    return (level - 1) * growth->Find(int(quality), property).value_or(0) *
           starRatios->Find(kind.Whole("Type"), property).value_or(0);
  });
}

std::optional<SoliderAttributes> UI_BarracksSoliderAttribute(const RowId& soldier, const std::string& id) {
  const auto card = The<PlayerCardsData>().GetCardDataById(id);
  if (!card) return {};
  return GetSoliderAttribute(soldier, card->CardID, card->Level, card->Star, card->Quality);
}

std::optional<SoliderAttributes> GetSoliderCardAttribute(const RowId& card, int level, int star,
                                                         Quality quality) {
  SoliderAttributes all;
  // Each kind of soldier counts as often as the card has him: 3 with 200 HP and 2 with 150 make
  // 900. One unknown soldier voids the whole sum, while an empty list gives zeros. Crit isn't
  // summed.
  for (const auto& [id, count] : GlobalFunction_GetSoliderList(quality, star, card)) {
    const auto one = GetSoliderAttribute(id, card, level, star, quality);
    if (!one) return {};
    all.HP += one->HP * count;
    all.Attackpower += one->Attackpower * count;
    all.Defense += one->Defense * count;
    all.Explode_res += one->Explode_res * count;
    all.Burn_res += one->Burn_res * count;
  }
  return all;
}

}  // namespace game
