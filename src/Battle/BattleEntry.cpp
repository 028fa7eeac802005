/*
 * Turns a BattleEntry into a running BattleScene. Both ways in, the common one and the first
 * battle, end in Switch, which hands the entry over to the new scene. IsFighting then asks the
 * scene manager whether a battle is there and still undecided.
 */
#include "Battle/BattleEntry.h"

#include "Battle/BattleScene.h"
#include "Battle/BattleTeamExpData.h"
#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/StageTables.h"
#include "UI/WindowTable.h"
#include "enum.pb.h"

namespace game {

namespace {

void Switch(BattleEntry entry) {
  // Copied before the move: arguments are evaluated in no fixed order, so the entry could be
  // emptied before its name is read.
  std::string name = entry.hudName;
  The<SceneManager>().SwitchToScene(std::make_unique<BattleScene>(std::move(entry)), std::move(name));
}

}  // namespace

bool BattleEntry::IsCampaign() const { return battleType == protomessage::BATTLE_PVE_TYPE; }
bool BattleEntry::IsChallenge() const { return battleType == protomessage::BATTLE_CHALLENGE_TYPE; }
bool BattleEntry::IsArena() const { return battleType == protomessage::BATTLE_ARENA_TYPE; }

void BattleManager_EnterBattle(BattleEntry entry) {
  const bool isReplay = entry.battleMode == E_BATTLE_MODE::PlayBack;
  if (entry.sceneName.empty() || (isReplay && !entry.playBack)) return;
  if (isReplay) {
    entry.self.TakeOffEquipment();
    entry.opponent.TakeOffEquipment();
  }
  FinishWindows();
  // Has to read the team before the entry is moved away.
  The<BattleTeamExpData>().SetOldExp(entry.self);
  Switch(std::move(entry));
}

void BattleManager_EnterFirstBattle() {
  BattleEntry entry{.battleType = protomessage::BATTLE_PVE_TYPE,
                    .battleMode = E_BATTLE_MODE::FirstBattle,
                    .stage = ToText(GlobalConfig::GetParamValue(E_ParamType::Guide_Gate))};
  if (const Row stage = The<LevelInfo>().Find(entry.stage)) entry.sceneName = stage.Text("SceneName");
  entry.self.SetupFirstBattleData();
  Switch(std::move(entry));
}

bool IsFighting() {
  const BattleScene* battle = The<SceneManager>().Battle();
  return battle && battle->gameState != E_BATTLE_STATE::End && !battle->result.IsShown();
}

}  // namespace game
