#include "Data/ConfigData/CardConfigData.h"

#include <fmt/format.h>
#include <numeric>

#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/ConfigData/SoldierModelInfo.h"
#include "Data/GameStrings.h"
#include "Framework/The.h"

namespace game {

namespace {

std::string SoldiersColumn(int star, CardColor color) {
  return fmt::format("Star{}_color{}", star, int(FirstQuality(color)));
}

IdCount ToIdCount(std::string_view text) {
  const std::size_t colon = std::min(text.find(':'), text.size());
  const std::string_view count = text.substr(std::min(colon + 1, text.size()));
  return {std::string(text.substr(0, colon)), int(ToNumber(count).value_or(0))};
}

}  // namespace

int CardConfigData::GetInitStar(const RowId& card) const {
  const Row* row = Get(card);
  return row ? row->Number("initial_color") : 0;
}

std::optional<CardStar> CardConfigData::GetStar(const RowId& card, int star) const {
  const Row* row = Get(card);
  if (!row) return {};
  const auto column = [&](std::string_view name) { return fmt::format("{}{}", name, star); };
  CardStar found{.name = row->Text(column("cardname_")),
                 .tips = row->Text(column("tips_")),
                 .icon = row->Icon(column("Icon_")),
                 .head = row->Icon(column("Head_"))};
  if (const auto id = row->Id(column("ID_star"))) {
    found.promotion = {*id, int(row->Number(column("NUM_star")))};
  }
  return found;
}

std::vector<IdCount> CardConfigData::GetSoldiers(const RowId& card, int star, CardColor color) const {
  std::vector<IdCount> soldiers;
  if (const Row* row = Get(card)) {
    for (const std::string& entry : row->List(SoldiersColumn(star, color))) {
      if (!entry.empty()) soldiers.push_back(ToIdCount(entry));
    }
  }
  return soldiers;
}

int CardConfigData::GetSoldierCount(const RowId& card, int star, CardColor color) const {
  const std::vector<IdCount> soldiers = GetSoldiers(card, star, color);
  return std::accumulate(soldiers.begin(), soldiers.end(), 0,
                         [](int sum, const IdCount& kind) { return sum + kind.count; });
}

std::string CardConfigData::GetSoldierSecondType(const RowId& card, int star) const {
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
  if (!The<CardConfigData>().Find(card)) {
    Log(card.text + "???");
    return {};
  }
  std::vector<IdCount> soldiers = The<CardConfigData>().GetSoldiers(card, star, *color);
  for (const IdCount& kind : soldiers) {
    if (kind.id == "-1" || kind.count == -1) {
      LogError("警告，请检查Card_Basic.xls表，卡牌ID : " + card.text + " 列 " + SoldiersColumn(star, *color));
    }
  }
  return soldiers;
}

}  // namespace game
