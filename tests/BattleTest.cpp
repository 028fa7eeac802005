/*
 * Plays a campaign stage and expects three living units of the player shortly after a card is
 * tapped.
 */
#include "tests/BattlePlay.h"

namespace game {

namespace {

TEST_F(BattlePlay, ACalledCardComes) {
  Fight("13001");
  Tap("m_soldier1");
  Wait(0.04);
  EXPECT_EQ(Units(E_CAMP::PLAYER).size(), 3);
}

}  // namespace

}  // namespace game
