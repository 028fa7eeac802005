/*
 * Keeps what one side of a battle can spend: energy, room for soldiers, and cards and skills with
 * their rests. A card is called in two halves: TryToBronCard checks and queues a command, BronCard
 * books it when that command runs. Update moves energy and rests on, then lets the robot act.
 * Energy, population and rests are told to the screen for the player's side alone.
 */
#include "Battle/BattlePlayerData.h"

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/GeneralTables.h"
#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/Formulas/CardHelper.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/Labels.h"
#include "Data/PlayerData/CardData.h"
#include "Data/PlayerData/GeneralData.h"
#include "Data/TextConfigMapping.h"
#include "UI/Common/UITipManger.h"
#include "host/Clock.h"

namespace game {

namespace {

// None when a soldier of the card has no row, or the card has no soldiers.
std::optional<BattleCard> MakeCard(const std::shared_ptr<CardData>& card) {
  BattleCard made{.soldierDynamic = card};
  const Row row = The<CardConfigData>().Get(card->CardID);
  if (row) made.cooldown = row.Number("cd");
  // The kinds of soldiers on a card add up: three of population 2 and one of 4 make SoldierNum 4
  // and TotalePopulation 10.
  for (const IdCount& kind : GlobalFunction_GetSoliderIDFromCard(*card)) {
    const SoldierBasic* soldier = The<SoldierBasicInfo>().Get(kind.id);
    // One unknown soldier makes the whole card unusable; without him its population and cost would
    // come out too low.
    if (!soldier) {
      LogError(kind.id + " can not been found in _SoldierBasicInfo");
      return {};
    }
    made.SoldierNum += kind.count;
    made.TotalePopulation += soldier->population * kind.count;
    made.CardConsume += soldier->energyUse * kind.count;
  }
  if (made.SoldierNum == 0) return {};
  made.goldConsume =
      ToWhole<std::int64_t>(RoundUp(CardHelper::GetProperty(*card, E_PropertyType::FightGoldCost)));
  return made;
}

// Counts resting slots up to their cooldown. The screen is told before the reset, so it sees the
// full time at the end. Those who start a rest set only State, so CodingTime has to go back to 0
// here: with a cooldown of 1 and a step of 0.25 the fourth step frees the slot.
template <class Slots>
void UpdateCooldowns(Slots& slots, E_CAMP camp, const Event<const CooldownStep&>& event) {
  for (std::size_t i = 0; i < slots.size(); ++i) {
    BattleSlot& slot = slots[i];
    if (slot.State != E_SKILLSTATE::CDSTATE) continue;
    slot.CodingTime += host::FixedStep();
    if (camp == E_CAMP::PLAYER) Brocast(event, {slot.CodingTime, slot.cooldown, int(i) + 1});
    if (slot.CodingTime < slot.cooldown) continue;
    slot.CodingTime = 0;
    slot.State = E_SKILLSTATE::AVAILABLE;
  }
}

}  // namespace

BattlePlayerData::BattlePlayerData(BattleScene& battle, E_CAMP camp, BattlePlayerTeamData team)
    : camp(camp),
      battlePlayerTeamData(std::move(team)),
      maxPopulation(getPublicVariable("Population_MAX_Own")),
      consume(getPublicVariable("Consume_Initial_Own")),
      maxConsume(getPublicVariable("Consume_MAX_Own")),
      battle_(battle),
      energyRecoveryRate_(getPublicVariable("Consume_Recovery_Rate")),
      energyRecoveryTime_(getPublicVariable("Consume_Recovery_Time")),
      maxPopArena_(getPublicVariable("Arena_Population_MAX")) {
  InitCards();
  InitSkills();
}

// The screen has a place for each card of the player, also for one that can't be called.
void BattlePlayerData::InitCards() {
  for (const auto& card : battlePlayerTeamData.cardList) {
    const auto made = MakeCard(card);
    // An enemy card that can't be called is left out and later ones move up: if the second of
    // three is bad, the third gets number 2. The player's keeps its number, and its SoldierNum of
    // 0 makes TryToBronCard refuse it.
    if (made || camp == E_CAMP::PLAYER) cardList.push_back(made.value_or(BattleCard{.soldierDynamic = card}));
  }
}

void BattlePlayerData::InitSkills() {
  if (!battlePlayerTeamData.general) return;
  for (const auto& slot : GeneralHelper::GetGeneralActiveSkillByData(*battlePlayerTeamData.general)) {
    if (!slot || !slot->state) continue;
    const Row row = The<GeneralSkillConfigData>().Find(slot->skillID);
    if (!row) {
      LogError(slot->skillID + "skillID cannot be found");
      continue;
    }
    BattleSkill skill{.ID = slot->skillID, .SkillConfig = row};
    skill.cooldown = row.Number("CD");
    skillList.push_back(skill);
  }
}

// The robot keeps a reference to this object, which therefore mustn't move afterwards, and reads
// cardList now, after InitCards has filled it.
void BattlePlayerData::SetAutoBattleRobot() { robot_.emplace(battle_, *this); }

void BattlePlayerData::Update() {
  UpdateTotalConsume();
  UpdateCooldowns(skillList, camp, UI_Battle_Event::UPDATE_SKILLCD);
  UpdateCooldowns(cardList, camp, UI_Battle_Event::UPDATE_SOLDIRECD);
  // Last, so that a card whose rest ends in this step can be called at once.
  if (robot_) robot_->Update();
}

// The first call of a battle starts the clock.
void BattlePlayerData::UpdateTotalConsume() {
  if (consume >= maxConsume) return;
  if (!lastAddConsumeTime_) lastAddConsumeTime_ = host::GameTime();
  if (SecondsSince(*lastAddConsumeTime_) < energyRecoveryTime_) return;
  UpdateConsume(energyRecoveryRate_);
  lastAddConsumeTime_ = host::GameTime();
}

void BattlePlayerData::UpdateConsume(double change) {
  const double now = consume + change;
  // With a maximum of 100, 95 and 10 more give 100. A card may cost more than there is: 3 less 5
  // gives 0.
  consume = std::clamp(now, 0., maxConsume);
  if (now >= 0) UpdatePlayerBattleUI();
}

void BattlePlayerData::UpdatePlayerBattleUI() const {
  if (camp != E_CAMP::PLAYER) return;
  for (std::size_t i = 0; i < cardList.size(); ++i)
    Brocast(UI_Battle_Event::UPDATE_SOLDIRE_BUTTON_STATE, int(i) + 1, cardList[i].CardConsume <= consume);
  Brocast(UI_Battle_Event::UPDATE_CONSUME_SUM, consume);
}

void BattlePlayerData::UpdatePopulation(double change, int index, const std::string& card) {
  const double now = population + change;
  if (now > maxPopulation) return;
  population = std::max(0., now);
  if (now < 0) return;
  if (change > 0) popCount += change;
  // In the arena a side has lost once its whole allowance has been called and nobody is left.
  // popCount never falls, so deaths don't hide what was called. When the enemy is the one spent,
  // the result is true, a victory.
  if (battle_.entry.IsArena() && change <= 0 && population == 0 && popCount == maxPopArena_)
    battle_.result.SetBattleResult(camp == E_CAMP::ENEMY);
  if (camp == E_CAMP::PLAYER)
    Brocast(UI_Battle_Event::UPDATE_POPULATION, {population, index, card, popCount});
}

bool BattlePlayerData::TryToBronCard(int index) {
  const auto refuse = [this](const char* why) {
    if (camp == E_CAMP::PLAYER) ShowTipsByTextID(why);
    return false;
  };
  if (index < 1 || index > int(cardList.size())) return false;
  const BattleCard& card = cardList[std::size_t(index) - 1];
  if (card.SoldierNum == 0) return false;
  const bool isArena = battle_.entry.IsArena();
  // The whole card must fit: with 44 of 50 taken, one of 8 is refused. In the arena it must also
  // fit into what is left of the allowance, which the dead don't give back.
  if (maxPopulation - population < card.TotalePopulation) return refuse(TextConfigMapping::PopFull);
  if (isArena && maxPopArena_ - popCount < card.TotalePopulation) return refuse(TextConfigMapping::PopFull);
  if (card.State != E_SKILLSTATE::AVAILABLE) return refuse(TextConfigMapping::CardCD);
  battle_.events.CallSoilderByCard(playerId(), index);
  return true;
}

// The card rests in any case, all else is booked only when somebody came. Who couldn't come gives his place
// back as if he had fallen.
void BattlePlayerData::BronCard(int index) {
  // Checked again, because the commands of a replay come from its record without passing
  // TryToBronCard.
  if (index < 1 || index > int(cardList.size())) return LogWarning("there is no card to call");
  BattleCard& card = cardList[std::size_t(index) - 1];
  card.State = E_SKILLSTATE::CDSTATE;
  const std::optional<double> came = battle_.bornPoints.BornByCard(index, camp);
  const std::string& id = card.soldierDynamic->ItemID;
  if (!came) return UpdatePopulation(0, -1, id);
  supplyCount += card.goldConsume;
  if (battle_.entry.IsChallenge()) {
    Brocast(UI_Battle_Event::CHALLENGE_SOLDIER_BORN, index);
  } else {
    UpdateConsume(-card.CardConsume);
  }
  UpdatePopulation(card.TotalePopulation, index, id);
  // If 6 of 10 come, population rises by 10 and falls by 4, while popCount keeps the 10. The order
  // matters: from 0, taking 4 first would stop at 0 and leave 10 in the end.
  if (*came < card.TotalePopulation) UpdatePopulation(*came - card.TotalePopulation, -1, id);
}

void BattlePlayerData::TryToReleaseAdjutantSkill(const std::string& id, const host::Vec3& position) {
  battle_.events.ReleaseAdjutantSkill(playerId(), id, position);
  // Set at once, as ReleaseAdjutantSkill sets no state; otherwise the robot would ask for the same
  // skill again.
  SetSkillState(id, E_SKILLSTATE::CDSTATE);
}

void BattlePlayerData::SetSkillState(const std::string& id, E_SKILLSTATE state) {
  for (BattleSkill& skill : skillList)
    if (skill.ID == id) skill.State = state;
}

void BattlePlayerData::ReleaseAdjutantSkill(const std::string& id, const host::Vec3& position) {
  battle_.generalSkills.ReleaseSkill(camp, id, position);
}

double BattlePlayerData::GetProperty(const std::string& id, const std::string& soldier,
                                     E_PropertyType property) const {
  for (const BattleCard& card : cardList)
    if (card.soldierDynamic->ItemID == id)
      return battlePlayerTeamData.GetProperty(*card.soldierDynamic, soldier, property);
  return 0;
}

void BattlePlayerData::OnActorBorn(const BattleUnitActor& unit) { ListOf(unit).push_back(unit.actorId); }

void BattlePlayerData::OnActorDead(const BattleUnitActor& unit) { std::erase(ListOf(unit), unit.actorId); }

// Birth and death have to find the same list, or the id stays behind; so AIType and type mustn't
// change while a unit lives. What is neither infantry nor vehicle counts as a tank.
std::vector<int>& BattlePlayerData::ListOf(const BattleUnitActor& unit) {
  Soldiers& soldiers = unit.squad.aiData.AIType == AITYPE::MEDIC ? medicList : normalList;
  switch (unit.avatarData.type) {
    case E_SOLDIERTYPE::INFANTRY: return soldiers.footSoldierList;
    case E_SOLDIERTYPE::VEHICLE: return soldiers.vehicleList;
    default: return soldiers.tankList;
  }
}

}  // namespace game
