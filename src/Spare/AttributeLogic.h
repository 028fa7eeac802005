#pragma once

#include <optional>

#include "Data/Table.h"
#include "Global/CardColor.h"

// Values for screens, by formulas of their own: battles reckon in another way.
namespace game {

struct GeneralAttributes {
  double HP = 0, ATK = 0, DEF = 0, Explode = 0, Burn = 0;
};

// At most five stars and the fourth colour count. None for a general whom the table doesn't know.
std::optional<GeneralAttributes> GeneralMainUI_GetAttribute(const RowId& general, int level, int star,
                                                            int color);
std::optional<GeneralAttributes> AttributeLogicGetGeneral(const std::string& general);  // the player's
GeneralAttributes AttributeLogicGetEquipment(const std::string& piece);  // that the player has for generals
GeneralAttributes AttributeLogicAddEquipToGeneral(const GeneralAttributes& equipment,
                                                  const GeneralAttributes& general);

struct SoliderAttributes {
  double HP = 0, Attackpower = 0, Defense = 0, Explode_res = 0, Burn_res = 0;
  double Crit = 0;  // per mille
};

// None when the tables lack the soldier, his growth or the card.
std::optional<SoliderAttributes> GetSoliderAttribute(const RowId& soldier, const RowId& card, int level,
                                                     int star, Quality quality);
std::optional<SoliderAttributes> UI_BarracksSoliderAttribute(const RowId& soldier, const std::string& card);
// All soldiers of a card together.
std::optional<SoliderAttributes> GetSoliderCardAttribute(const RowId& card, int level, int star,
                                                         Quality quality);

}  // namespace game
