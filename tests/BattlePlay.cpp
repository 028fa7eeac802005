/*
 * Takes a test from the base into a battle and on to its outcome. Both ways of entering end in
 * AwaitStart, which returns once the battle has left its initial state, so units and result can be
 * used right after. Win and Lose set the result directly and then wait for the screen that belongs
 * to it.
 */
#include "tests/BattlePlay.h"

#include "Windows/Campaign/LogicCampaign.h"

using namespace game;

void BattlePlay::Fight(const std::string& stage) {
  LogicCampaign::SelectStage(stage);
  // If an older battle were still in place, AwaitStart could take it for the new one and return
  // too early.
  if (BattleScene* older = The<SceneManager>().Battle()) older->StopBattle();
  Tap("UI_StageInfo/m_Fight_btn");
  Wait(0.1);  // the server's answer
  AwaitStart();
}

void BattlePlay::Fight(BattleEntry battle) {
  BattleManager_EnterBattle(std::move(battle));
  AwaitStart();
}

void BattlePlay::AwaitStart() {
  Until(IsShown("UI_Battle"));
  Until({[] { return Battle().gameState != E_BATTLE_STATE::Initial; }, "the battle has not begun"});
}

void BattlePlay::AwaitEnd() {
  Until({[] { return Battle().gameState != E_BATTLE_STATE::Run; }, "the battle isn't decided"}, 600);
}

void BattlePlay::Win() {
  Battle().result.SetBattleResult(true);
  Until(IsShown("UI_BattlePass"));
}

void BattlePlay::Lose() {
  Battle().result.SetBattleResult(false);
  Until(IsShown("UI_BattleFail"));
}

BattleEntry BattlePlay::BattleOf(protomessage::ProtoBattleType mode) {
  // Built at the first call and kept. Later calls change the type of battle alone, and each caller
  // gets a copy.
  if (!field_) field_ = BattleOnField();
  field_->battleType = mode;
  return *field_;
}

std::vector<BattleUnitActor*> BattlePlay::Units(E_CAMP camp) {
  std::vector<BattleUnitActor*> living;
  for (const auto& unit : Battle().actors.Units())
    if (unit->camp == camp && !unit->IsDead()) living.push_back(unit.get());
  return living;
}
