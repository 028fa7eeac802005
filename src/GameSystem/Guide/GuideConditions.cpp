#include "GameSystem/Guide/GuideConditions.h"

#include <algorithm>

#include "Battle/BattleScene.h"
#include "Data/ConfigData/NewbieGuideCfgData.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Data/TeamData/TeamData.h"
#include "Framework/Find.h"
#include "GameSystem/Guide/NewbieGuideMgr.h"

namespace game {

bool IsTriggerEvent(E_Condition_Type type) {
  using enum E_Condition_Type;
  return (type >= BattleSupply && type <= BattleCastSkillTimes) ||
         (type >= UnitBornAfter && type <= MissionComplete);
}

bool IsMet(E_Condition_Type type, const std::vector<std::string>& values) {
  const BattleScene* battle = The<SceneManager>().Battle();
  if (!battle || values.empty()) return false;
  if (type == E_Condition_Type::BattleDiedPopulation)
    return ToNumber(values[0]) <= battle->statistics.diedPopulation;
  if (type != E_Condition_Type::BattleUnitDiedCount || values.size() < 2) return false;
  const int* died = FindIn(battle->statistics.playerDiedCount, values[0]);
  return died && ToWhole(values[1]) <= *died;
}

namespace {

bool HasGeneral(int army) { return The<TeamData>().GetTeamByTeamIndex(army).GeneralID.has_value(); }
std::size_t CardsOf(int army) { return The<TeamData>().GetTeamByTeamIndex(army).GetCards().size(); }

// Whether the player was no farther than this step when he logged in.
bool HadNotPassed(const std::optional<std::string>& step) {
  const int begin = The<NewbieGuideMgr>().loginContinueGuideId;
  return step && begin >= 0 && begin <= ToWhole(*step);
}

bool IsFirstGeneralNew() {
  const auto& generals = The<PlayerGeneralsData>().GetGeneralList();
  return !generals.empty() && generals[0]->Level == 1 && generals[0]->remainingUpgradeTime <= 0;
}

bool HasMaterials() {
  return std::ranges::any_of(The<PlayerCardsData>().GetCardArray(),
                             [](const auto& card) { return card->GetCardType2() == E_CardTypeId::Material; });
}

bool WearsNothing() {
  return std::ranges::none_of(The<PlayerCardsData>().GetCards(),
                              [](const auto& card) { return card->IsEquiped(); });
}

bool IsFirstCardPlain() {
  const PlayerCardsData::Cards cards = The<PlayerCardsData>().GetCards();
  return cards.empty() || !cards[0]->IsEquipUpdated();
}

}  // namespace

bool IsMet(E_Logic_Condition_Type condition) {
  const NewbieGuideCfgData& guide = The<NewbieGuideCfgData>();
  switch (condition) {
    using enum E_Logic_Condition_Type;
    case Always: return true;
    case None: return false;
    case TeamOneNoGeneral: return !HasGeneral(1);
    case TeamOneNoSoldier: return CardsOf(1) == 0;
    case TeamOneOneSoldier: return CardsOf(1) == 1;
    case TeamOneTwoSoldier: return CardsOf(1) == 2;
    case TeamTwoNoUnit: return CardsOf(2) == 0 || !HasGeneral(2);
    case TeamTwoNoGeneral: return !HasGeneral(2);
    case TeamTwoNoSoldier: return CardsOf(2) == 0;
    case TeamTwoOneSoldier: return CardsOf(2) == 1;
    case TeamTwoTwoSoldier: return CardsOf(2) == 2;
    case GeneralLevelOne: return IsFirstGeneralNew();
    case SoldierLevelOne: return HasMaterials();
    case HaveWoundedSoldier: return HadNotPassed(guide.GetRecoveryId());
    case SoldierUnEquiped: return WearsNothing();
    case SoldierEquipUnUpdated: return IsFirstCardPlain();
    case NotDrawCard: return HadNotPassed(guide.GetDrawCardId());
  }
  return false;
}

}  // namespace game
