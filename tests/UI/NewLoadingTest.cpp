/*
 * Checks the loading screen's progress, its tip and the size of its background. The screen is
 * closed by progress reaching 1, and showing it again while it is open resets the bar but not the
 * tip. Destroying the window is what makes it load anew.
 */
#include "UI/Common/UI_NewLoading.h"
#include "host/Widgets.h"
#include "host/Windows.h"
#include "tests/Play.h"

namespace game {

namespace {

using Loading = Play;

TEST_F(Loading, TheBarHidesTheScreenWhenItIsFull) {
  UI_NewLoading_Show(1);
  UI_NewLoading_Progress(0.6);
  // Moves on by a share of what is left: 0.6 + 0.5 * 0.4 = 0.8.
  UI_NewLoading_Progress_RestProceed(0.5);
  EXPECT_TRUE(HasValue("m_Progress_bar", "0.8"));
  // Nearly full isn't full, so the screen must stay.
  UI_NewLoading_Progress(0.999);
  EXPECT_TRUE(IsShown("UI_NewLoading"));
  UI_NewLoading_Progress(1);
  EXPECT_FALSE(IsShown("UI_NewLoading"));
}

TEST_F(Loading, TheTipStaysUntilTheScreenIsLoadedAnew) {
  UI_NewLoading_Show(1);
  const std::string tip = Text("m_tips_lb");
  EXPECT_NE(tip, "");
  UI_NewLoading_Show(3);
  EXPECT_TRUE(HasValue("m_Progress_bar", "0"));
  EXPECT_EQ(Text("m_tips_lb"), tip);
  host::UIManger::DestroyUI("UI_NewLoading");
  UI_NewLoading_Show(3);
  EXPECT_NE(Text("m_tips_lb"), tip);
}

TEST_F(Loading, TheBackgroundCoversEveryScreen) {
  // A width of 2400 needs a height of 2400 * 9 / 16 = 1350 to keep the picture's shape. The
  // narrower screen keeps 1920 by 1080.
  const std::tuple<const char*, int, int> screens[] = {
      {"1920x1080", 1920, 1080}, {"2400x1080", 2400, 1350}, {"1600x1200", 1920, 1080}};
  for (const auto& [resolution, width, height] : screens) {
    Set("resolution", resolution);
    // The window must go first, so that the next one is laid out for the new resolution.
    host::UIManger::DestroyUI("UI_NewLoading");
    UI_NewLoading_Show(1);
    const auto background = host::FindObject("m_bg").GetComponent<host::Widget>();
    EXPECT_EQ(background.Width(), width) << resolution;
    EXPECT_EQ(background.Height(), height) << resolution;
  }
}

}  // namespace

}  // namespace game
