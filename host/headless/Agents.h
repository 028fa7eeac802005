#pragma once

#include "host/Battlefield.h"

// What befalls a unit on its way only when a test says so.
namespace host::headless {

void SetCrowdingOut(const BattleUnitActorAgentProxy& agent, bool on);
void SetAcrossingAbstacle(const BattleUnitActorAgentProxy& agent, bool on);

}  // namespace host::headless
