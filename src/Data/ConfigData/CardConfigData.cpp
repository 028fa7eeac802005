/*
 * Answers questions about a card at a given star and colour by composing the name of the column
 * that holds the answer. GetSoldiers is the base for the count and the kind of soldiers, and
 * GlobalFunction_GetSoliderList puts checks and log messages around it. Unknown cards give empty
 * results or 0.
 */
#include "Data/ConfigData/CardConfigData.h"

#include <fmt/format.h>

#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/ConfigData/SoldierModelInfo.h"
#include "Data/GameStrings.h"
#include "Framework/The.h"

namespace game {

namespace {

// Star 2 and a colour whose first quality is 4 give "Star2_color4". The error message below uses
// it too, so it names the very column that was read.
std::string SoldiersColumn(int star, CardColor color) {
  return fmt::format("Star{}_color{}", star, int(FirstQuality(color)));
}

}  // namespace

int CardConfigData::GetInitStar(const RowId& card) const {
  const Row row = Get(card);
  return row ? row.Whole("initial_color") : 0;
}

std::optional<CardStar> CardConfigData::GetStar(const RowId& card, int star) const {
  const Row row = Get(card);
  if (!row) return {};
  // For star 3, "cardname_" becomes "cardname_3".
  const auto column = [&](std::string_view name) { return fmt::format("{}{}", name, star); };
  CardStar found{.name = row.Text(column("cardname_")),
                 .tips = row.Text(column("tips_")),
                 .icon = row.Icon(column("Icon_")),
                 .head = row.Icon(column("Head_"))};
  const auto id = row.Id(column("ID_star"));
  const auto count = ToNumber(row.Text(column("NUM_star")));
  // Set only with an id and a count that is a number of at least 0; a count of "-1" leaves
  // promotion empty.
  if (id && count && *count >= 0) found.promotion = {*id, ToWhole(*count)};
  return found;
}

std::vector<IdCount> CardConfigData::GetSoldiers(const RowId& card, int star, CardColor color) const {
  std::vector<IdCount> soldiers;
  const Row row = Get(card);
  if (!row) return soldiers;
  for (const auto& part : row.Entries(SoldiersColumn(star, color), 2)) {
    // An entry without a count is left out.
    if (!part[1].empty()) soldiers.push_back({part[0], ToWhole(part[1])});
  }
  return soldiers;
}

int CardConfigData::GetSoldierCount(const RowId& card, int star, CardColor color) const {
  double sum = 0;
  for (const IdCount& kind : GetSoldiers(card, star, color)) sum += kind.count;
  return ToWhole(sum);
}

std::string CardConfigData::GetSoldierSecondType(const RowId& card, int star) const {
  // White stands for all colours here: only the first kind of its list is looked at.
  const std::vector<IdCount> soldiers = GetSoldiers(card, star, CardColor::White);
  if (soldiers.empty()) return "";
  const SoldierBasic* soldier = The<SoldierBasicInfo>().Get(soldiers[0].id);
  if (!soldier) {
    LogError("card " + card.text + " has no soldier " + soldiers[0].id);
    return "";
  }
  const SoldierModel* model = The<SoldierModelInfo>().Get(soldier->modelId);
  return model ? GameStrings::GetSoldierSecondType(model->secondType) : "";
}

std::vector<IdCount> GlobalFunction_GetSoliderList(Quality quality, int star, const RowId& card) {
  const auto color = GlobalFunction_GetCardColor(quality);
  if (!color) {
    Log("-1color is not exsit");
    return {};
  }
  // Find logs nothing, so an unknown card gets this message alone and never reaches the logging
  // Get in GetSoldiers.
  if (!The<CardConfigData>().Find(card)) {
    Log(card.text + "???");
    return {};
  }
  std::vector<IdCount> soldiers = The<CardConfigData>().GetSoldiers(card, star, *color);
  for (const IdCount& kind : soldiers) {
    // This only logs; the entries stay in the returned list.
    if (kind.id == "-1" || kind.count == -1) {
      LogError("警告，请检查Card_Basic.xls表，卡牌ID : " + card.text + " 列 " + SoldiersColumn(star, *color));
    }
  }
  return soldiers;
}

}  // namespace game
