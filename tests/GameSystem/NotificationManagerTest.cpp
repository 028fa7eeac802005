/*
 * Checks which notifications the device is given when the player leaves the game, and that they
 * are withdrawn on his return. The times are put into the account before the login or arrive in a
 * message; Leave then turns them into entries of the headless platform's map, keyed by id. Times
 * in the account are points in milliseconds, delays are seconds from the moment of leaving.
 */
#include "Session/ResetToLoginScene.h"
#include "host/Clock.h"
#include "host/headless/Platform.h"
#include "message.pb.h"
#include "server/Account.h"
#include "tests/Play.h"

namespace game {

namespace {

using Notifications = Play;

TEST_F(Notifications, TheLastHealedCardCallsThePlayerBack) {
  // A reference to the live map, so it shows the state after each Leave and Return without being
  // fetched again.
  const auto& scheduled = host::headless::platform().notifications;
  const std::int64_t healed = host::WallClock() + 900 * 1000;
  server.AccountOf("anna").Card("c1")->set_treatendtime(healed - 1);
  server.AccountOf("anna").Card("c2")->set_treatendtime(healed);
  LogIn();
  Wait(1);
  Leave();
  ASSERT_EQ(scheduled.size(), 1);
  // These refer into the map and must not be read after Return, which empties it.
  const auto& [id, notification] = *scheduled.begin();
  EXPECT_EQ(id, 301);
  // Milliseconds become seconds, with one added: left about one second after the start, 899 + 1
  // give roughly 900.
  EXPECT_NEAR(notification.delay, double(healed - host::WallClock()) / 1000 + 1, 0.1);
  EXPECT_EQ(notification.title, "Treatment complete");
  EXPECT_EQ(notification.text, "All soldiers are healed");
  Return();
  EXPECT_TRUE(scheduled.empty());
  // Going back to the login scene doesn't forget the treatment. Ten minutes later about 300
  // seconds are left.
  ResetToLoginScene();
  Wait(600);
  Leave();
  EXPECT_NEAR(scheduled.at(301).delay, double(healed - host::WallClock()) / 1000 + 1, 0.1);
}

TEST_F(Notifications, TheLastPromotedGeneralCallsThePlayerBackInHisLanguage) {
  const auto& scheduled = host::headless::platform().notifications;
  Set("language", "chn_simp");
  Restart();
  server::Account& anna = server.AccountOf("anna");
  // This card is in treatment too and would bring an entry of its own kind.
  anna.Card("c5")->clear_treatendtime();
  // The later of the two decides, 300 seconds and not 90.
  anna.generalUpgrades = {{"4001", host::WallClock() + 300 * 1000}, {"4002", host::WallClock() + 90 * 1000}};
  LogIn();
  Leave();
  ASSERT_EQ(scheduled.size(), 1);
  const auto& [id, notification] = *scheduled.begin();
  EXPECT_EQ(id, 201);
  EXPECT_NEAR(notification.delay, 300, 2);
  EXPECT_EQ(notification.title, "升级完成");
}

TEST_F(Notifications, ArmiesThatReturnTogetherCallThePlayerBackOnce) {
  const auto& scheduled = host::headless::platform().notifications;
  server.AccountOf("anna").Card("c5")->clear_treatendtime();
  LogIn();
  // After 100 seconds the armies have 2000, 650 and 600 left. The two that are 50 seconds apart
  // share the earlier entry, 103, and the far one keeps 101, the ids being 100 plus onHookID. The
  // fourth has no time left and gets none.
  Hear("SCOpenOnHookView", R"(
onHookInfo {onHookID: 1 armyIndex: 0 onHookSurplusTime: 2100}
onHookInfo {onHookID: 2 armyIndex: 1 onHookSurplusTime: 750}
onHookInfo {onHookID: 3 armyIndex: 2 onHookSurplusTime: 700}
onHookInfo {onHookID: 4 armyIndex: 3})");
  Wait(100);
  Leave();
  ASSERT_EQ(scheduled.size(), 2);
  EXPECT_NEAR(scheduled.at(103).delay, 600, 1);
  EXPECT_NEAR(scheduled.at(101).delay, 2000, 1);
}

TEST_F(Notifications, NobodyIsCalledForNothing) {
  server.AccountOf("anna").Card("c5")->clear_treatendtime();
  LogIn();
  Leave();
  EXPECT_EQ(Asked("SendNotification"), "");
}

}  // namespace

}  // namespace game
