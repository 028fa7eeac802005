/*
 * Keeps the player's numbered armies and the separate ones of single battle modes: checks what the
 * game wants, stores it and sends it back. UpdateArmy runs Check over the whole wish before it
 * changes anything, so a refusal leaves the armies as they were. A card or general serves in one
 * numbered army at a time, while a mode army may share them, since SetModeArmy takes nobody out
 * elsewhere. CheckReady and FightingForce look up cards without testing for null; they rely on
 * IsLegal at the way in and on RemoveCard, which clears a lost card out of the armies.
 */
#include "server/Armies.h"

#include <set>

#include "server/Areas.h"
#include "server/Requests.h"
#include "server/Texts.h"
#include "server/World.h"

namespace server {

namespace {

constexpr int slotCount = 5;
constexpr auto emptySlot = "nil";  // in the attack army

using Slots = google::protobuf::RepeatedPtrField<ArmySoldierInfo>;

// Soldier cards of the player's own, each once, in slots that exist.
bool IsLegal(Player& player, const Slots& slots) {
  std::set<int> indexes;
  std::set<std::string> cards;
  for (const ArmySoldierInfo& slot : slots) {
    const BagSoldierInfo* card = player.account.Card(slot.soldierid());
    // The text "1" is the kind that LiesInStacks treats as a thing of its own, so cards that lie
    // in stacks cannot join an army.
    if (!card || player.world.tables.Row("Card_basic", card->cardid()).Text("type_2") != "1") return false;
    if (slot.index() < 0 || slot.index() >= slotCount) return false;
    // insert gives false for a value it already holds, so two cards in slot 2, or one card in
    // slots 0 and 3, are refused. An empty list passes.
    if (!indexes.insert(slot.index()).second || !cards.insert(slot.soldierid()).second) return false;
  }
  return true;
}

// Whether the two want the same general or card.
bool Compete(const ArmyInfo& army, const ArmyInfo& other) {
  // Two armies without a general both carry noGeneral and still do not compete.
  if (army.heroid() != noGeneral && army.heroid() == other.heroid()) return true;
  return std::ranges::any_of(army.soldierids(),
                             [&](const ArmySoldierInfo& slot) { return Holds(other, slot.soldierid()); });
}

ProtoErrorCode Check(Player& player, const ArmyInfo& wanted) {
  Account& account = player.account;
  if (wanted.armyindex() < 0 || wanted.armyindex() >= std::ssize(account.armies)) return CODE_ILLEGAL_DATA;
  const ArmyInfo& army = account.armies[wanted.armyindex()];
  if (army.state() != OPEN) return CODE_PVE_STAGE_ARMY_NOT_AVAIABLE;
  if (IsLonger(wanted.armyname(), longestName)) return CODE_ARMY_NAME_BADWORD;
  if (wanted.heroid() != noGeneral && !account.General(wanted.heroid())) return CODE_ILLEGAL_DATA;
  if (!IsLegal(player, wanted.soldierids())) return CODE_ILLEGAL_DATA;
  for (const ArmySoldierInfo& slot : wanted.soldierids()) {
    // IsLegal has found each card by now, so the pointer is not null. A hurt card may stay in the
    // army that has it, which still allows a new name or other slots, but it cannot join a
    // different one.
    if (account.Card(slot.soldierid())->treatendtime() && !Holds(army, slot.soldierid())) {
      return CODE_ARMY_HAVE_TREAT_SOLDIER;
    }
  }
  // The army to be changed is OPEN, so it does not meet itself here. Armies ON_HOOK keep their
  // people; from the others UpdateArmy may take them.
  const bool isTakenAway = std::ranges::any_of(account.armies, [&](const ArmyInfo& other) {
    return other.state() == ON_HOOK && Compete(wanted, other);
  });
  return isTakenAway ? CODE_PVE_STAGE_ARMY_NOT_AVAIABLE : SUCCESS;
}

// The cards behind it move up.
void TakeOut(ArmyInfo& army, const std::string& card) {
  Slots& slots = *army.mutable_soldierids();
  const auto left = std::ranges::find(slots, card, &ArmySoldierInfo::soldierid);
  if (left == slots.end()) return;
  // Read before the erase makes left invalid. With cards in slots 0, 1, 2 and 3, taking out the
  // one in 1 turns 2 into 1 and 3 into 2.
  const int place = left->index();
  slots.erase(left);
  for (ArmySoldierInfo& slot : slots) {
    if (slot.index() > place) slot.set_index(slot.index() - 1);
  }
}

// Whoever joins an army leaves the one that had them.
Reply<SCArmyOperResult> UpdateArmy(Player& player, const CSUpdateArmyInfo& request) {
  const ArmyInfo& wanted = request.armyinfo();
  const ProtoErrorCode result = Check(player, wanted);
  if (result != SUCCESS) return result;
  // This also empties places in the army being changed, so its new general and cards have to be
  // written after the loop.
  for (ArmyInfo& other : player.account.armies) {
    if (other.heroid() == wanted.heroid()) other.set_heroid(noGeneral);
    for (const ArmySoldierInfo& slot : wanted.soldierids()) TakeOut(other, slot.soldierid());
  }
  ArmyInfo& army = player.account.armies[wanted.armyindex()];
  army.set_armyname(wanted.armyname());
  army.set_heroid(wanted.heroid());
  *army.mutable_soldierids() = wanted.soldierids();
  return SUCCESS;
}

void RecordLastArmy(Player& player, const CSRecordLastArmyId& request) {
  if (request.battletype() == BATTLE_TYPE_UNSET) return;
  // Counted from 1, unlike armyindex: with five armies 1 to 5 pass and 0 does not.
  if (request.armyid() < 1 || request.armyid() > std::ssize(player.account.armies)) return;
  player.account.lastArmies[request.battletype()] = request.armyid();
}

bool HasOwnArmy(ProtoBattleType mode) {
  return mode == BATTLE_GUERDON_TYPE || mode == BATTLE_SPECIAL_OPS_TYPE;
}

Reply<SCGetCommonArmy> GetCommonArmy(Player& player, const CSGetCommonArmy& request) {
  SCGetCommonArmy reply;
  // Asked first, because the brackets below add an empty army for a mode that has none yet.
  if (HasOwnArmy(request.battletype())) {
    *reply.mutable_commonarmy() = player.account.modeArmies[request.battletype()];
  }
  return reply;
}

// Tells the game of everybody who joined the army of a mode or left it.
void SetModeArmy(Player& player, const CommonArmyInfo& army) {
  Account& account = player.account;
  // Stored before anybody is told, so the records are made from the new state. If cards A and B
  // become B and C, A is sent for leaving and C for joining, but not B.
  const CommonArmyInfo old = std::exchange(account.modeArmies[army.battletype()], army);
  const auto tellOthers = [&](const CommonArmyInfo& from, const CommonArmyInfo& than) {
    for (const ArmySoldierInfo& slot : from.soldierids()) {
      if (!Holds(than, slot.soldierid())) player.SendRecord(*account.Card(slot.soldierid()));
    }
  };
  tellOthers(old, army);
  tellOthers(army, old);
  if (old.heroid() == army.heroid()) return;
  for (const std::string& id : {old.heroid(), army.heroid()}) {
    if (const BagHeroInfo* general = account.General(id)) player.SendRecord(*general);
  }
}

Reply<SCUpdateCommonArmy> UpdateCommonArmy(Player& player, const CSUpdateCommonArmy& request) {
  const CommonArmyInfo& wanted = request.commonarmy();
  if (!HasOwnArmy(wanted.battletype()) || !IsLegal(player, wanted.soldierids())) return CODE_ILLEGAL_DATA;
  if (!wanted.heroid().empty() && !player.account.General(wanted.heroid())) return CODE_ILLEGAL_DATA;
  SetModeArmy(player, wanted);
  SCUpdateCommonArmy reply;
  reply.set_status(SUCCESS);
  *reply.mutable_commonarmy() = wanted;
  return reply;
}

void UpdateAttackArmy(Player& player, const CSUpdateAttackArmy& request) {
  CommonArmyInfo army;
  army.set_battletype(BATTLE_ARENA_TYPE);
  if (player.account.General(request.heroid())) army.set_heroid(request.heroid());
  for (const ArmySoldierInfo& slot : request.soldierids()) {
    // Empty slots go before IsLegal sees the list, as it refuses whatever is not a card of the
    // player's own.
    if (slot.soldierid() != emptySlot) *army.add_soldierids() = slot;
  }
  // No answer goes back; an army that is not legal leaves the stored one in place.
  if (IsLegal(player, army.soldierids())) SetModeArmy(player, army);
}

}  // namespace

bool IsArmyOpen(Tables& tables, int playerLevel, int index) {
  // Index 0 asks for Level_Team_1, index 4 for Level_Team_5.
  return playerLevel >= tables.Constant("Level_Team_" + std::to_string(index + 1));
}

ProtoErrorCode CheckReady(Account& account, int index) {
  if (index < 0 || index >= std::ssize(account.armies)) return CODE_PVE_STAGE_ARMY_NOT_AVAIABLE;
  const ArmyInfo& army = account.armies[index];
  if (army.state() != OPEN) return CODE_PVE_STAGE_ARMY_NOT_AVAIABLE;
  if (!account.General(army.heroid())) return CODE_ARMY_HERO_IS_EMPTY;
  if (army.soldierids().empty()) return CODE_ARMY_SOLDIER_IS_EMPTY;
  const bool isHurt = std::ranges::any_of(army.soldierids(), [&](const ArmySoldierInfo& slot) {
    return account.Card(slot.soldierid())->treatendtime() != 0;
  });
  return isHurt ? CODE_ARMY_HAVE_TREAT_SOLDIER : SUCCESS;
}

std::vector<std::string> CardsOf(const ArmyInfo& army) {
  std::vector<std::string> cards;
  for (const ArmySoldierInfo& slot : army.soldierids()) cards.push_back(slot.soldierid());
  return cards;
}

double FightingForce(Player& player, const ArmyInfo& army) {
  const BagHeroInfo* general = player.account.General(army.heroid());
  double force = general ? player.Record(*general).fightingforce() : 0;
  for (const ArmySoldierInfo& slot : army.soldierids()) {
    force += player.Record(*player.account.Card(slot.soldierid())).fightingforce();
  }
  return force;
}

void TellArmies(Player& player) {
  const Account& account = player.account;
  SCArmyInfoList armies;
  armies.mutable_armyinfo()->Assign(account.armies.begin(), account.armies.end());
  player.Send(armies);

  SCRecordLastArmyId last;
  for (const auto& [type, army] : account.lastArmies) {
    ArmyClickInfo& click = *last.add_pbarmyclickinfo();
    click.set_battletype(type);
    click.set_armyid(army);
  }
  player.Send(last);

  SCCommonArmyInfos modes;
  for (const auto& [mode, army] : account.modeArmies) {
    // UpdateAttackArmy keeps its army in the same map under BATTLE_ARENA_TYPE, and that one is not
    // sent here.
    if (HasOwnArmy(mode)) *modes.add_commonarmys() = army;
  }
  player.Send(modes);
}

Handlers Armies() { return {UpdateArmy, RecordLastArmy, GetCommonArmy, UpdateCommonArmy, UpdateAttackArmy}; }

}  // namespace server
