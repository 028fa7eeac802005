#pragma once

#include "server/Player.h"
#include "server/Tables.h"

namespace server {

constexpr auto noGeneral = "-1";

bool IsArmyOpen(Tables& tables, int playerLevel, int index);  // 0 to 4

// Whether the army can go: it is there and free, has a general and cards, and none of them is hurt.
protomessage::ProtoErrorCode CheckReady(Account& account, int index);

// Any army, also that of a mode.
template <class Army>
bool Holds(const Army& army, const std::string& card) {
  const auto& slots = army.soldierids();
  return std::ranges::find(slots, card, &protomessage::ArmySoldierInfo::soldierid) != slots.end();
}

std::vector<std::string> CardsOf(const protomessage::ArmyInfo& army);
double FightingForce(Player& player, const protomessage::ArmyInfo& army);

}  // namespace server
