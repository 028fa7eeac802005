#include "server/Armies.h"

#include "server/Areas.h"
#include "server/Requests.h"
#include "server/World.h"

namespace server {

bool IsArmyOpen(Tables& tables, int playerLevel, int index) {
  return playerLevel >= tables.Constant("Level_Team_" + std::to_string(index + 1));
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
  for (const ProtoBattleType mode : {BATTLE_GUERDON_TYPE, BATTLE_SPECIAL_OPS_TYPE}) {
    const auto army = account.modeArmies.find(mode);
    if (army != account.modeArmies.end()) *modes.add_commonarmys() = army->second;
  }
  player.Send(modes);
}

void Armies(Requests&) {}

}  // namespace server
