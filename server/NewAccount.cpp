/*
 * Builds a whole account in memory from fixed ids and the game's tables. The email picks one of
 * two beginnings: one that starts with "new" gets a guide step and only the first army, while any
 * other gets a name, level 5, a filled bag and three letters. Stages, tasks and buildings are then
 * the same for both. The level has to be settled before the armies are made, because it decides
 * which of them are open.
 */
#include "server/NewAccount.h"

#include "server/Armies.h"
#include "server/Bag.h"
#include "server/Letters.h"
#include "server/World.h"

namespace server {

using namespace protomessage;

namespace {

constexpr int firstGuideStep = 100001;
constexpr int firstStage = 13001;
constexpr int firstChallenge = 20001;
constexpr int armyCount = 5;

// Enough for a first battle and for every star: one general with his adjutant and one card, in army 1.
void GiveFirstArmy(World& world, Account& account) {
  BagHeroInfo& general = AddGeneral(account, {.type = E_ItemType::GeneralCard, .id = 4001});
  general.add_adjutantlist(11001);
  const BagSoldierInfo& card = AddCard(world, account, {.type = E_ItemType::SoldierCard, .id = 101001});
  // All five armies exist from the start, open or not, so an army's index is also its place in the
  // list. SetLevel relies on this when it opens more of them later.
  for (int index = 0; index < armyCount; ++index) {
    ArmyInfo& army = account.armies.emplace_back();
    army.set_armyindex(index);
    // Indexes count from 0 and names from 1: the army with index 0 is called "1".
    army.set_armyname(std::to_string(index + 1));
    army.set_heroid(noGeneral);
    army.set_state(IsArmyOpen(world.tables, account.level, index) ? OPEN : NONE);
  }
  ArmyInfo& first = account.armies.front();
  first.set_heroid(general.generalitemid());
  ArmySoldierInfo& slot = *first.add_soldierids();
  slot.set_index(0);
  slot.set_soldierid(card.itemid());

  // Each mode gets its own copy of the first army's general and cards. A later change to army 1
  // doesn't reach these copies.
  for (const ProtoBattleType mode : {BATTLE_ARENA_TYPE, BATTLE_GUERDON_TYPE, BATTLE_SPECIAL_OPS_TYPE}) {
    CommonArmyInfo& army = account.modeArmies[mode];
    army.set_battletype(mode);
    army.set_heroid(first.heroid());
    *army.mutable_soldierids() = first.soldierids();
  }
}

// Something for every screen.
void FillBag(World& world, Account& account) {
  // Sets the amount and doesn't add to it.
  account.currencies[DIAMOND] = 1000;
  account.currencies[MILITARY_EXPLOIT] = 200;
  AddGeneral(account, {.type = E_ItemType::GeneralCard, .id = 4002});
  for (const Item& item : std::initializer_list<Item>{
           {.type = E_ItemType::SoldierCard, .id = 101001},  // two make the first one's next star
           {.type = E_ItemType::SoldierCard, .id = 101001},
           {.type = E_ItemType::SoldierCard, .id = 101002},
           {.type = E_ItemType::SoldierCard, .id = 101004},
           {.type = E_ItemType::SoldierCard, .id = 101101, .count = 10},
           {.type = E_ItemType::SoldierCard, .id = 101102, .count = 10},
           {.type = E_ItemType::SoldierCard, .id = 101201, .count = 5},
       }) {
    AddCard(world, account, item);
  }
  for (const int piece : {26001, 26002, 26003, 26004, 26007}) {
    AddEquipment(world, account, {.type = E_ItemType::Equip, .id = piece});
  }
  AddEquipment(world, account, {.type = E_ItemType::Equip, .id = 26008, .count = 5});
  AddMaterial(account, {.type = E_ItemType::Material, .id = 25001, .count = 5});
  // The list above has to contain a 101004, since the result is used without a check for the end.
  // This card becomes the patient in the hospital.
  const auto patient = std::ranges::find(account.cards, 101004, &BagSoldierInfo::cardid);
  patient->set_treatbegintime(account.begin);
  // Times are in milliseconds: 10 * 60 * 1000 = 600000, ten minutes after the account begins. An
  // end time other than 0 is what makes Player::Record show the card as under treatment.
  patient->set_treatendtime(account.begin + 10 * 60 * 1000);
  account.techs = {29001};
  GraphInfo& feature = account.features.emplace_back();
  feature.set_templateid(101001);
  feature.set_level(1);
}

// Several chapters can share a type. The set leaves one operation for each type, in ascending
// order, with level 1 both unlocked and chosen.
void OpenModes(Tables& tables, Account& account) {
  account.normalStage = firstStage;
  account.challengeStage = firstChallenge;
  std::set<int> types;
  for (const game::Row& chapter : tables["special_Chapter"]) types.insert(chapter.Whole("type"));
  for (const int type : types) {
    SpecialOpsInfo& operation = account.specialOps.emplace_back();
    operation.set_specialopstype(type);
    operation.set_unlocklevel(1);
    operation.set_choosedlevel(1);
  }
}

// Every row of the table becomes a task at once, none of them complete, so no task has to be added
// later in the account's life to be found.
void BeginTasks(Tables& tables, Account& account) {
  for (const game::Row& row : tables["Task"]) {
    TaskInfo& task = account.tasks.emplace_back();
    task.set_taskid(row.Whole("id"));
    task.set_taskstate(Task_State_Type_NoComplete);
  }
}

void BuildBase(Tables& tables, Account& account) {
  for (const int id : {28201, 28501}) {
    // Type and level are read from the row of the same id, so that the building can't disagree
    // with the table.
    const game::Row row = tables.Row("building_upgrade", id);
    BuildingInfo& building = account.buildings.emplace_back();
    building.set_buildingid(id);
    building.set_buildingtype(row.Whole("Building_type"));
    building.set_buildinglevel(row.Whole("Building_level"));
    building.set_state(STATE_BUILDING_INIT);
  }
}

}  // namespace

Account NewAccount(World& world, const std::string& id, const std::string& email) {
  Tables& tables = world.tables;
  Account account;
  account.id = id;
  account.email = email;
  // One reading of the clock serves all three, so that the harvest and the arena keys count from
  // the very moment the account begins.
  account.begin = account.lastHarvest = account.arenaKeysSince = world.now();
  account.currencies = {
      {GOLD, 1000}, {SCROLL, 3}, {ARENA_CHALLENGE_TIMES, game::ToWhole(tables.Constant("Fight_Count"))}};
  // Only the first three characters matter: "newcomer" counts as new too.
  const bool isNew = email.starts_with("new");
  if (isNew) {
    // The name stays empty here, and PlayerData then leaves it out of what it sends. CreateRole
    // fills it in.
    account.guideStep = firstGuideStep;
  } else {
    account.name = email;
    account.level = 5;
  }
  // Comes after the level, which IsArmyOpen reads for each army.
  GiveFirstArmy(world, account);
  if (!isNew) {
    FillBag(world, account);
    AddLetter(world, account, "Welcome", "Your new command awaits you.");
    AddLetter(world, account, "Supplies", "Take these along.", GiftItems(tables, 22003));
    AddLetter(world, account, "Pay", "You have earned it.", GiftItems(tables, 22001));
  }
  OpenModes(tables, account);
  BeginTasks(tables, account);
  BuildBase(tables, account);
  return account;
}

}  // namespace server
