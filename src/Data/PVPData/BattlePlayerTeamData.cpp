/*
 * Gathers a player's general and cards and works out beforehand what each soldier kind in them is
 * worth. The data comes from a server message, an own army, a stage row or the setup of the first
 * battle. FillValues has to run after that, because it reads general and cardList; it writes the
 * values_ that GetProperty searches. The fillers append to the lists without clearing them, so
 * they expect a fresh object. Later changes to a card or the general don't reach values_ until it
 * is filled again.
 */
#include "Data/PVPData/BattlePlayerTeamData.h"

#include <algorithm>
#include <fmt/format.h>

#include "Data/ConfigData/BaseTables.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/Formulas/SoldierEquipHelper.h"
#include "Data/Formulas/SoldierHelper.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerData.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Data/TeamData/TeamData.h"
#include "Framework/The.h"
#include "struct.pb.h"

namespace game {

using enum E_PropertyType;

namespace {

// Null when the tables don't know its kind.
template <class Record>
std::shared_ptr<Record> NewFromTable(const std::string& kind) {
  const auto record = std::make_shared<Record>();
  record->UpdateFromLocal(kind);
  return record->CardID.empty() ? nullptr : record;
}

}  // namespace

void BattlePlayerTeamData::Update(const protomessage::ArenaMemberInfo& member, E_ARENA_TEAM choice) {
  playerId = member.playerid();
  playerName = member.playername();
  playerIcon = member.playericon();
  vipExp = InRange(member.vipexp());
  rank = InRange(member.rank());
  challengeTimes = InRange(member.challengetimes());

  const auto& army = choice == E_ARENA_TEAM::Defense ? member.defensearmy() : member.attackarmy();
  // Without a hero in the message general is left as it was; SoldierHelper takes null as none.
  if (army.has_herolist()) {
    general = std::make_shared<GeneralData>();
    general->Update(army.herolist());
  }
  for (const auto& soldier : army.soldierlist()) {
    cardList.push_back(std::make_shared<CardData>());
    cardList.back()->Update(soldier);
  }
  for (const int tech : member.techidlist()) {
    // The first negative id ends the list: of 3, 5, -1, 7 only 3 and 5 are kept.
    if (tech < 0) break;
    techList.emplace_back(tech);
  }
  FillValues();
}

void BattlePlayerTeamData::UpdateSelfData(int army) {
  const Team& team = The<TeamData>().GetTeamByTeamIndex(army);
  UpdateDataByTeam({team.GeneralID, team.GetCards()});
}

void BattlePlayerTeamData::UpdateDataByTeam(const Army& army) {
  FillOwnPlayer();
  general = The<PlayerGeneralsData>().GetGeneralDataById(army.general);
  for (const std::string& id : army.cards) {
    // Ids that give no card are skipped, so cardList can be shorter than army.cards.
    if (const auto card = The<PlayerCardsData>().GetCardDataById(id)) cardList.push_back(card);
  }
  techList = The<PlayerTechsData>().GetTechData();
  FillValues();
}

// Name and technologies are the player's own, but general and cards come from the stage, all at
// level 1 and quality 1.
void BattlePlayerTeamData::UpdateDataByChallengeTable(const Row& stage) {
  FillOwnPlayer();
  general = std::make_shared<GeneralData>(
      GeneralData{.CardID = stage.Text("general_id"), .Level = 1, .Quality = Quality(1), .Star = 1});
  for (const auto& entry : stage.Entries("soldier_id", 2)) {
    // Made-up ids, 100000, 100001 and so on, keep cards of the same kind apart, since values_ is
    // searched by ItemID.
    cardList.push_back(std::make_shared<CardData>(CardData{.ItemID = std::to_string(100000 + cardList.size()),
                                                           .CardID = entry[0],
                                                           .Level = 1,
                                                           .Quality = Quality(1),
                                                           .Star = ToWhole(entry[1])}));
  }
  techList = The<PlayerTechsData>().GetTechData();
  FillValues();
}

void BattlePlayerTeamData::SetupFirstBattleData() {
  FillOwnPlayer();
  const Row army = The<PlayerInitConfigData>().Get(GlobalConfig::GetParamValue(E_ParamType::Team_Guide));
  // Without the row only the player's own fields are set, with no cards and no values.
  if (!army) return;
  general = NewFromTable<GeneralData>(army.Text("generalID"));
  for (const std::string& kind : army.List("CardID")) {
    const auto card = NewFromTable<CardData>(kind);
    if (!card) continue;
    // Star and level come from the army's row, the same for all its cards, and have to be set
    // before FillValues reads them.
    card->Star = army.Whole("SoldierStar");
    card->Level = army.Whole("SoldierLv");
    cardList.push_back(card);
  }
  FillValues();
}

double BattlePlayerTeamData::GetProperty(const CardData& card, const std::string& soldier,
                                         E_PropertyType property) const {
  // Only the six properties listed in FillValues can be found, and just for soldiers whom
  // SoldierBasicInfo knows; anything else ends at the log line with 0.
  for (const Value& known : values_) {
    if (known.property == property && known.soldier == soldier && known.card == card.ItemID) {
      return known.value;
    }
  }
  LogError(fmt::format("card {} brings no property {} of soldier {}", card.ItemID, int(property), soldier));
  return 0;
}

void BattlePlayerTeamData::FillOwnPlayer() {
  const PlayerData& player = The<PlayerData>();
  playerId = player.GetID();
  playerName = player.GetName();
  playerIcon = player.GetHeadIcon();
  rank = 1;
}

void BattlePlayerTeamData::TakeOffEquipment() {
  // Needed because FillValues appends and GetProperty returns the first match: the old values with
  // equipment would go on winning.
  values_.clear();
  FillValues(false);
}

void BattlePlayerTeamData::FillValues(bool isEquipped) {
  for (const auto& card : cardList) {
    std::vector<const SoldierBasic*> soldiers;
    double count = 0;
    for (const IdCount& kind : GlobalFunction_GetSoliderIDFromCard(*card)) {
      // Unknown kinds count too, and the sum must be complete before CalcAdditionProperty gets it,
      // hence the separate loop.
      count += kind.count;
      if (const SoldierBasic* soldier = The<SoldierBasicInfo>().Get(kind.id)) {
        soldiers.push_back(soldier);
      } else {
        LogError("card " + card->CardID + " has no soldier " + kind.id);
      }
    }
    EquipProperties equipment;
    if (isEquipped) equipment = SoldierEquipHelper::GetSoldierEquipsPropInfoByCardUID(card->ItemID);
    for (const E_PropertyType property : {HpMax, Attack, Defense, ExplosionResist, BurnResist, Crit}) {
      const double ratio = SoldierHelper::CaclGeneralPassiveSkillPropertyRatio(general.get(), property);
      const double addition = SoldierHelper::CalcAdditionProperty(general.get(), count, property);
      for (const SoldierBasic* soldier : soldiers) {
        const double own = SoldierHelper::GetProperty(*card, *soldier, property);
        const double worn = SoldierEquipHelper::AddEquipProp(equipment, property, own);
        // The general's ratio scales only the soldier's own value: own 100, ratio 1.1, addition 5
        // and worn 20 give 110 + 5 + 20 = 135. A negative sum is stored as 0.
        values_.push_back(
            {card->ItemID, soldier->id, property, std::max(0.0, own * ratio + addition + worn)});
      }
    }
  }
}

}  // namespace game
