/*
 * Runs a battle from loading its map to leaving it, and passes each step on to the managers that
 * the scene owns. Loading hands the map's objects out through ParseObject, EndLoading lifts the
 * pause, and StartBattle sets the fight going. From then on Update moves units, clocks and the
 * outcome, while FixedUpdate drives both sides, the event queue and the behaviour trees. They
 * share gameState, which goes from Initial to Run and Result, and back to Initial when the result
 * is handed over.
 */
#include "Battle/BattleScene.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/Actor/DamageTextEffectPlayer.h"
#include "Battle/BattleEvents.h"
#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/ConfigData/StageTables.h"
#include "Global/DeviceLevel.h"
#include "Scenes/SceneDescription.h"
#include "UI/AudioManager.h"
#include "UI/Common/UI_NewLoading.h"
#include "UI/Window.h"
#include "host/Battlefield.h"
#include "host/Clock.h"

namespace game {

class UI_Battle;
class UI_Fighting_Pause;

namespace {

// The same for all battles, so a replay gets the random numbers of its fight as long as both draw
// them in the same order.
constexpr std::uint64_t battleSeed = 1000;
constexpr std::size_t mostBodies = 5;
constexpr double firstBattleDelay = 2;  // seconds from its result until the guide goes on

Row StageOf(const BattleEntry& entry) {
  // An empty row tests as false, so callers can treat no stage and an unknown stage alike.
  return entry.stage.empty() ? Row() : The<LevelInfo>().Find(entry.stage);
}

// A replay lasts as long as its record, but no longer than any fight of the arena.
double TimeLimit(const BattleEntry& entry) {
  // With an arena limit of 120 seconds, a record of 95 ends at 95 and one of 130 at 120.
  if (entry.playBack) return std::min(entry.playBack->battleTime, getPublicVariable("ArenaBattleTimeLimit"));
  if (entry.timeLimit) return *entry.timeLimit;
  if (const Row stage = StageOf(entry)) return stage.Number("time_limit");
  LogWarning("stage " + entry.stage + " has no row, so its battle has no time limit");
  // No battle time exceeds infinity, so the check in Update never ends such a battle.
  return std::numeric_limits<double>::infinity();
}

// Against another player's army, which nobody leads.
bool IsArenaFight(const BattleEntry& entry) {
  return entry.IsArena() && entry.battleMode == E_BATTLE_MODE::Normal;
}

void PlayBattleMusic() { The<AudioManager>().PlayMusicList({1000003, 1000004, 1000005}); }

}  // namespace

// A difference of 1.2000000477 becomes 1200000.0477 microseconds, is rounded to 1200000 and comes
// back as 1.2.
double SecondsSince(double time) { return std::round((host::GameTime() - time) * 1e6) / 1e6; }

// Members are initialised in the order of their declaration, and entry comes before all that is
// built from it here. The initialisers must read entry and not the parameter, which has been moved
// from.
BattleScene::BattleScene(BattleEntry given)
    : SceneBase(E_SCENE_ID::BATTLE_SCENE),
      entry(std::move(given)),
      stageInfo(entry.isScaledByStage ? StageOf(entry) : Row()),
      DEBUG_ON(host::IsEditor() && host::isOpenDebug()),
      maxEnemyPop(getPublicVariable("Population_MAX_Enemy")),
      selfPlayerData(*this, E_CAMP::PLAYER, entry.self),
      opponentPlayerData(*this, E_CAMP::ENEMY, entry.opponent),
      limitTime_(TimeLimit(entry)) {
  if (IsArenaFight(entry)) playBackDataCollector.emplace(*this);
  if (entry.playBack) playBackMananger.emplace(*this, *entry.playBack);
}

BattleScene::~BattleScene() = default;

void BattleScene::OnEnter() {
  result.Listen();
  The<SceneDescription>().m_strLoadSceneName = entry.sceneName;
  UI_NewLoading_Show(1);
  LoadSceneResource(entry.sceneName);
  hudManager.Init();
}

void BattleScene::LoadSceneResourceCallBack() {
  if (!mainCamera) LogWarning(entry.sceneName + " has no main camera");
  bornPoints.InitSelfBornList();
  cameraLogic.EnableDrag(true);
  // The map marks a night battle merely by having an object of this name.
  nightTag = bool(host::FindObject("night"));
  PlayBattleMusic();
  resources.AddResourceToPreLoadList();
  resources.PreLoadResource();
  DamageTextEffectPlayer_Init(*this);
}

void BattleScene::ParseObject(E_GAMEOBJECT_LAYER layer, host::Object object, const SceneFields& properties) {
  switch (layer) {
    case E_GAMEOBJECT_LAYER::TRIGGER: return triggers.CreaterTrigger(object, properties);
    case E_GAMEOBJECT_LAYER::BORNPLACE: return bornPoints.ParseBornPoint(object, properties);
    case E_GAMEOBJECT_LAYER::EGGS:
    case E_GAMEOBJECT_LAYER::BREAKBUILDING: return factory.CreateBattleEggBuildingActor(object, properties);
    case E_GAMEOBJECT_LAYER::ENEMYBASE:
    case E_GAMEOBJECT_LAYER::SELFBASE: return factory.CreateBattleBaseBuildingActor(object, properties);
    case E_GAMEOBJECT_LAYER::TIMER: return timers.AddTimer(object, properties);
    case E_GAMEOBJECT_LAYER::COUNTER: return counters.CreaterCounter(object, properties);
    case E_GAMEOBJECT_LAYER::MAINCAMERA: return cameraLogic.InitCamera(properties);
    // Objects on other layers need no part in the battle's logic.
    default: return;
  }
}

void BattleScene::EndLoading() {
  UI_NewLoading_Progress(1);
  PlayBattleMusic();
  // The scene starts out paused. This lets time run, but units stay still until StartBattle.
  SetPause(false);
  ui::Show<UI_Battle>();
}

void BattleScene::StartBattle() {
  // A second call would seed the random numbers again in the middle of a fight.
  if (isStartBattle_) return;
  BattleRandom.Seed(battleSeed);
  isStartBattle_ = true;
  battleBeginTime = host::GameTime();
  if (IsArenaFight(entry)) opponentPlayerData.SetAutoBattleRobot();
  Brocast(GLOBAL_EVENT_BATTLE::START_BATTLE);
  // A verdict that came before the start skips Run, so no orders are given and no fighting time is
  // counted.
  gameState = result.IsDecided() ? E_BATTLE_STATE::Result : E_BATTLE_STATE::Run;
}

void BattleScene::StopBattle() {
  // Update stops at End and FixedUpdate works only in Run, so both rest from here on.
  gameState = E_BATTLE_STATE::End;
  The<AudioManager>().StopAllLoopSound();
}

// The flag holds back the battle's own steps and the time scale the host's clock; they have to
// change together.
void BattleScene::SetPause(bool on) {
  isPause_ = on;
  host::SetTimeScale(on ? 0 : 1);
}

// Units and born points go on in Initial and Result too, so the field doesn't freeze once the
// battle is decided. Timers, camera, effects and the fighting time need Run.
void BattleScene::Update() {
  if (!isStartBattle_ || isPause_ || gameState == E_BATTLE_STATE::End) return;
  actors.Update();
  bornPoints.Update();
  if (gameState == E_BATTLE_STATE::Run) {
    timers.Update();
    cameraLogic.Update();
    battleEffects.Update();
    battleTime_ += host::FixedStep();
    // Running out of time is a defeat, and only in normal mode. A battle that ends exactly at its
    // limit is still in time.
    if (battleTime_ > limitTime_ && entry.battleMode == E_BATTLE_MODE::Normal) result.SetBattleResult(false);
  } else if (gameState == E_BATTLE_STATE::Result && entry.battleMode == E_BATTLE_MODE::FirstBattle) {
    resultTime_ += host::FixedStep();
    if (resultTime_ > firstBattleDelay) Brocast(GLOBAL_EVENT_BATTLE::FIRST_BATTLE_END);
  } else if (gameState == E_BATTLE_STATE::Result) {
    // Left before GameOver is called, so that the next step can't report the battle again.
    gameState = E_BATTLE_STATE::Initial;
    result.GameOver();
  }
}

// A replay gives what it is told (calls, skills, deaths) for the next step, behind the soldiers' own commands
// of this one: in a fight those wait already when a tap or the robot adds to them.
void BattleScene::FixedUpdate() {
  // Once the battle is decided, the queue and the behaviour trees stop, and units get no new
  // orders.
  if (!isStartBattle_ || isPause_ || gameState != E_BATTLE_STATE::Run) return;
  selfPlayerData.Update();
  opponentPlayerData.Update();
  events.Update();
  bTreeManager.Update();
  if (playBackMananger) playBackMananger->Update();
}

void BattleScene::OnExit() {
  // A battle left while paused would otherwise keep the whole game at a time scale of 0.
  host::SetTimeScale(1);
  actors.ClearAndDestoryAll();
  pool.Clear();
  hudManager.Clear();
  host::ActorIdentifyMgr::Clear();
  ui::Destroy<UI_Battle>();
  ui::Destroy<UI_Fighting_Pause>();  // its buttons need a battle
}

// The player's own side is looked at first, so it wins if both sides carry the same id.
BattlePlayerData* BattleScene::GetBattlePlayerData(const std::string& playerId) {
  if (selfPlayerData.playerId() == playerId) return &selfPlayerData;
  if (opponentPlayerData.playerId() == playerId) return &opponentPlayerData;
  LogError("playerId not found: " + playerId);
  return nullptr;
}

void BattleScene::OnActorBorn(BattleUnitActor& unit) {
  if (unit.camp == E_CAMP::PLAYER) selfPlayerData.OnActorBorn(unit);
  if (unit.camp == E_CAMP::ENEMY) {
    opponentPlayerData.OnActorBorn(unit);
    curEnemyPop += unit.avatarData.population;
    Brocast(UI_Battle_Event::UPDATE_ENEMY_POP);
  }
  Brocast(GLOBAL_EVENT_BATTLE::SOLDIER_BORN, *unit.camp, unit);
}

// Counters come first: where a death decides the battle twice, the last word is that of the populations.
void BattleScene::OnActorDead(BattleUnitActor& unit) {
  const double population = unit.avatarData.population;
  counters.CountDeadth(unit);
  statistics.OnActorDead(*unit.camp, unit);
  if (unit.camp == E_CAMP::PLAYER) {
    selfPlayerData.OnActorDead(unit);
    // The negative change gives back the room that the soldier took; one of population 3 lowers it
    // by 3.
    selfPlayerData.UpdatePopulation(-population, -1, unit.squad.CardUID);
    result.CountLoss(unit);
  }
  if (unit.camp == E_CAMP::ENEMY) {
    ++deathEnemy;
    opponentPlayerData.OnActorDead(unit);
    if (entry.IsArena()) {
      opponentPlayerData.UpdatePopulation(-population, -1, unit.squad.CardUID);
    } else {
      curEnemyPop -= population;
      Brocast(UI_Battle_Event::UPDATE_ENEMY_POP);
    }
  }
  if (DEVICE_LEVEL() == host::DevicePropertyLevel::HIGH && unit.IsInfantry()) KeepBody(unit);
  // Sent last, so that listeners find the losses and populations already booked.
  Brocast(GLOBAL_EVENT_BATTLE::SOLDIER_DEATH, *unit.camp, unit);
}

// Of the infantry's bodies the last ones stay.
void BattleScene::KeepBody(BattleUnitActor& unit) {
  unit.Disappear(false);
  // Kept by id and not by pointer, since a unit may be gone by the time its turn comes.
  deathNotDisappearObject_.push_back(unit.actorId);
  // With five bodies lying, a sixth makes the oldest disappear and five remain. Its id leaves the
  // queue even if the unit is no longer found.
  if (deathNotDisappearObject_.size() <= mostBodies) return;
  if (BattleUnitActor* oldest = actors.GetUnit(deathNotDisappearObject_.front())) oldest->Disappear(true);
  deathNotDisappearObject_.pop_front();
}

}  // namespace game
