/*
 * Puts things into the player's bag, takes cards out and sends the whole bag to the game. AddCard
 * and AddEquipment share one path: Take finds the stack or makes a blank entry, Sum raises its
 * count, and an entry without an id is then filled from the item. Things of their own have to go
 * through Apart first, since both functions put the whole count on one entry. The references given
 * back point into the account's vectors, so they must not be kept while the bag changes.
 */
#include "server/Bag.h"

#include "message.pb.h"
#include "server/Areas.h"
#include "server/World.h"

namespace server {

using namespace protomessage;

namespace {

// A stack that grows, or a new thing.
template <class Thing, class Kind>
Thing& Take(std::vector<Thing>& things, Kind kind, const Item& item, bool liesInStacks) {
  const auto stack = std::ranges::find(things, item.id, kind);
  // The new entry is blank, with a count of 0 and no id, and by the missing id the caller tells it
  // from a stack.
  if (!liesInStacks || stack == things.end()) return things.emplace_back();
  return *stack;
}

int Sum(int held, std::int64_t more) {
  // The sum is made in 64 bits and cut to the limit before the cast, so a full stack stays full
  // instead of turning negative.
  return int(std::min<std::int64_t>(held + more, game::wholeLimit<int>));
}

}  // namespace

bool LiesInStacks(Tables& tables, const Item& item) {
  constexpr int thingOfItsOwn = 1;
  switch (item.type) {
    case E_ItemType::SoldierCard: return tables.Row("Card_basic", item.id).Whole("type_2") != thingOfItsOwn;
    case E_ItemType::Equip: return tables.Row("Soldier_Equip", item.id).Whole("type_2") != thingOfItsOwn;
    default: return true;
  }
}

std::vector<Item> Apart(Tables& tables, const Item& item) {
  constexpr std::int64_t mostAtOnce = 1000;  // all of them have to fit into one message
  if (LiesInStacks(tables, item)) return {item};
  Item one = item;
  one.count = 1;
  // An item of 3 gives three items of 1; an item of 5000 gives 1000 of them and no more.
  return std::vector<Item>(std::min(item.count, mostAtOnce), one);
}

BagSoldierInfo& AddCard(World& world, Account& account, const Item& item) {
  BagSoldierInfo& card = Take(account.cards, &BagSoldierInfo::cardid, item, LiesInStacks(world.tables, item));
  card.set_count(Sum(card.count(), item.count));
  // Only an old stack has an id here: 7 cards and 3 more make 10, while its level, quality and
  // star stay.
  if (card.has_itemid()) return card;
  card.set_itemid("c" + std::to_string(++world.lastCard));
  card.set_cardid(item.id);
  card.set_level(item.level);
  card.set_quality(item.colour);
  card.set_star(item.star);
  return card;
}

SoldierEquipInfo& AddEquipment(World& world, Account& account, const Item& item) {
  SoldierEquipInfo& piece =
      Take(account.equipment, &SoldierEquipInfo::equiptempid, item, LiesInStacks(world.tables, item));
  piece.set_count(Sum(piece.count(), item.count));
  if (piece.has_equipuuid()) return piece;
  piece.set_equipuuid("e" + std::to_string(++world.lastPiece));
  piece.set_equiptempid(item.id);
  piece.set_level(item.level);
  piece.set_soldierid(nobody);
  return piece;
}

BagMaterialInfo& AddMaterial(Account& account, const Item& item) {
  BagMaterialInfo& material = Take(account.materials, &BagMaterialInfo::materialid, item, true);
  material.set_materialitemid(std::to_string(item.id));
  material.set_materialid(item.id);
  material.set_itemtype(Bag_Item_Type_MATERIAL);
  material.set_count(Sum(material.count(), item.count));
  return material;
}

BagHeroInfo& AddGeneral(Account& account, const Item& item) {
  const std::string id = std::to_string(item.id);
  // The id of a general is the item's id as text, so an account has one of each kind and a further
  // one only adds its count as pieces.
  if (BagHeroInfo* owned = account.General(id)) {
    owned->set_piececount(Sum(owned->piececount(), item.count));
    return *owned;
  }
  BagHeroInfo& general = account.generals.emplace_back();
  general.set_generalitemid(id);
  general.set_cardid(item.id);
  general.set_level(item.level);
  general.set_color(item.colour);
  general.set_star(item.star);
  return general;
}

std::vector<SoldierEquipInfo> RemoveCard(Account& account, const std::string& id) {
  const auto leave = [&](auto& army) {
    auto& slots = *army.mutable_soldierids();
    // The other cards keep their slot numbers, unlike in TakeOut: without the card in 1, slots 0,
    // 1 and 2 become 0 and 2.
    const auto left = std::ranges::remove(slots, id, &ArmySoldierInfo::soldierid);
    slots.erase(left.begin(), left.end());
  };
  std::ranges::for_each(account.armies, leave);
  for (auto& [mode, army] : account.modeArmies) leave(army);
  std::vector<SoldierEquipInfo> freed;
  for (SoldierEquipInfo& piece : account.equipment) {
    if (piece.soldierid() != id) continue;
    // Set before the copy is made, so the pieces given back already say that nobody wears them.
    piece.set_soldierid(nobody);
    freed.push_back(piece);
  }
  std::erase_if(account.cards, [&](const BagSoldierInfo& card) { return card.itemid() == id; });
  return freed;
}

void TellBag(Player& player) {
  Account& account = player.account;
  SCBagSoldierList cards;
  for (const BagSoldierInfo& card : account.cards) *cards.add_soldierlist() = player.Record(card);
  player.Send(cards);
  SCBagHeroList generals;
  for (const BagHeroInfo& general : account.generals) *generals.add_herolist() = player.Record(general);
  player.Send(generals);
  SCBagMaterialList materials;
  materials.mutable_materiallist()->Assign(account.materials.begin(), account.materials.end());
  player.Send(materials);
  player.Send(SCBagEquipList());
  SCBagSoldierEquipList equipment;
  equipment.mutable_soldierequip()->Assign(account.equipment.begin(), account.equipment.end());
  player.Send(equipment);
  SCGetTechIdList techs;
  techs.mutable_techtemplateid()->Add(account.techs.begin(), account.techs.end());
  player.Send(techs);
  SCGetGraphList features;
  features.mutable_pbgraphinfo()->Assign(account.features.begin(), account.features.end());
  player.Send(features);
  player.SendTickets();
  // Buffs that are over leave the account itself, not just the message. With none left the
  // function ends early, so a new message for every player belongs above this.
  std::erase_if(account.buffs, [&](const BuffInfo& buff) { return buff.endtime() <= player.world.now(); });
  if (account.buffs.empty()) return;
  SCBuffData buffs;
  buffs.mutable_pbbuffdata()->Assign(account.buffs.begin(), account.buffs.end());
  player.Send(buffs);
}

}  // namespace server
