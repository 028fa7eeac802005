#pragma once

#include <array>
#include <optional>
#include <string>

#include "Battle/Actor/BattleActor.h"

namespace game {

class BattleUnitActor;
struct CardData;
class SceneFields;

// A unit before it exists.
struct UnitBirth {
  int squad;            // its key among the squads
  std::string soldier;  // its kind
  int index;            // its number within its squad or wave, from 1
  E_ACTORTYPE actorType;
  E_CAMP camp;
  std::string bornPoint;
};

// Makes the actors of a battle and gives everything in it a number. The same battle gives the same numbers.
class BattleActorFactory {
 public:
  explicit BattleActorFactory(BattleScene& battle) : battle_(battle) {}

  int GetActorId(E_BATTLE_ACTOR_TYPE type, E_CAMP camp = E_CAMP::ENEMY);

  // The population of the units that it made; none when it made nobody.
  std::optional<double> CreateBattleActorByCard(int squad, const CardData& card, E_CAMP camp,
                                                const std::string& bornPoint);
  BattleUnitActor* CreateBattleActor(const UnitBirth& birth);  // null, and logged, when it can't be made
  void CreateBattleBaseBuildingActor(host::Object object, const SceneFields& properties);
  // An egg or a breakable building.
  void CreateBattleEggBuildingActor(host::Object object, const SceneFields& properties);

 private:
  BattleScene& battle_;
  // For units of the player, of friends, of enemies; then by type from BASE_BUILDING on.
  std::array<int, 10> next_{10000, 20000, 30000, 40000, 50000, 60000, 90000, 70000, 80000, 100000};
};

}  // namespace game
