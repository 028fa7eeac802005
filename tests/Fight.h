/*
 * Gives tests a logged-in player and two ways into a battle, by the id of a stage through the
 * fight command or by an entry made by hand. Both end in Begin, which returns once the battle can
 * be played.
 */
#pragma once

#include <sstream>

#include "Battle/BattleScene.h"
#include "enum.pb.h"
#include "host/Widgets.h"
#include "play/Commands.h"
#include "server/Account.h"
#include "tests/Play.h"

namespace game {

// Somebody who fights.
struct Fight : Play {
  void SetUp() override {
    Play::SetUp();
    // Set before the login, so that the player comes in with this progress.
    server.AccountOf("anna").normalStage = 13010;
    LogIn();
  }

  // Until the countdown is over.
  void Enter(const std::string& stage) {
    std::ostringstream out;
    CarryOut("fight " + stage, *this, out);
    Begin();
  }
  void Enter(BattleEntry entry) {
    BattleManager_EnterBattle(std::move(entry));
    Begin();
  }
  static BattleEntry EntryOf(protomessage::ProtoBattleType mode) {
    BattleEntry entry{.battleType = mode, .sceneName = "map_test01", .timeLimit = 120};
    entry.self.UpdateSelfData(1);
    return entry;
  }

  // Needs a battle that has begun, since the pointer is followed unchecked.
  static BattleScene& Battle() { return *The<SceneManager>().Battle(); }

 private:
  void Begin() {
    Wait(0.1);  // the answer, before which an older battle goes on
    Until(IsShown("UI_Battle"));
    Until(!IsShown("UI_NewLoading"));
    Wait(3.1);
  }
};

}  // namespace game
