#pragma once

namespace game {

class BattleScene;
struct BattleBornPoint;

// Waves as an earlier design had them: curTotle counts how many are still to come, and there is always room.
// Each call is a frame of one point. False when the point isn't active.
bool BornLogic_BornArmyFromTeam(BattleScene& battle, BattleBornPoint& point);   // a wave at once
bool BornLogic_BornArmyFromQueue(BattleScene& battle, BattleBornPoint& point);  // enemies, one at a time

}  // namespace game
