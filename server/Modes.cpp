#include "server/Areas.h"
#include "server/Requests.h"
#include "server/World.h"

namespace server {

void TellModes(Player& player) {
  SCOpenSpecialOpsView operations;
  const auto& kinds = player.account.specialOps;
  operations.mutable_pbspecialopsinfo()->Assign(kinds.begin(), kinds.end());
  player.Send(operations);

  SCOpenChallengeStageView challenge;
  challenge.set_curnopassstageid(player.account.challengeStage);
  player.Send(challenge);
}

}  // namespace server
