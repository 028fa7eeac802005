#pragma once

#include <algorithm>
#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "server/Items.h"
#include "struct.pb.h"

namespace server {

constexpr std::int64_t aDay = 24 * 60 * 60 * 1000;
inline std::int64_t DayOf(std::int64_t time) { return time / aDay; }

struct Battle {
  int stage, army;
  auto operator<=>(const Battle&) const = default;
};

// An army that farms a stage.
struct Looting {
  int id;  // 1 to 5
  int stage, army;
  std::int64_t begin;  // milliseconds since 1970
  int seconds, rounds;
  std::int64_t gold;
};

struct Letter {
  protomessage::MailInfo info;  // as the game sees it
  std::vector<Item> gifts;
};

// What the server knows of a player. Tests may change it before the player logs in. Times are in
// milliseconds since 1970.
struct Account {
  std::string id, email;
  std::string name;  // empty until the role is made
  int icon = 1, language = 0;
  int level = 1;
  std::int64_t exp = 0;
  std::int64_t begin = 0, lastLogin = 0;
  int guideStep = 0;  // where the guide goes on, 0 behind its end

  // The bag. Records hold what belongs to the thing itself; armies, equipment, skills and states come in as
  // Player::Record makes the whole of it.
  std::map<protomessage::ProtoCurrency, std::int64_t> currencies;  // SCROLL: draw tickets
  std::vector<protomessage::BagSoldierInfo> cards;
  std::vector<protomessage::BagHeroInfo> generals;
  std::map<std::string, std::int64_t> generalUpgrades;  // when they end, by general
  std::vector<protomessage::BagMaterialInfo> materials;
  std::vector<protomessage::SoldierEquipInfo> equipment;
  std::vector<protomessage::BuffInfo> buffs;
  std::vector<int> techs;
  std::vector<protomessage::GraphInfo> features;
  std::map<std::string, std::vector<std::int64_t>> draws;  // see Draw

  std::vector<protomessage::ArmyInfo> armies;
  std::map<protomessage::ProtoBattleType, int> lastArmies;                           // 1 to 5
  std::map<protomessage::ProtoBattleType, protomessage::CommonArmyInfo> modeArmies;  // arena: the attack army

  std::map<int, protomessage::StageProgressInfo> stageRecords;  // of the cleared stages
  int normalStage = 0, eliteStage = 0;                          // the furthest that are open
  std::set<Battle> battles;  // that were entered since the last result; it tells which of them was fought
  protomessage::StageProgressInfo lastVictory;
  std::vector<Looting> lootings;

  std::vector<protomessage::BuildingInfo> buildings;
  std::int64_t lastHarvest = 0, surplus = 0;  // surplus: waiting besides what the time since then makes

  std::vector<protomessage::TaskInfo> tasks;
  std::vector<Letter> letters;
  std::vector<protomessage::SpecialOpsInfo> specialOps;
  int challengeStage = 0;  // the first not yet passed, -1 when all are

  std::map<int, std::int64_t> sevenDays;  // 1 to 7: when its reward was taken
  int thirtyDays = 0;                     // how many rewards of this month
  std::int64_t lastThirtyDay = 0;         // when the last one

  std::int64_t arenaPoints = 900, mostArenaPoints = 900, arenaKeysSince = 0;
  int arenaWins = 0, arenaSeason = 0;  // the season of the last fight
  std::vector<protomessage::ArenaLogInfo> arenaLogs;
  protomessage::ArenaMemberInfo attacker, defender;  // of the arena battle that has no result yet

  std::map<int, int> bought;  // since the shop was last refreshed, by its rows
  std::int64_t shopDay = 0;   // when that was, in days since 1970

  std::vector<std::string> friends, applicants;  // their ids

  protomessage::BagSoldierInfo* Card(const std::string& id) {
    return Find(cards, id, &protomessage::BagSoldierInfo::itemid);
  }
  protomessage::BagHeroInfo* General(const std::string& id) {
    return Find(generals, id, &protomessage::BagHeroInfo::generalitemid);
  }
  protomessage::SoldierEquipInfo* Equipment(const std::string& id) {
    return Find(equipment, id, &protomessage::SoldierEquipInfo::equipuuid);
  }

 private:
  template <class Thing, class Key>
  static Thing* Find(std::vector<Thing>& things, const std::string& id, Key key) {
    const auto found = std::ranges::find(things, id, key);
    return found == things.end() ? nullptr : &*found;
  }
};

}  // namespace server
