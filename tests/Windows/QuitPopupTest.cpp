/*
 * Checks that the back key toggles the quit popup and that cancelling quits nothing.
 */
#include "tests/Play.h"

using QuitPopup = Play;

TEST_F(QuitPopup, TheBackKeyOpensAndClosesIt) {
  Back();
  EXPECT_TRUE(IsShown("UI_Quit_Popup"));
  Back();
  EXPECT_FALSE(IsShown("UI_Quit_Popup"));
  Back();
  Tap("m_btn_cancel");
  EXPECT_FALSE(IsShown("UI_Quit_Popup"));
  EXPECT_EQ(Asked("Quit"), "");
}
