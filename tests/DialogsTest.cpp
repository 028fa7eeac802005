#include <gtest/gtest.h>

#include "Framework/The.h"
#include "UI/Common/MessageBox.h"
#include "UI/Common/UI_Common_Popup.h"
#include "UI/Common/UI_Instruction.h"
#include "play/Driver.h"

namespace game {

namespace {

struct Dialogs : testing::Test {
  Dialogs() {
    play.Start();
    play.Wait(1);
  }
  Driver play;
};

TEST_F(Dialogs, BoxesWaitForTheirTurn) {
  auto& boxes = The<MessageBox>();
  std::string done;
  boxes.Show(E_MSGTYPE::E_TEXT, {.str = "first"}, [&] {
    done += "1";
    boxes.Show(E_MSGTYPE::E_TEXT, {.str = "third"}, [&] { done += "3"; });
  });
  boxes.Show(E_MSGTYPE::E_TEXT, {.str = "second"}, [&] { done += "2"; });
  play.Tap("m_Sure_Btn");
  play.Tap("m_Sure_Btn");
  play.Tap("m_Sure_Btn");
  EXPECT_EQ(done, "123");
  EXPECT_FALSE(play.IsShown("MessageBox_Win"));
}

}  // namespace

}  // namespace game
