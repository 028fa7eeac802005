/*
 * Shows the icon and name of the player's arena tier with his points, and draws them anew whenever
 * an update of the challenge records is announced.
 */
#include "Windows/Arena/ArenaRank.h"

#include "Data/AtlasManager.h"
#include "Data/ConfigData/TextConfigData.h"
#include "GameSystem/ArenaManager.h"

namespace game {

void ArenaRank::Events() {
  scope.On(GLOBAL_EVENT_SEVERMSG::ARENA_CHALLENGERECORD_UPDATE, [this] { OnShow(); });
}

void ArenaRank::OnShow() {
  const std::int64_t integral = The<ArenaManager>().integral();
  const Row tier = GetArenaTier(integral);
  SetIconWithAtlasResourceMapping(icon_, tier.Icon("icon"));
  name_.SetText(GetText(tier.Text("rank")));
  integral_.SetText(std::to_string(integral));
}

}  // namespace game
