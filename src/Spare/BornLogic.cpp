/*
 * Brings soldiers into a battle from a born point, either a whole wave in one frame or one soldier
 * after another. Both ways wait out the point's delay first, count down curTotle as soldiers come,
 * and then set the point to PAUSE if more are left or INACTIVE if none are. A point of the PLAYER
 * camp is never switched off here.
 */
#include "Spare/BornLogic.h"

#include <algorithm>

#include "Battle/BattleScene.h"
#include "host/Clock.h"

namespace game {

using enum E_BORNPOINT_STATE;

namespace {

void BornSoldier(BattleScene& battle, const BattleBornPoint& point, Wave& wave, E_CAMP camp) {
  battle.factory.CreateBattleActor(
      {.squad = wave.itemID,
       .soldier = wave.name,
       .index = wave.curTotle--,
       .actorType = camp == E_CAMP::FRIEND ? E_ACTORTYPE::E_FRIEND : E_ACTORTYPE::E_MONSTER,
       .camp = camp,
       .bornPoint = point.name});
}

// The frame in which the delay runs out still counts as waiting. A delay of 0.05 at 0.02 a frame
// holds back three calls, and the fourth brings soldiers.
bool IsDelayed(BattleBornPoint& point) {
  if (point.CurDelayTime <= 0) return false;
  point.CurDelayTime -= host::FrameTime();
  return true;
}

bool IsUsedUp(const BattleBornPoint& point) {
  // A point without waves counts as used up too.
  return std::ranges::all_of(point.CurWaveList, [](const Wave& wave) { return wave.curTotle <= 0; });
}

}  // namespace

bool BornLogic_BornArmyFromTeam(BattleScene& battle, BattleBornPoint& point) {
  if (point.state != ACTIVE) return false;
  if (IsDelayed(point)) return true;
  // curTotle caps the wave: a curSingle of 5 with 3 left brings 3. curSingle itself stays, so the
  // next wave has the same size.
  for (Wave& wave : point.CurWaveList)
    for (int i = 0; i < wave.curSingle && wave.curTotle > 0; ++i)
      BornSoldier(battle, point, wave, point.nCamp);
  if (point.nCamp != E_CAMP::PLAYER) point.state = IsUsedUp(point) ? INACTIVE : PAUSE;
  return true;
}

bool BornLogic_BornArmyFromQueue(BattleScene& battle, BattleBornPoint& point) {
  if (point.state != ACTIVE) return false;
  if (IsDelayed(point)) return true;
  // The frame that fills up nUnitTime brings nobody yet; the next one does.
  if (point.CurQueueTime < point.nUnitTime) {
    point.CurQueueTime += host::FrameTime();
    return true;
  }
  const auto next = std::ranges::find_if(
      point.CurWaveList, [](const Wave& wave) { return wave.curTotle > 0 && wave.curSingle > 0; });
  if (next != point.CurWaveList.end()) {
    BornSoldier(battle, point, *next, E_CAMP::ENEMY);
    point.CurQueueTime = 0;
    // Here curSingle is spent as a counter, unlike in the team way: once it is 0 in each wave, the
    // point pauses.
    --next->curSingle;
  }
  if (point.nCamp == E_CAMP::PLAYER) return true;
  const auto hasCome = [](const Wave& wave) { return wave.curSingle <= 0; };
  if (std::ranges::all_of(point.CurWaveList, hasCome)) point.state = PAUSE;
  // Comes after the test for PAUSE, so that INACTIVE wins when both hold.
  if (IsUsedUp(point)) point.state = INACTIVE;
  return true;
}

}  // namespace game
