#include "Windows/Battle/FightAgain.h"

#include "Battle/BattleScene.h"
#include "GameSystem/LogicStageInfo.h"
#include "Windows/Battle/AfterBattle.h"

namespace game {

void FightAgain(BattleScene& battle) {
  battle.StopBattle();
  if (battle.entry.IsChallenge()) return BattleManager_EnterBattle(battle.entry);
  ShowModeUI(battle);  // until the server lets him in, if it does
  The<LogicStageInfo>().SendEnterStageInfo();
}

}  // namespace game
