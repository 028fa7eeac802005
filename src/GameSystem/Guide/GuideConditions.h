#pragma once

#include <string>
#include <vector>

namespace game {

// What a step of the newbie guide can wait for, and what can end it.
enum class E_Condition_Type {
  None,
  TimeAfter = 2,  // seconds
  // Events of a battle.
  BattleSupply,
  BattlePopulation,
  BattleDiedPopulation,  // how much the player and his friends have lost
  BattleCastSkillTimes,
  UnitBornAfter = 11,   // a kind of soldier, and seconds since
  CameraFollowAfter,    // whom or what the camera follows, and seconds since
  BattleUnitDiedCount,  // a kind of soldier, and how many of them
  MissionComplete
};
bool IsTriggerEvent(E_Condition_Type type);

// Such a condition with its values. Those that are missing are "" and 0.
struct ConditionParam {
  ConditionParam(E_Condition_Type type, std::vector<std::string> values);

  E_Condition_Type typeId;
  std::string whom;   // a kind of soldier, or what the camera follows
  double amount = 0;  // or seconds
};

// Whether so many have died in the present battle. All other conditions are never met by looking.
bool IsMet(const ConditionParam& condition);

// What must be so with the player's things for a step to make sense.
enum class E_Logic_Condition_Type {
  Always = -1,
  None,
  TeamOneNoGeneral,
  TeamOneNoSoldier,
  TeamOneOneSoldier,
  TeamOneTwoSoldier,
  TeamTwoNoUnit,
  TeamTwoNoGeneral,
  TeamTwoNoSoldier,
  TeamTwoOneSoldier,
  TeamTwoTwoSoldier,
  GeneralLevelOne,
  SoldierLevelOne,
  HaveWoundedSoldier,
  SoldierUnEquiped,
  SoldierEquipUnUpdated,
  NotDrawCard
};
bool IsMet(E_Logic_Condition_Type condition);

// Where the player is.
bool IsInBase();       // and looks at it
bool IsInterrupted();  // by what comes by itself, wherever he is

}  // namespace game
