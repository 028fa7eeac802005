#pragma once

#include <deque>

#include "Battle/AI/BTreeManager.h"
#include "Battle/Actor/ActorManager.h"
#include "Battle/Actor/BattleActorFactory.h"
#include "Battle/Actor/BattleActorHUDManager.h"
#include "Battle/Actor/BattleCardData.h"
#include "Battle/BattleEntry.h"
#include "Battle/BattleEvent/BattleEventManager.h"
#include "Battle/BattleEvent/Replay.h"
#include "Battle/BattlePlayerData.h"
#include "Battle/BattleResult.h"
#include "Battle/BattleStatistics.h"
#include "Battle/LuaGameObjectPool.h"
#include "Battle/MainCameraLogic.h"
#include "Battle/ResourcePoolManager.h"
#include "Battle/Skill/BattleEffectManager.h"
#include "Battle/Skill/GeneralSkillManager.h"
#include "Battle/Skill/GeneralSkillManger.h"
#include "Battle/Skill/Skill_Damage.h"
#include "Battle/Stage/BattleBornManager.h"
#include "Battle/Stage/CounterManager.h"
#include "Battle/Stage/TimerLogic.h"
#include "Battle/Stage/TriggerManager.h"
#include "Battle/Stage/WayPointManager.h"
#include "Framework/Random.h"
#include "Scenes/SceneManager.h"

namespace game {

class Row;

// Initial comes before the start and again after the result, when units still move but get no orders.
enum class E_BATTLE_STATE { End = -1, Initial, Run = 2, Result };

// A battle, from its map's loading to the way back. It owns all that belongs to it, and whoever takes part is
// handed this scene.
class BattleScene final : public SceneBase {
 public:
  explicit BattleScene(BattleEntry entry);
  ~BattleScene() override;

  void OnEnter() override;
  void Update() override;
  void FixedUpdate() override;
  void OnExit() override;
  BattleScene* AsBattle() override { return this; }

  void EndLoading();       // everything is there: its screen may come
  void StartBattle();      // the countdown is over
  void StopBattle();       // for good, without a result
  void SetPause(bool on);  // time stands still for the whole game
  bool IsPaused() const { return isPause_; }
  double GetTime() const { return battleTime_; }    // seconds of fighting
  double Limit_Time() const { return limitTime_; }  // infinite for none

  const BattleEntry entry;
  const Row stageInfo;  // makes monsters and bases stronger; empty for none
  const bool DEBUG_ON;  // shows what units think
  const DamageConstants damageConstants;

  E_BATTLE_STATE gameState = E_BATTLE_STATE::Initial;
  double battleBeginTime = 0;  // on the game's clock

  double curEnemyPop = 0, maxEnemyPop;
  int deathEnemy = 0;
  bool nightTag = false;

  // What outlives the actors stands above them.
  Random BattleRandom;
  LuaGameObjectPool pool;
  ResourcePoolManager resources{*this};
  BTreeManager bTreeManager;
  BattleCardDataMgr battleCardDataMgr{*this};
  WayPointManager wayPoints;
  BattleBornManager bornPoints{*this};
  CounterManager counters{*this};
  TriggerManager triggers{*this};
  TimerLogic timers{*this};
  BattleActorFactory factory{*this};
  BattleEffectManager battleEffects{*this};
  BattleActorHUDManager hudManager{*this};
  GeneralSkillManager generalSkills{*this};
  GeneralSkillManger sceneSkills{*this};  // what the map drops
  ActorManager actors;
  BattleEventManager events{*this};
  BattlePlayerData selfPlayerData, opponentPlayerData;
  BattleResult result{*this};
  MainCameraLogic cameraLogic{*this};
  std::optional<BattlePlayBackDataCollector> playBackDataCollector;  // in the arena
  std::optional<BattlePlayBackManager> playBackMananger;             // in a replay
  BattleStatistics statistics;

  BattlePlayerData& SideOf(E_CAMP camp) {
    return camp == E_CAMP::PLAYER ? selfPlayerData : opponentPlayerData;
  }
  BattlePlayerData* GetBattlePlayerData(const std::string& playerId);  // null when nobody has it

  // All that a battle books as a unit comes or falls. Then whoever looks on hears of it.
  void OnActorBorn(BattleUnitActor& unit);
  void OnActorDead(BattleUnitActor& unit);

 private:
  void LoadSceneResourceCallBack() override;
  void ParseObject(E_GAMEOBJECT_LAYER layer, host::Object object, const SceneFields& properties) override;
  void KeepBody(BattleUnitActor& unit);

  bool isStartBattle_ = false, isPause_ = true;
  double battleTime_ = 0, limitTime_;
  double resultTime_ = 0;                    // since the first battle was decided
  std::deque<int> deathNotDisappearObject_;  // bodies of infantry that stay
};

// Seconds since a time on the game's clock, to the microsecond: the last digits of a difference depend on
// the moment at which it began.
double SecondsSince(double time);

}  // namespace game
