#pragma once

#include <fmt/format.h>

#include "Battle/BattleEntry.h"
#include "Data/Table.h"
#include "enum.pb.h"
#include "host/headless/Assets.h"

// Battles that no table knows, for tests and benchmarks.
namespace game {

// The player's side with any cards: "101001:1,101006:2" are kinds with their stars.
inline BattlePlayerTeamData SideOf(std::string_view cards) {
  Table armies("armies");
  armies.Read(fmt::format("id|general_id|soldier_id\r\n#\r\n1|4001|{}\r\n", cards));
  BattlePlayerTeamData army;
  army.UpdateDataByChallengeTable(armies.Find(1));
  return army;
}

// A level field of 110 by 40 from x = -10 on. The player's base stands at 0, his cards appear at 2 and march
// to 36. Further objects are written as in a scene's tree, further records as in its description, one a line.
inline BattleEntry BattleOnField(std::string_view objects = {}, std::string_view records = {}) {
  using namespace host::headless;
  AddScenes(fmt::format(R"([field]
"Main Camera"      camera at=20,30
ground             floor=110,40 at=45
self_headquarters  box=2,3,2
born_self          at=2
line_self
  1                at=12
  2                at=24
  3                at=36
{})",
                        objects));
  std::string description = R"(1;Main Camera;23:0.5:60:40:1:0:1:1:1:1:1:0.5:0.3
1;self_headquarters;17:500:0,3,0
1;born_self;11:True:0:0:0:0:0:null:line_self:False:0:null:False:-1:-1:null
)" + std::string(records);
  while (description.ends_with('\n')) description.pop_back();
  for (char& sign : description)
    if (sign == '\n') sign = '|';
  AddFile("field.scene", description);
  AddFile("field.dependT2D", "");
  return {.battleType = protomessage::BATTLE_PVE_TYPE,
          .sceneName = "field",
          .displayName = "Field",
          .timeLimit = 300,
          .self = SideOf("101001:1")};
}

}  // namespace game
