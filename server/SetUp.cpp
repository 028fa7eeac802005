/*
 * Applies one named change straight to an account, without telling the game. Change finds the
 * function in one table of names, and Changes lists the same table, so a new row there is enough
 * to add a change to both.
 */
#include "server/SetUp.h"

#include "Framework/Fault.h"
#include "server/Armies.h"
#include "server/Bag.h"
#include "server/Growth.h"
#include "server/World.h"

namespace server {

using namespace protomessage;

namespace {

void SetLevel(World& world, Account& account, std::int64_t level) {
  // The row itself isn't used. The lookup stands first so that a level the table doesn't have
  // faults before the account is touched.
  world.tables.Row("exp", level);
  account.level = int(level);
  for (ArmyInfo& army : account.armies) {
    const bool isOpen = IsArmyOpen(world.tables, account.level, army.armyindex());
    // Only opens armies. A lower level closes none, and an army that is busy keeps its state.
    if (isOpen && army.state() == NONE) army.set_state(OPEN);
  }
}

void OpenStage(World& world, Account& account, std::int64_t stage) {
  // Takes the id from the row and not from the argument, so the stage has to exist in the table.
  account.normalStage = world.tables.Row("PVE_Stage", stage).Whole("id");
}

void Give(World& world, Account& account, std::int64_t kind) {
  // The table of generals decides what the number means; whatever isn't found there is taken for a
  // card.
  if (world.tables["General"].Find(kind)) {
    AddGeneral(account, {.type = E_ItemType::GeneralCard, .id = int(kind)});
  } else {
    const int star = FirstStar(world.tables, kind);
    AddCard(world, account, {.type = E_ItemType::SoldierCard, .id = int(kind), .star = star});
  }
}

void TakeCards(World&, Account& account, std::int64_t kind) {
  // Walks over a copy, because RemoveCard changes the list that is being searched.
  for (const BagSoldierInfo& card : std::vector(account.cards))
    if (card.cardid() == kind) RemoveCard(account, card.itemid());
}

template <ProtoCurrency currency>
void Set(World&, Account& account, std::int64_t amount) {
  // Replaces the amount and doesn't add to it.
  account.currencies[currency] = amount;
}

struct {
  std::string_view name;
  void (*make)(World& world, Account& account, std::int64_t value);
} constexpr changes[] = {
    {"level", SetLevel},   // with the armies that it opens
    {"stage", OpenStage},  // the furthest that is open
    {"give", Give},        // one more card of this kind, or this general
    {"take", TakeCards},   // all cards of this kind
    {"gold", Set<GOLD>},  {"diamonds", Set<DIAMOND>}, {"tickets", Set<SCROLL>},
};

}  // namespace

void Change(World& world, Account& account, std::string_view name, std::int64_t value) {
  for (const auto& change : changes)
    if (change.name == name) return change.make(world, account, value);
  // The fault names every change there is, so that a mistyped name is easy to correct.
  throw game::Fault("an account has: " + Changes());
}

std::string Changes() {
  std::string names;
  for (const auto& change : changes) names += (names.empty() ? "" : " ") + std::string(change.name);
  return names;
}

}  // namespace server
