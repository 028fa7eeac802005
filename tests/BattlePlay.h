#pragma once

#include <vector>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "tests/Play.h"
#include "tests/TestBattle.h"

// A test that fights. It begins in the player's base, and one line takes it into a battle:
//
//   TEST_F(BattlePlay, ACalledCardComes) {
//     Fight("13001");
//     Tap("m_soldier1");
//     Wait(0.04);
//     EXPECT_EQ(Units(E_CAMP::PLAYER).size(), 3);
//   }
//
// OpenField.h has a battle for single units, which do only as they are told.
class BattlePlay : public BasePlay {
 protected:
  void Fight(const std::string& stage);  // of the campaign, with the army that went last
  void Fight(game::BattleEntry battle);  // any other: see TestBattle.h
  void AwaitStart();                     // the end of the countdown, for who has entered a battle himself
  void AwaitEnd();                       // fights on until the battle is decided
  void Win();                            // at once, up to the screen that shows it
  void Lose();

  game::BattleEntry BattleOf(protomessage::ProtoBattleType mode);  // on the level field of TestBattle.h

  static game::BattleScene& Battle() { return *game::The<game::SceneManager>().Battle(); }
  static std::vector<game::BattleUnitActor*> Units(game::E_CAMP camp);  // the living, as they came

 private:
  std::optional<game::BattleEntry> field_;
};
