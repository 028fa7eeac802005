/*
 * Holds one mode's army, keeps it in step with the server and takes it into battle. The server's
 * armies come in through Parse, directly or by way of ParseAnswer; the player's changes are stored
 * at once and sent by SendTeamChangeMsg. The stored ids may name a general or cards that the
 * player no longer has, so reading, sending and fighting go through GetGeneralId and Present,
 * which leave these out.
 */
#include "GameSystem/CommonArmy.h"

#include <algorithm>

#include "Battle/BattleEntry.h"
#include "Data/ConfigData/StageTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Data/PlayerData/ServerFields.h"
#include "Data/TextConfigMapping.h"
#include "Net/NetManagerBridge.h"
#include "UI/Common/UITipManger.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

void CommonArmy::Ask() {
  questions_.Ask();
  CSGetCommonArmy request;
  request.set_battletype(mode_);
  The<NetManagerBridge>().Send(request);
}

void CommonArmy::Parse(const CommonArmyInfo& army) {
  if (army.battletype() != mode_) return;
  const auto old = std::pair(general_, soldiers_);
  general_ = OptionalId(army.heroid());
  soldiers_ = ReadPlaces(army.soldierids());
  // Nobody is told when the server only confirms what is known, such as the player's own change.
  if (old == std::pair(general_, soldiers_)) return;
  using namespace UI_CommonTeam_Event;
  Brocast(mode_ == BATTLE_GUERDON_TYPE ? DUNGEON_TEAM_CHANGE : SPECOPS_TEAM_CHANGE);
}

void CommonArmy::ParseAnswer(const CommonArmyInfo& army) {
  if (army.battletype() != mode_) return;
  const bool isNew = questions_.Answer();
  // Only an answer that questions_ still counts as new may replace the army.
  if (isNew) Parse(army);
}

std::optional<std::string> CommonArmy::GetGeneralId() const {
  return The<PlayerGeneralsData>().GetGeneralDataById(general_) ? general_ : std::nullopt;
}

ArmyCards CommonArmy::GetSoldierIds() const { return CardsIn(Present()); }

SoldierPlaces CommonArmy::Present() const {
  // Works on a copy and empties places without closing up, so the other cards keep theirs.
  SoldierPlaces present = soldiers_;
  for (auto& card : present)
    if (!The<PlayerCardsData>().GetCardDataById(card)) card.reset();
  return present;
}

bool CommonArmy::SetGeneral(const std::string& general) {
  if (general_ == general) return false;
  general_ = general;
  SendTeamChangeMsg();
  return true;
}

void CommonArmy::SetSoldiers(const ArmyCards& cards) {
  soldiers_ = {};
  // The cards fill the places from the front, the rest stay empty; there must not be more cards
  // than places.
  std::ranges::copy(cards, soldiers_.begin());
  SendTeamChangeMsg();
}

void CommonArmy::SendTeamChangeMsg() {
  questions_.Change();
  CSUpdateCommonArmy request;
  CommonArmyInfo& army = *request.mutable_commonarmy();
  army.set_battletype(mode_);
  army.set_heroid(GetGeneralId().value_or(""));
  WritePlaces(Present(), *army.mutable_soldierids());
  The<NetManagerBridge>().Send(request);
}

void CommonArmy::EnterBattle(BattleEntry battle) const {
  const Army army{GetGeneralId(), GetSoldierIds()};
  if (!army.general || army.cards.empty()) return ShowTipsByTextID(TextConfigMapping::TeamInvalid);
  const Row map = The<LevelInfo>().Find(battle.stage);
  if (!map) return LogError("no stage " + battle.stage);
  battle.sceneName = map.Text("SceneName");
  battle.displayName = GetText(map.Text("Name"));
  battle.isScaledByStage = true;
  battle.self.UpdateDataByTeam(army);
  BattleManager_EnterBattle(std::move(battle));
}

}  // namespace game
