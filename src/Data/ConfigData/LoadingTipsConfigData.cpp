/*
 * Picks a random loading tip among the rows of one mode.
 */
#include "Data/ConfigData/LoadingTipsConfigData.h"

#include "Framework/Random.h"
#include "Framework/The.h"
#include "host/Clock.h"

namespace game {

Row LoadingTipsConfigData::GetRandomByType(int mode) const {
  std::vector<Row> tips;
  for (const Row& row : *this) {
    if (row.Number("type") == mode) tips.push_back(row);
  }
  // Has to come before the draw, where size() - 1 would wrap around for an empty list.
  if (tips.empty()) return Row();
  The<Random>().Seed(host::WallClock() / 1000);
  return tips[The<Random>().Whole(0, tips.size() - 1)];
}

}  // namespace game
