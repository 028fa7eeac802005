/*
 * Drives the common dialogs by tapping their widgets and checks what is shown, what is played and
 * which callbacks run. Much of it is about order: boxes that queue up, popups that replace each
 * other, and handlers that open or destroy windows while a tap is still being handled. Callbacks
 * add to a string or a counter, so a missing or repeated call changes the result. The later tests
 * check limits, such as the stock of a shop, the edge of the screen and the number of tips.
 */
#include "Scenes/LoginScene.h"
#include "Spare/ToolBoxPreview.h"
#include "Spare/UI_Confirm_Buy.h"
#include "Spare/UI_ConsumeConfirmBox.h"
#include "Spare/UI_Instruction.h"
#include "UI/Common/MessageBox.h"
#include "UI/Common/UITipManger.h"
#include "UI/Common/UI_Common_Popup.h"
#include "UI/GuiEventMgr.h"
#include "Windows/Common/UI_Arena_Rules.h"
#include "enum.pb.h"
#include "host/Widgets.h"
#include "host/Windows.h"
#include "tests/OpenWindow.h"
#include "tests/Play.h"

namespace game {

namespace {

using enum E_MSGTYPE;

class Dialogs : public Play {
 protected:
  // What sounded since the last time.
  std::string Heard() {
    // The journal is emptied after reading, so a sound is reported by one call and not by the
    // next.
    const std::string sounds = Asked("PlayOneShot");
    Journal();
    // "PlayOneShot sound/click" becomes "click". Without a sound find gives npos, npos + 1 wraps
    // to 0, and the empty string comes back whole.
    return sounds.substr(sounds.find('/') + 1);
  }
};

TEST_F(Dialogs, MessageBoxesComeOneAfterTheOther) {
  std::string done;
  auto& boxes = The<MessageBox>();
  boxes.Show(E_TEXT, {.str = "first"}, [&] {
    done += "1";
    // This box is asked for while two others are waiting, so it goes behind them and comes fourth.
    boxes.Show(E_TEXT, {.str = "last"}, [&] { done += "4"; });
  });
  boxes.Show(E_TEXT_TEXTURE, {.strBefore = "second", .atls = {"Atlas01", "money"}}, [&] { done += "2"; });
  boxes.Show(E_TEXT, {.str = "without an action"});
  EXPECT_EQ(Text("m_content_Text"), "first");
  Tap("m_Sure_Btn");
  EXPECT_EQ(Text("m_content_before"), "second");
  EXPECT_EQ(host::FindObject("m_Money_Icon").GetComponent<host::Sprite>().SpriteName(), "money");
  Tap("m_Sure_Btn");
  EXPECT_EQ(Text("m_content_Text"), "without an action");
  Tap("m_Sure_Btn");
  EXPECT_EQ(Text("m_content_Text"), "last");
  // Cancel closes the box without its action, so done has no "4".
  Tap("m_Cancel_Btn");
  EXPECT_FALSE(IsShown("MessageBox_Win"));
  EXPECT_EQ(done, "12");
}

TEST_F(Dialogs, TheLoginForgetsMessageBoxes) {
  // Neither the box on screen nor the waiting one may run its action when the scene changes.
  const auto never = [] { FAIL(); };
  auto& boxes = The<MessageBox>();
  boxes.Show(E_TEXT, {.str = "old"}, never);
  boxes.Show(E_TEXT, {.str = "older"}, never);
  The<SceneManager>().SwitchToScene(std::make_unique<LoginScene>());
  EXPECT_FALSE(IsShown("MessageBox_Win"));
  // This box shows at once, which it couldn't do if "older" were still queued.
  boxes.Show(E_TEXT, {.str = "new"});
  EXPECT_EQ(Text("m_content_Text"), "new");
}

TEST_F(Dialogs, APopupMayOpenTheNext) {
  ShowCommonPopup({.okCallback = [] { FAIL() << "this popup was replaced"; }});
  // The second call takes over the open popup, and with it goes the first okCallback, which would
  // fail the test.
  ShowCommonPopup({.titleStr = "Log out",
                   .okCallback = [] { ShowCommonPopup({.contentStr = "next", .okStr = "Go"}); },
                   .cancelCallback = [] { FAIL(); },
                   .isViewCancel = true});
  const host::Object ok = host::FindObject("UIRoot/UI_Common_Popup/m_btn_ok");
  // With a cancel button beside it the ok button stands at -200. The next popup has none, so the
  // same button must move back to 0.
  EXPECT_EQ(ok.LocalPosition().x, -200);
  EXPECT_EQ(Text("m_title_label"), "Log out");
  // okStr was left out, so the label falls back to its default.
  EXPECT_EQ(Text("m_ok_label"), "Confirm");
  Tap("m_btn_ok");
  EXPECT_EQ(ok.LocalPosition().x, 0);
  // The title and the cancel button of the former popup must not linger, since this one asked for
  // neither.
  EXPECT_EQ(Look("UI_Common_Popup"), R"(UI_Common_Popup
  m_content_label  label "next"
  m_btn_ok         button
    m_ok_label     label "Go"
)");
  Tap("m_btn_ok");
  EXPECT_FALSE(IsShown("UI_Common_Popup"));
}

TEST_F(Dialogs, AWindowMayGoInItsOwnHandler) {
  auto& boxes = The<MessageBox>();
  // The window is destroyed while its own button is being handled. The queued box must survive
  // that and open in a window of its own.
  boxes.Show(E_TEXT, {}, [] { host::UIManger::DestroyUI("MessageBox_Win"); });
  boxes.Show(E_TEXT, {.str = "in a new window"});
  Tap("m_Sure_Btn");
  EXPECT_EQ(Text("m_content_Text"), "in a new window");
  // Leaves time for what remains of the destroyed window to go, so the tap below proves that the
  // new one still works.
  Wait(0.1);
  Tap("m_Sure_Btn");
  EXPECT_FALSE(IsShown("MessageBox_Win"));
}

TEST_F(Dialogs, ATapIsHandledOnceAndThenHeard) {
  int taps = 0;
  bool refused = false;
  const auto listener =
      The<LuaEventManager>().AddListener(WidgetEvent("INSTRUCTION_BACK_BUTTON"), [&](host::Object widget) {
        ++taps;
        // The listener runs before the sound is played. That order is what lets it turn the click
        // into the fail sound.
        EXPECT_EQ(Heard(), "");
        if (refused) widget.GetComponent<host::UIEventSender>().SwitchFailSound();
      });
  for (const char* sound : {"click", "fail", "click"}) {
    // One side must be a std::string, or the comparison would be between two addresses.
    refused = sound == std::string("fail");
    ShowHelpUI("Rules", "A fight costs one key.");
    Tap("m_sp_close");
    // The last round expects a click again, so a refusal may not outlast its tap.
    EXPECT_EQ(Heard(), sound);
  }
  EXPECT_EQ(taps, 3);

  // The filter names another button, so a tap on m_sp_close is neither handled nor heard and the
  // window stays open.
  The<GuiEventMgr>().SetFilter("m_Sure_Btn");
  ShowHelpUI("", "");
  Tap("m_sp_close");
  EXPECT_TRUE(IsShown("UI_Instruction"));
  EXPECT_EQ(Heard(), "");
  EXPECT_EQ(taps, 3);
}

TEST_F(Dialogs, NobodyBuysMoreThanThereIs) {
  std::string bought;
  const auto note = [&](const ShopGoods& goods) { bought += std::to_string(*goods.BuyCount); };
  ShowMilitaryShopBuyDialog(
      {.color = 3, .atlas = {"Atlas01", "coin"}, .name = "Medics", .canBuyNum = 2, .BuyCallBack = note});
  const auto isEnabled = [](const char* button) {
    return host::FindObject(button).GetComponent<host::Button>().Enabled();
  };
  // The count begins at 1, so there is nothing to subtract. One more reaches canBuyNum, which is
  // 2, and then the add button is the one that goes dead.
  EXPECT_FALSE(isEnabled("m_Subtraction_Btn"));
  Tap("m_Add_Btn");
  EXPECT_EQ(Text("m_Input_Number"), "2");
  EXPECT_FALSE(isEnabled("m_Add_Btn"));
  Tap("m_Affirm_Buy_Btn");
  Tap("m_Subtraction_Btn");
  Tap("m_Affirm_Buy_Btn");
  // The callback adds a number for each purchase, so a lone "2" means one purchase of two. The
  // second tap on the affirm button must not report another.
  EXPECT_EQ(bought, "2");
  UI_ShowConfirmDialog();
  EXPECT_EQ(Text("m_result_label") + Text("m_item_count"), "Medics1");
  Tap("m_Ensure_Btn");
  // The confirmation was used up by the button, so asking again opens nothing.
  UI_ShowConfirmDialog();
  EXPECT_FALSE(IsShown("UI_ConfirmDialog"));

  // With nothing left the count still reads 1, but no button except the way back may work.
  ShowMilitaryShopBuyDialog({.canBuyNum = 0});
  EXPECT_EQ(Text("m_Input_Number"), "1");
  for (const char* button : {"m_Affirm_Buy_Btn", "m_Add_Btn", "m_Subtraction_Btn"})
    EXPECT_FALSE(isEnabled(button)) << button;
  Tap("m_Back_Btn");
  EXPECT_FALSE(IsShown("UI_Confirm_Buy"));
}

TEST_F(Dialogs, AYesLeavesTheBoxToWhoeverAsked) {
  std::string answers;
  ShowConsumeConfirmBox(
      {"Pay", "5", "?", [&](bool isConfirmed) { answers += isConfirmed ? "yes " : "no "; }});
  // A yes reports to the caller and leaves the box open, while a no reports and closes it.
  Tap("m_Ensure_Btn");
  EXPECT_TRUE(IsShown("UI_ConsumeConfirmBox"));
  Tap("m_Back_Btn");
  EXPECT_FALSE(IsShown("UI_ConsumeConfirmBox"));
  EXPECT_EQ(answers, "yes no ");
}

TEST_F(Dialogs, RulesBeginAtTheTop) {
  // The second round fills a window that is still open, so text and scroll bar must both be set
  // anew.
  for (const char* text : {"old", "new"}) {
    Show_UI_Arena_Rules("Rules", text);
    EXPECT_EQ(Text("m_TextArea"), text);
    EXPECT_EQ(Text("m_ScrollBar"), "0");
  }
  Tap("m_Gotit_Btn");
  EXPECT_FALSE(IsShown("UI_Arena_Rules"));
}

TEST_F(Dialogs, AGiftIsShownAtTheFinger) {
  struct View : ui::View {};
  const Open<View> window("Gifts", "left button at=-800,400 event=A\nright button at=900,-500 event=B\n");
  // The panel is put where the finger is, as on the left. On the right it would cross the edge of
  // a screen 1920 wide: the edge is at 960 and the panel is 220 wide, so it moves from 900 to 740.
  // It is also raised from -500 to -420.
  for (const auto& [button, x, y] : {std::tuple("left", -800, 400), std::tuple("right", 740, -420)}) {
    Press(button);
    ToolBoxPreview_SetData("22001");
    const host::Object panel = host::FindObject("m_Root");
    EXPECT_EQ(panel.Position(), host::Vec3(x, y, 0));
    EXPECT_EQ(panel.FindChild("m_Sprite_BG").GetComponent<host::Widget>().Width(), 220);
    EXPECT_EQ(Text("m_Grid[2]/item_count"), "10");
    Release();
  }
  ToolBoxPreview_SetData("9");
  EXPECT_FALSE(IsShown("ToolBoxPreview"));
}

TEST_F(Dialogs, NewsFillTheirFrame) {
  Show("UI_News");
  EXPECT_EQ(Asked("LoadHtml"), "LoadHtml https://example.com/news 100 60 80 40");
}

TEST_F(Dialogs, FiveTipsFloatAtMost) {
  LogIn();
  Wait(610);  // until there is something to harvest
  // Has the server refuse a harvest the given number of times and returns how many tips are on
  // screen. The answer is prepared before the tap that asks for it.
  const auto refuse = [&](int times) {
    for (; times > 0; --times) {
      server.Answer("SCHarvestSupply", "status: CODE_TECH_PASS_SUPPLY_MAX");
      Tap("m_GoodsProduce");
      Wait(0.1);
    }
    int tips = 0;
    for (const host::Object& window : host::FindObject("UIRoot").GetChildList())
      tips += window.Name().starts_with("tip");
    return tips;
  };
  // Seven refusals come within a second, faster than tips fade. Two seconds later they are gone,
  // so a single refusal counts 1 again.
  EXPECT_EQ(refuse(7), 5);
  Wait(2);
  EXPECT_EQ(refuse(1), 1);
  Wait(2);
  // Drops the sounds of the harvests, so the next check hears what SUCCESS does, which is nothing.
  Heard();
  ShowServerErrorTips(protomessage::SUCCESS);
  EXPECT_EQ(Heard(), "");
  ShowServerErrorTips(protomessage::CODE_GOLD_NOT_ENOUGH);
  EXPECT_TRUE(HasText("Too little gold"));
  EXPECT_EQ(Heard(), "fail");
}

}  // namespace

}  // namespace game
