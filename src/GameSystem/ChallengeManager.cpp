/*
 * Judges each stage by one number, the id of the first stage not yet won, and starts battles with
 * the army that the stage's row sets.
 */
#include "GameSystem/ChallengeManager.h"

#include "Battle/BattleEntry.h"
#include "Data/ConfigData/TextConfigData.h"
#include "enum.pb.h"

namespace game {

namespace {

constexpr int allPassed = -1;

}  // namespace

void ChallengeManager::SetCurNoPass(int stage) {
  if (stage != 0) curNoPass_ = stage;
}

bool ChallengeManager::IsPassed(const Row& stage) const {
  // With 5 as the first unwon, 4 is passed, 5 is open and 6 is neither. allPassed needs its own
  // test, as ordinary ids aren't below -1.
  return curNoPass_ == allPassed || stage.Whole("id") < curNoPass_;
}

bool ChallengeManager::IsOpen(const Row& stage) const {
  return IsPassed(stage) || stage.Whole("id") == curNoPass_;
}

void ChallengeManager::EnterBattle(const Row& stage) {
  BattleEntry battle{.battleType = protomessage::BATTLE_CHALLENGE_TYPE,
                     .sceneName = stage.Text("SceneName"),
                     .displayName = GetText(stage.Text("Name")),
                     .timeLimit = stage.Number("time_limit"),
                     .id = stage.Key()};
  battle.self.UpdateDataByChallengeTable(stage);
  BattleManager_EnterBattle(std::move(battle));
}

}  // namespace game
