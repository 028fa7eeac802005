/*
 * Checks the lines that tell of received items: they queue up and appear one second apart in real
 * time. A mark can forbid them, which drops new lines and doesn't delay them.
 */
#include "Data/ConfigData/TextConfigData.h"
#include "Framework/The.h"
#include "UI/Common/PlayerItemTipLogic.h"
#include "host/Clock.h"
#include "tests/Play.h"

namespace game {

namespace {

using PlayerItemTip = BasePlay;

TEST_F(PlayerItemTip, LinesComeOneASecond) {
  auto& tips = The<PlayerItemTipLogic>();
  tips.ShowDropTips({"Gold", 5});
  // A nameless item takes no turn, so the Rifleman is next.
  tips.ShowDropTips({"", 6});
  tips.ShowDropTips({"Rifleman", 1});
  EXPECT_TRUE(HasText("Received Gold x5"));
  tips.SetForbidDropMark(true);
  tips.ShowDropTips({"Diamonds", 7});
  tips.SetForbidDropMark(false);
  // The lines must keep coming although game time stands still.
  host::SetTimeScale(0);  // a battle is paused
  Wait(0.9);
  EXPECT_FALSE(HasText("Received Rifleman x1"));
  Wait(0.2);
  EXPECT_TRUE(HasText("Received Rifleman x1"));
  tips.SetForbidDropMark(true);  // for a screen that never comes
  // The mark lapses by itself within this time.
  Wait(21);
  tips.ShowDropTips({"Tickets", 2});
  EXPECT_TRUE(HasText("Received Tickets x2"));
  EXPECT_FALSE(WasLogged("Diamonds"));
}

TEST_F(PlayerItemTip, TheTextMayAskForANumber) {
  The<TextConfigData>().Init("id|english\r\n#\r\n30000023|%s: %d more\r\n");
  The<PlayerItemTipLogic>().ShowDropTips({"Gold", 5});
  EXPECT_TRUE(HasText("Gold: 5 more"));
}

}  // namespace

}  // namespace game
