#pragma once

#include <optional>

#include "Data/ConfigData/ConfigTable.h"
#include "Global/Enums.h"

// Tables that belong to the game's data although no feature asks for them.
namespace game {

using CardTypeConfigData = NamedTable<"SoldiersType", "id:{}is not in SoldiersType.txt">;
using GeneralEquipInfo = NamedTable<"General_Equip">;
using GeneralEquipByColorinfo = NamedTable<"Equip_upgrade", "Equip by color is not exist">;
using GeneralExtractMilitaryInfo = NamedTable<"GeneralProduce">;
using MilitaryShopConfig =
    NamedTable<"MilitaryShop", "MilitaryShopConfig:GetShopItemData miss ItemID{}", LogError>;
using PlayerLvConfigData = NamedTable<"playerLv", "Lv:{}data error">;

struct CardAdvanceConfigData : NamedTable<"CardAdvance", "id:{}is not in CardAdvance.txt"> {
  int MaxQuality() const { return size(); }
};

struct FightCoefficientConfigData
    : NamedTable<"fightCoefficient", "SecondTypeId:{}is not in fightCoefficient.txt"> {
  std::optional<double> GetCoefficient(E_SOLDIERSECONDTYPE type) const;
};

struct FormulaAnalytical : NamedTable<"formula"> {
  // The column of the row whose ranges hold all four.
  std::optional<std::string> SoliderInfoGetformula(int level, int star, int type, int color,
                                                   std::string_view column) const;
};

struct DailyCopyConfig : NamedTable<"Ectype"> {
  const Row* GetDailyCopyInfoByCopyTypeDegree(const RowId& type, const RowId& level) const;
};

struct GeneralPoolConfig : NamedTable<"GeneralPool"> {
  std::vector<std::string> GetGeneralIDList() const;  // each once
};

// Prices of one draw and of ten.
struct CardProduceConfig : NamedTable<"CardProduce"> {
  double GetCoinCostSingle() const;
  double GetCoinCostTen() const;
  double GetDiamondCostSingle() const;
  double GetDiamondCostTen() const;
};

}  // namespace game
