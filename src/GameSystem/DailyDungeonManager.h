#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Data/ConfigData/Goods.h"
#include "Data/Table.h"
#include "Framework/The.h"
#include "GameSystem/CommonArmy.h"

namespace protomessage {
class SCOpenGuerdonEctypeView;
}

namespace game {

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<> DAILYDUNGEON_UI_UPDATE{"DAILYDUNGEON_UI_UPDATE"};  // the server has told what is open
}

// A dungeon that is open, on a map of the campaign.
struct DailyDungeon {
  Row row;  // of its kind; empty for none
  std::string stage;
  int index = 0;                 // its place in what the server has told
  std::int64_t refreshTime = 0;  // milliseconds that were left then
  std::int64_t gold = 0;         // for a victory

  std::vector<Goods> GetRewards() const;  // the gold first
};

// The daily dungeon: the server opens some for a time, and one army fights in all of them.
class DailyDungeonManager : public OfAccount {
 public:
  void Parse(const protomessage::SCOpenGuerdonEctypeView& view);
  const std::vector<DailyDungeon>& GetDungeons() const { return dungeons_; }
  // Null at the end of the list.
  const DailyDungeon* GetNextDungeon(const DailyDungeon& from) const;
  const DailyDungeon* GetLastDungeon(const DailyDungeon& from) const;

  void EnterBattle(const DailyDungeon& dungeon) const;

  CommonArmy army{protomessage::BATTLE_GUERDON_TYPE};
  bool isRimind = false;  // there is something new to look at

 private:
  std::vector<DailyDungeon> dungeons_;
};

}  // namespace game
