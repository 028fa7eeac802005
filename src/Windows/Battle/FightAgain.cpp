#include "Windows/Battle/FightAgain.h"

#include "Battle/BattleScene.h"
#include "GameSystem/LogicStageInfo.h"
#include "Net/NetManagerBridge.h"
#include "UI/Window.h"
#include "message.pb.h"

namespace game {

class UI_StageInfo;

using namespace protomessage;

void FightAgain(BattleScene& battle) {
  battle.StopBattle();
  if (battle.entry.IsChallenge()) return BattleManager_EnterBattle(battle.entry);
  The<LogicStageInfo>().SendEnterStageInfo();
  // He has left every window, so a refusal takes him back to the stage.
  RegisterMsgHandleOnce<SCEnterStage>([](const SCEnterStage& reply) {
    if (reply.code() != SUCCESS) ui::Show<UI_StageInfo>();
  });
}

}  // namespace game
