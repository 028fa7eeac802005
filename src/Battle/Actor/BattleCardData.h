#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Data/ConfigData/AIListInfo.h"
#include "Global/Enums.h"

namespace game {

class BattleActor;
class BattleScene;
class BattleUnitActor;

// A squad: the soldiers of one card or of one kind in a wave. They share a leader, who alone looks out, what
// he sees, a target, a formation and a way.
class BattleCardData {
 public:
  struct Made {
    int itemId;
    std::string CardUID;  // the card that was called; empty for soldiers of the map
    std::string aiId;
    bool isStayFire = false;  // they hold their place and fire at what comes into range
    E_CAMP camp = E_CAMP::PLAYER;
  };
  BattleCardData(BattleScene& battle, const Made& made, const AIInfo& ai);

  const int itemId;
  const std::string CardUID;
  const AIInfo& aiData;
  const bool isStayFire;
  const E_CAMP camp;

  // ---- Members ----

  void AddSoilder(BattleUnitActor& unit);
  void RemoveDeadSoilder(int actor);  // the next one in joining order leads
  bool HasLiveSolider() const { return !soldierList.empty(); }
  BattleUnitActor* Captain() const;               // null when there is none
  BattleUnitActor* GetCallAttackSoldier() const;  // the captain while he fires
  bool FollowsTanks() const;                      // its captain takes cover behind them

  std::vector<int> soldierList;  // in joining order
  int captainName = -1;

  // ---- Targets ----

  void AddToAlertList(int actor);
  void RemoveFromAlertList(int actor) { std::erase(alertTargetList, actor); }
  void AddToFireTargetList(int actor);
  void RemoveFromFireTargetList(int actor) { std::erase(fireTargetList, actor); }
  bool IsInFireTargetList(int actor) const;

  BattleActor* GetFixedTarget();   // forced on it by a skill
  BattleActor* GetLockedTarget();  // or the fixed one
  BattleActor* GetAndSetLockedTarget();
  BattleActor* GetAlertTarget();
  BattleActor* GetBuildingOrBaseTargetActor() const;  // a main base in range
  BattleActor* GetTargetActor();                      // may be out of range: see IsInFireTargetList
  BattleUnitActor* GetOtherGroupAlertTarget() const;  // of another squad, but no medic

  // Whom its captain sees and whom he can hit, in the order of the first sighting. They end with him.
  std::vector<int> alertTargetList, fireTargetList;
  int fixedTarget = -1;
  std::vector<std::vector<E_SOLDIERSECONDTYPE>> AttackPriorityList;  // of a member's model

  // ---- Formation and way ----

  const std::vector<host::Vec2>& GetMoveFormation() const;
  // Whoever asks may change places with a comrade who stands in his.
  host::Vec2 TakeFormationPlace(const BattleUnitActor& unit, const std::vector<host::Vec2>& formation);
  void UpdateAttackformationRemainTime();
  host::Vec3 GetMoveAlertPosition(const BattleUnitActor& unit, const BattleActor& target) const;

  void SetSharedTank(const BattleUnitActor* tank);
  BattleUnitActor* TankShield() const;  // null when no tank covers it

  std::string wayLine;  // that of its first member; empty until then

 private:
  BattleActor* Attackable(int id) const;  // null when it is gone or no target
  BattleActor* First(const std::vector<int>& seen, bool (*isWanted)(const BattleActor&)) const;
  BattleActor* ChooseTarget(BattleActor* locked) const;  // null for nobody
  BattleActor* FirstByPriority() const;
  static bool IsInPriorityList(const BattleActor& actor, const std::vector<E_SOLDIERSECONDTYPE>& group);
  void SetLockedTarget(BattleActor& target);
  int& GetSoilderFormationIndex(const BattleUnitActor& unit);
  static host::Vec2 PlaceOf(int slot, const std::vector<host::Vec2>& formation);

  BattleScene& battle_;
  std::map<int, int> formationData_;  // the slots of the members, from 1
  int lockedTarget_ = -1, tankShield_ = -1;
  int attackIndex_ = 1;  // spreads squads around a target
  double attackFormationExpiryTime_ = 0;
  double formationInterval_;  // seconds
};

// The squads of a battle. They stay until its end.
class BattleCardDataMgr {
 public:
  explicit BattleCardDataMgr(BattleScene& battle) : battle_(battle) {}

  // Null, and logged, when there is no such AI.
  BattleCardData* CreateBattleCardData(const BattleCardData::Made& made);
  BattleCardData* GetBattleCardData(int itemId) const;  // null when there is none
  // Nobody of it may be left on the field, not even a body.
  void RemoveBattleCardData(int itemId) { battleCardDataList_.erase(itemId); }

 private:
  BattleScene& battle_;
  std::map<int, std::unique_ptr<BattleCardData>> battleCardDataList_;
};

}  // namespace game
