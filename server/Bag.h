#pragma once

#include "server/Account.h"

namespace server {

struct World;

constexpr auto nobody = "0";  // wears a piece that lies in the bag

// Materials and whatever only gives experience or stars lie in stacks. Other cards and pieces of equipment
// are things of their own: an item of three of them is three items of one.
bool LiesInStacks(Tables& tables, const Item& item);
std::vector<Item> Apart(Tables& tables, const Item& item);

// The ways into the bag, for such items.
protomessage::BagSoldierInfo& AddCard(World& world, Account& account, const Item& item);
protomessage::SoldierEquipInfo& AddEquipment(World& world, Account& account, const Item& item);
protomessage::BagMaterialInfo& AddMaterial(Account& account, const Item& item);
protomessage::BagHeroInfo& AddGeneral(Account& account, const Item& item);  // an owned one gets pieces

// The card leaves its armies. Gives the equipment that it wore.
std::vector<protomessage::SoldierEquipInfo> RemoveCard(Account& account, const std::string& id);

}  // namespace server
