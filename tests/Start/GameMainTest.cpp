/*
 * Restarts the game with changed settings and checks what the start makes of them: the resolution
 * for a device and its screen, the device level and how much is logged.
 */
#include "Framework/LuaLogUtil.h"
#include "Global/DeviceLevel.h"
#include "host/Screen.h"
#include "tests/Play.h"

namespace game {

namespace {

using GameMain = Play;

TEST_F(GameMain, TheResolutionFitsTheDevice) {
  struct Case {
    const char *device, *screen;
    int width, height;
  };
  // The height follows the screen's shape and loses its fraction: 1280 * 1920 / 1080 is 2275.6 and
  // gives 2275.
  const Case cases[] = {
      {"high", "1920x1080", 1920, 1080},   {"normal", "1920x1080", 1280, 720},
      {"low", "1920x1080", 1136, 639},     {"low", "1280x720", 1280, 720},
      {"normal", "1080x1920", 1280, 2275}, {"low", "99999x99999", 1136, 1136},
  };
  for (const Case& expected : cases) {
    SCOPED_TRACE(testing::Message() << expected.device << " with " << expected.screen);
    Set("device", expected.device);
    Set("resolution", expected.screen);
    Restart();
    Wait(0.1);
    EXPECT_EQ(host::ScreenWidth(), expected.width);
    EXPECT_EQ(host::ScreenHeight(), expected.height);
  }
}

TEST_F(GameMain, TheHostHearsOfEveryDeviceLevel) {
  LuaMainSetDeviceLevel(0);
  EXPECT_EQ(DEVICE_LEVEL(), host::DevicePropertyLevel::LOW);
  LuaMainSetDeviceLevel(3);
  // A level of 3 leaves the game's own level where it was, while the host is still told the
  // number.
  EXPECT_EQ(DEVICE_LEVEL(), host::DevicePropertyLevel::LOW);
  EXPECT_EQ(int(host::DeviceLevel()), 3);
}

TEST_F(GameMain, WithTheLogOffOnlyItsBeginningAndErrorsAreWritten) {
  Set("isOpenLog", "off");
  // The log setting takes effect at the start, so the game has to begin again after it is changed.
  Restart();
  Wait(1);
  EXPECT_TRUE(WasLogged("GameStart"));
  EXPECT_FALSE(WasLogged("GameQuality"));
  EXPECT_FALSE(WasLogged("LoginScene loaded ok!!!"));
  LogError("still written");
  EXPECT_EQ(Errors(), "still written\n");
}

}  // namespace

}  // namespace game
