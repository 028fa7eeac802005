/*
 * Checks that the back key opens the quit popup and closes it, and that cancel closes it too.
 */
#include <gtest/gtest.h>

#include "play/Driver.h"

TEST(QuitPopup, BackKeyOpensAndCloses) {
  Driver play;
  play.Start();
  play.Wait(1);
  play.Back();
  EXPECT_TRUE(play.IsShown("UI_Quit_Popup"));
  play.Back();
  EXPECT_FALSE(play.IsShown("UI_Quit_Popup"));
  play.Back();
  play.Tap("m_btn_cancel");
  EXPECT_FALSE(play.IsShown("UI_Quit_Popup"));
}
