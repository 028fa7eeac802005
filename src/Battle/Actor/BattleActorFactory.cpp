/*
 * Numbers what takes part in a battle and builds its units and buildings. A card is broken down
 * into kinds of soldiers, and each soldier goes through CreateBattleActor, which draws an id,
 * builds the unit, hands it to the actor manager and then lets it join. Ids come from plain
 * counters, so the order of the calls decides who gets which.
 */
#include "Battle/Actor/BattleActorFactory.h"

#include "Battle/Actor/BattleBaseBuildingActor.h"
#include "Battle/Actor/BattleEggBuildingActor.h"
#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/PlayerData/CardData.h"

namespace game {

int BattleActorFactory::GetActorId(E_BATTLE_ACTOR_TYPE type, E_CAMP camp) {
  // The camp counts for units only. BASE_BUILDING is 2, so it draws from slot 3, which starts at
  // 40000.
  if (type != E_BATTLE_ACTOR_TYPE::UNIT) return next_[std::size_t(type) + 1]++;
  if (camp == E_CAMP::PLAYER) return next_[0]++;
  return camp == E_CAMP::FRIEND ? next_[1]++ : next_[2]++;
}

std::optional<double> BattleActorFactory::CreateBattleActorByCard(int squad, const CardData& card,
                                                                  E_CAMP camp, const std::string& bornPoint) {
  int index = 0;
  // Stays empty until a unit is made, which tells "nobody" from a population of 0.
  std::optional<double> population;
  for (const IdCount& kind : GlobalFunction_GetSoliderIDFromCard(card)) {
    for (int i = 0; i < kind.count; ++i) {
      // The index runs on across the kinds: two of one and three of another get 1 to 5. A soldier
      // that can't be made uses up his number, too.
      const BattleUnitActor* made = CreateBattleActor({.squad = squad,
                                                       .soldier = kind.id,
                                                       .index = ++index,
                                                       .actorType = E_ACTORTYPE::E_SOLIDER,
                                                       .camp = camp,
                                                       .bornPoint = bornPoint});
      if (made) population = population.value_or(0) + made->avatarData.population;
    }
  }
  return population;
}

BattleUnitActor* BattleActorFactory::CreateBattleActor(const UnitBirth& birth) {
  // Drawn before the unit is built, so a failure leaves a gap in the ids.
  const int id = GetActorId(E_BATTLE_ACTOR_TYPE::UNIT, birth.camp);
  auto unit = BattleUnitActor::New(battle_, id, birth);
  if (!unit) return nullptr;
  BattleUnitActor& registered = battle_.actors.AddActor(std::move(unit));
  // Joining comes after registering, so the unit can already be found by its id.
  registered.Join();
  return &registered;
}

void BattleActorFactory::CreateBattleBaseBuildingActor(host::Object object, const SceneFields& properties) {
  battle_.actors.AddActor(std::make_unique<BattleBaseBuildingActor>(
      battle_, GetActorId(E_BATTLE_ACTOR_TYPE::BASE_BUILDING), object, properties));
}

void BattleActorFactory::CreateBattleEggBuildingActor(host::Object object, const SceneFields& properties) {
  battle_.actors.AddActor(std::make_unique<BattleEggBuildingActor>(
      battle_, GetActorId(E_BATTLE_ACTOR_TYPE::EGG_BUILDING), object, properties));
}

}  // namespace game
