#pragma once

#include <optional>
#include <string>

#include "Framework/LuaEventManager.h"
#include "Global/Enums.h"

// What a battle tells, and what it tells its screen alone.
namespace game {

class BattleActor;
class BattleUnitActor;

namespace GLOBAL_EVENT_BATTLE {
inline const Event<> START_BATTLE{"START_BATTLE"};
inline const Event<E_CAMP, BattleUnitActor&> SOLDIER_BORN{"SOLDIER_BORN"};
inline const Event<E_CAMP, BattleUnitActor&> SOLDIER_DEATH{"SOLDIER_DEATH"};
inline const Event<E_CAMP, BattleActor&> BUILDING_BORN{"BUILDING_BORN"};
inline const Event<E_CAMP, BattleActor&> BUILDING_DEATH{"BUILDING_DEATH"};
inline const Event<const std::string&> CAMERA_FOLLOW{"CAMERA_FOLLOW"};  // a kind of soldier, or an object
inline const Event<> FIRST_BATTLE_END{"FIRST_BATTLE_END"};              // every frame from then on
}  // namespace GLOBAL_EVENT_BATTLE

struct PopulationChange {
  double pop;
  int index;            // the card that was called, -1 for a death
  std::string actorID;  // the card
  double popCount;      // called so far
};

struct CooldownStep {
  double time, CDtotal;
  int index;  // of the card or skill, from 1
};

enum class E_BATTLE_WARNING_TYPE { TRIGGER_TIP = 1, COUNTER_TIP, BOSSSHOWTIP, BORNPOINT_TIP };

// Only of the player's side.
namespace UI_Battle_Event {
inline const Event<const PopulationChange&> UPDATE_POPULATION{"UPDATE_POPULATION"};
inline const Event<double> UPDATE_CONSUME_SUM{"UPDATE_CONSUME_SUM"};
// Whether the energy is enough for a card, from 1. It can be called all the same.
inline const Event<int, bool> UPDATE_SOLDIRE_BUTTON_STATE{"UPDATE_SOLDIRE_BUTTON_STATE"};
inline const Event<> UPDATE_ENEMY_POP{"UPDATE_ENEMY_POP"};
inline const Event<const CooldownStep&> UPDATE_SOLDIRECD{"UPDATE_SOLDIRECD"};
inline const Event<const CooldownStep&> UPDATE_SKILLCD{"UPDATE_SKILLCD"};
inline const Event<int> CHALLENGE_SOLDIER_BORN{"CHALLENGE_SOLDIER_BORN"};  // the card, from 1
inline const Event<BattleActor&> BASE_HPCHANGE{"BASE_HPCHANGE"};
inline const Event<BattleUnitActor&> BOSS_SHOW{"BOSS_SHOW"};
inline const Event<BattleUnitActor&> BOSS_HP_REFRESH{"BOSS_HP_REFRESH"};
inline const Event<const std::string&, E_BATTLE_WARNING_TYPE> BATTLE_WARNIONG_TIP_SHOW{
    "BATTLE_WARNIONG_TIP_SHOW"};
inline const Event<> PLANEFLYPAST{"PLANEFLYPAST"};

// What the newbie guide lets the player use.
inline const Event<bool> ENABLE_SKILL_BTN{"ENABLE_SKILL_BTN"};  // all skills
inline const Event<bool, std::optional<int>> ENABLE_SOLDIER_BTN{
    "ENABLE_SOLDIER_BTN"};                                          // a card, from 1, or all of them
inline const Event<> UNLOCK_GENERAL_SKILL{"UNLOCK_GENERAL_SKILL"};  // the first skill
}  // namespace UI_Battle_Event

}  // namespace game
