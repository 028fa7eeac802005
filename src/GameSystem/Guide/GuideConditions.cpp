/*
 * Answers whether a step of the guide may start, still makes sense or has ended. Nothing is
 * stored: each call reads the battle's statistics, the player's teams, cards and generals, or the
 * open windows anew, so an answer can change from one frame to the next. The two IsMet overloads
 * are independent: one compares losses in battle with a step's amount, the other looks at what the
 * player has.
 */
#include "GameSystem/Guide/GuideConditions.h"

#include <algorithm>

#include "Battle/BattleScene.h"
#include "Data/ConfigData/NewbieGuideCfgData.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Data/TeamData/TeamData.h"
#include "Framework/Find.h"
#include "GameSystem/Guide/NewbieGuideMgr.h"
#include "UI/Window.h"
#include "UI/WindowTable.h"

namespace game {

class MainUI_Win;
class MessageBox_Win;
class UI_Common_Popup;
class UI_Login_remind;
class UI_Net_Loading;
class UI_NewLoading;

// Relies on the order of the enumerators: 3 to 6 and 11 to 14 are events, None and TimeAfter lie
// outside. A new one between the ends of a range becomes an event as well.
bool IsTriggerEvent(E_Condition_Type type) {
  using enum E_Condition_Type;
  return (type >= BattleSupply && type <= BattleCastSkillTimes) ||
         (type >= UnitBornAfter && type <= MissionComplete);
}

ConditionParam::ConditionParam(E_Condition_Type type, std::vector<std::string> values) : typeId(type) {
  using enum E_Condition_Type;
  const bool hasWhom = type == UnitBornAfter || type == CameraFollowAfter || type == BattleUnitDiedCount;
  // Makes both indices below valid and cuts what is beyond them. For BattleUnitDiedCount {"7",
  // "3"} gives whom "7" and amount 3; for BattleDiedPopulation {"7"} gives amount 7 and no whom.
  values.resize(2);
  if (hasWhom) whom = values[0];
  amount = ToNumber(values[hasWhom ? 1 : 0]).value_or(0);
}

bool IsMet(const ConditionParam& condition) {
  const BattleScene* battle = The<SceneManager>().Battle();
  if (!battle) return false;
  if (condition.typeId == E_Condition_Type::BattleDiedPopulation)
    return condition.amount <= battle->statistics.diedPopulation;
  if (condition.typeId != E_Condition_Type::BattleUnitDiedCount) return false;
  // A kind without an entry isn't met, even with an amount of 0.
  const int* died = FindIn(battle->statistics.playerDiedCount, condition.whom);
  return died && condition.amount <= *died;
}

namespace {

bool HasGeneral(int army) { return The<TeamData>().GetTeamByTeamIndex(army).GeneralID.has_value(); }
std::size_t CardsOf(int army) { return The<TeamData>().GetTeamByTeamIndex(army).GetCards().size(); }

// Whether the player was no farther than this step when he logged in.
bool HadNotPassed(const std::optional<std::string>& step) {
  // A negative value never matches. Having logged in at 5, he had not passed step 7, but he had
  // passed step 3; a value of 0 lies before every later step.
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
  return std::ranges::none_of(The<PlayerCardsData>().GetCardArray(),
                              [](const auto& card) { return card->IsEquiped(); });
}

bool IsFirstCardPlain() {
  const PlayerCardsData::Cards& cards = The<PlayerCardsData>().GetCardArray();
  // Only the first soldier card in the list counts. Without one the answer is true.
  const auto first = std::ranges::find(cards, E_CardTypeId::Soldier, &CardData::GetCardType2);
  return first == cards.end() || !(*first)->IsEquipUpdated();
}

}  // namespace

// The cases follow what they call rather than their names: SoldierLevelOne asks for a material
// card, and TeamTwoNoUnit is met when either the cards or the general are missing.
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
  // A value that no case names counts as not met, so its step is skipped as needless.
  return false;
}

bool IsInBase() { return IsOpen(ClassName<MainUI_Win>()) && !ui::IsShown<UI_NewLoading>(); }

bool IsInterrupted() {
  return ui::IsShown<MessageBox_Win>() || ui::IsShown<UI_Common_Popup>() || ui::IsShown<UI_Login_remind>() ||
         ui::IsShown<UI_Net_Loading>();
}

}  // namespace game
