#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Global/Enums.h"
#include "host/Objects.h"

namespace game {

class BattleScene;
class BattleUnitActor;
class SceneFields;

enum class E_BORNPOINT_STATE { INACTIVE = 1, ACTIVE, PAUSE, WAIT, CLOSE };
enum class E_BORNTYPE { NONE = -1, TEAM, QUEUE };  // sends nobody, whole waves, one unit at a time

// Soldiers of one kind that a spawn point sends in waves.
struct Wave {
  std::string name;  // the soldier
  int curTotle, maxSingle;
  double singlePopulation;
  int itemID;         // their squad
  int curSingle = 0;  // still to come in this wave
  int curBornCount = 0;
};

// A place of the map where soldiers appear: enemies and friends in waves, or the cards that a side calls.
struct BattleBornPoint {
  std::string name;
  host::Object sprite;
  host::Vec3 pos{0};
  E_CAMP nCamp = E_CAMP::PLAYER;
  double fBornPlaceRadius = 0;

  E_BORNTYPE nBornType = E_BORNTYPE::NONE;
  double nUnitTime = 0, nBatchTime = 0, fMaxBornDelay = 0;
  bool bBornStay = false;
  std::string preBornPoint;
  bool canBeActiveRepeat = false;
  std::string bornTipID, bornEffectName;  // empty for none
  std::vector<std::string> wayLineList;
  std::size_t selectIndex = 0;

  E_BORNPOINT_STATE state = E_BORNPOINT_STATE::CLOSE;
  double CurDelayTime = 0, CurQueueTime = 0, CurWaveTime = 0;
  std::vector<Wave> CurWaveList;

  void Reset();  // as if nobody had come yet; closed
  void ResetWaveList();
  std::string GetWayLine();  // for the next squad; empty when there is none
};

class BattleBornManager {
 public:
  explicit BattleBornManager(BattleScene& battle) : battle_(battle) {}

  void ParseBornPoint(host::Object object, const SceneFields& properties);
  void InitSelfBornList();  // once all points are there
  void Update();

  BattleBornPoint* GetBornPoint(const std::string& name) const;  // null when there is none
  void SetBornPointState(const std::string& name, E_BORNPOINT_STATE state);

  // The population of those who came; none when nobody did.
  std::optional<double> BornByCard(int cardIndex, E_CAMP camp);
  // A soldier whom a skill summons; a friend, whoever called him. Null, and logged, when he can't come.
  BattleUnitActor* BornSoldierByPoint(const std::string& soldier, const host::Vec3& position);
  void ActivateEnemyPointsBefore(double x);  // those that are closed
  void BornSoliderSucess(const BattleBornPoint& point);

 private:
  BattleBornPoint& Add(BattleBornPoint point);
  BattleBornPoint& CreateBornPoint(const host::Vec3& position, E_CAMP camp);
  // Where the cards of a side appear: the player's foremost open point, the enemy's main one. Null for none.
  BattleBornPoint* GetBornPointOf(E_CAMP camp) const;
  // A squad for soldiers of the map or of a skill: its key, or none.
  std::optional<int> BornSolider(const std::string& soldier, const BattleBornPoint& point);
  void AddWave(BattleBornPoint& point, const SceneFields& fields);
  void SendNext(const BattleBornPoint& point, Wave& wave);
  void BornArmyFromTeam(BattleBornPoint& point);
  void BornArmyFromQueue(BattleBornPoint& point);

  BattleScene& battle_;
  std::vector<std::unique_ptr<BattleBornPoint>> bornPointList_, replacedPoints_;
  std::vector<BattleBornPoint*> selfBornPointQueue_;  // the foremost first
  std::string enemyBornPoint_;
  int selfCardIndex_ = 20000, enemyCardIndex_ = 10000;  // keys of the next squads
};

}  // namespace game
