/*
 * Plays the dialogs without a screen: message boxes, popups, the help window, news and tips. The
 * fixture starts the game through a driver, and the tests open a window, tap its widgets by name
 * and then read the labels, what is shown and the journal. The journal is emptied by reading it,
 * so each look at the sounds covers the time since the last one.
 */
#include "enum.pb.h"

#include <gtest/gtest.h>

#include "Framework/GuiEventMgr.h"
#include "Framework/LoginScene.h"
#include "UI/Common/MessageBox.h"
#include "UI/Common/UI_Common_Popup.h"
#include "UI/Common/UI_Instruction.h"
#include "UI/UITipManger.h"
#include "host/headless/Journal.h"
#include "play/Driver.h"

namespace game {

// Declared outside the unnamed namespace, as inside it this would be another class of the same
// name.
class UI_News;

namespace {

class Dialogs : public testing::Test {
 protected:
  Dialogs() {
    play.Start();
    play.Wait(1);
    // Throws away what sounded during the start, so that a test hears just its own taps.
    Heard();
  }

  static std::string Text(std::string_view label) {
    return host::FindObject("UIRoot").FindChild(label).GetComponent<host::Label>().Text();
  }

  // What sounded since the last time.
  static std::string Heard() {
    std::string sounds;
    for (const std::string& line : host::headless::TakeJournal())
      if (const auto path = line.find("sound/"); path != line.npos) sounds += line.substr(path + 6) + " ";
    return sounds;
  }

  Driver play;
  MessageBox& boxes = The<MessageBox>();
};

// Boxes wait in line. The third is asked for while the first closes, when two others wait already,
// so it comes after both. Cancelling it closes the box without its action, hence "12" and no 3.
TEST_F(Dialogs, MessageBoxesComeOneAfterTheOther) {
  std::string done;
  boxes.Show(E_MSGTYPE::E_TEXT, {.str = "first"}, [&] {
    done += "1";
    boxes.Show(E_MSGTYPE::E_TEXT, {.str = "third"}, [&] { done += "3"; });
  });
  boxes.Show(E_MSGTYPE::E_TEXT_TEXTURE, {.strBefore = "second", .atls = {"Atlas01", "money"}},
             [&] { done += "2"; });
  boxes.Show(E_MSGTYPE::E_TEXT, {.str = "without an action"});
  EXPECT_EQ(Text("m_content_Text"), "first");
  play.Tap("m_Sure_Btn");
  EXPECT_EQ(Text("m_content_before"), "second");
  EXPECT_EQ(host::FindObject("m_Money_Icon").GetComponent<host::Sprite>().SpriteName(), "money");
  play.Tap("m_Sure_Btn");
  EXPECT_EQ(Text("m_content_Text"), "without an action");
  play.Tap("m_Sure_Btn");
  EXPECT_EQ(Text("m_content_Text"), "third");
  play.Tap("m_Cancel_Btn");
  EXPECT_FALSE(play.IsShown("MessageBox_Win"));
  EXPECT_EQ(done, "12");
}

// The change of scene drops the box on show and the one that waits, and runs the action of
// neither. If the older one were still in line, the new text wouldn't show at once.
TEST_F(Dialogs, TheLoginForgetsMessageBoxes) {
  const auto never = [] { FAIL(); };
  boxes.Show(E_MSGTYPE::E_TEXT, {.str = "old"}, never);
  boxes.Show(E_MSGTYPE::E_TEXT, {.str = "older"}, never);
  The<SceneManager>().SwitchToScene(std::make_unique<LoginScene>());
  EXPECT_FALSE(play.IsShown("MessageBox_Win"));
  boxes.Show(E_MSGTYPE::E_TEXT, {.str = "new"});
  EXPECT_EQ(Text("m_content_Text"), "new");
}

// There is no line for popups: a second one takes the place of the first, whose action is then
// lost. The popup opened by the OK action has to survive the closing that the same tap brings
// about.
TEST_F(Dialogs, APopupMayOpenTheNext) {
  int cancelled = 0;
  ShowCommonPopup({.okCallback = [] { FAIL() << "this popup was replaced"; }});
  ShowCommonPopup({.titleStr = "Log out",
                   .okCallback = [&] { ShowCommonPopup({.contentStr = "next", .okStr = "Go"}); },
                   .cancelCallback = [&] { ++cancelled; },
                   .isViewCancel = true});
  const host::Object ok = host::FindObject("UIRoot/UI_Common_Popup/m_btn_ok");
  EXPECT_EQ(ok.LocalPosition().x, -200);
  EXPECT_EQ(Text("m_ok_label"), "Confirm");
  play.Tap("m_btn_ok");
  EXPECT_EQ(Text("m_content_label"), "next");
  EXPECT_EQ(Text("m_ok_label"), "Go");
  // Without a cancel button OK moves from -200 to the middle. The hidden button can't be tapped,
  // which the driver reports by throwing.
  EXPECT_EQ(ok.LocalPosition().x, 0);
  EXPECT_THROW(play.Tap("m_btn_cancel"), std::runtime_error);
  play.Tap("m_btn_ok");
  EXPECT_FALSE(play.IsShown("UI_Common_Popup"));
  EXPECT_EQ(cancelled, 0);
}

// The action destroys the window whose button is just being handled. The box that waits has to
// come up all the same, in a window made anew, and has to be usable after a moment.
TEST_F(Dialogs, AWindowMayGoInItsOwnHandler) {
  boxes.Show(E_MSGTYPE::E_TEXT, {}, [] { host::UIManger::DestroyUI("MessageBox_Win"); });
  boxes.Show(E_MSGTYPE::E_TEXT, {.str = "in a new window"});
  play.Tap("m_Sure_Btn");
  EXPECT_EQ(Text("m_content_Text"), "in a new window");
  play.Wait(0.1);
  play.Tap("m_Sure_Btn");
  EXPECT_FALSE(play.IsShown("MessageBox_Win"));
}

// The order is what matters: the handler runs first and the sound follows, so a handler can still
// choose the sound of a refusal.
TEST_F(Dialogs, ATapIsHandledOnceAndThenHeard) {
  int taps = 0;
  bool refused = false;
  const auto listener = The<LuaEventManager>().AddListener(
      WidgetEvent(GLOBAL_EVENT_UI::INSTRUCTION_BACK_BUTTON.name), [&](host::Object widget) {
        ++taps;
        // Within the handler nothing has sounded yet.
        EXPECT_EQ(Heard(), "");
        if (refused) widget.GetComponent<host::UIEventSender>().SwitchFailSound();
      });
  // The third round shows that the fail sound holds for one tap and doesn't stick to the button.
  for (const char* sound : {"click ", "fail ", "click "}) {
    refused = sound == std::string("fail ");
    ShowHelpUI("Rules", "A fight costs one key.");
    play.Tap("m_sp_close");
    EXPECT_EQ(Heard(), sound);
  }
  EXPECT_EQ(taps, 3);

  // With a filter on another widget the tap has no effect at all: the window stays, nothing
  // sounds, and the listener isn't called.
  The<GuiEventMgr>().SetFilter("m_Sure_Btn");
  ShowHelpUI("", "");
  play.Tap("m_sp_close");
  EXPECT_TRUE(play.IsShown("UI_Instruction"));
  EXPECT_EQ(Heard(), "");
  EXPECT_EQ(taps, 3);
}

TEST_F(Dialogs, NewsFillTheirFrame) {
  ui::Show<UI_News>();
  // Looks at the last line of the journal alone, so the page has to be loaded as the last thing
  // that showing the window does.
  EXPECT_EQ(host::headless::TakeJournal().back(), "1.00 LoadHtml https://example.com/news 100 60 80 40");
}

TEST_F(Dialogs, FiveTipsFloatAtMost) {
  // Counts the objects under the UI's root that have a position tween, which the floating tips do.
  const auto count = [] {
    return host::FindObject("UIRoot").FindAllChildWithComponent<host::PositionTween>().size();
  };
  // The sixth tip is one too many, so five are left. Two seconds later all are gone.
  for (int i = 0; i < 6; ++i) ShowTips("Saved", E_TIPTYPE::NORMAL);
  EXPECT_EQ(count(), 5);
  play.Wait(2);
  EXPECT_EQ(count(), 0);
  // A success is no error and shows nothing.
  ShowServerErrorTips(protomessage::SUCCESS);
  EXPECT_EQ(count(), 0);
  ShowServerErrorTips(protomessage::CODE_GOLD_NOT_ENOUGH);
  EXPECT_EQ(Text("m_TipTxt"), "Too little gold");
  // Nothing has read the journal since the start, so this also shows that the six plain tips made
  // no sound.
  EXPECT_EQ(Heard(), "fail ");
}

}  // namespace

}  // namespace game
