/*
 * Plays the mail window and the chat through their screens: a case pushes server messages with
 * Hear, taps controls, and compares labels, dots and the messages sent back. Both fixtures are
 * aliases of BasePlay, so the cases differ only in their names and steps. A bare Received() drops
 * what was sent so far, and the next call then shows only the later messages.
 */
#include <fmt/format.h>

#include "host/headless/Platform.h"
#include "server/Account.h"
#include "tests/Play.h"

using Letters = BasePlay;
using Chat = BasePlay;

namespace {

// Doubled braces are fmt's escape for single ones: Line(4, "first") gives channel: 4 chatInfo
// {content: 'first' partnerList {name: 'Bravo'}}. The text goes between the quotes as it is, so it
// must not hold a single quote.
std::string Line(int channel, std::string_view text) {
  return fmt::format("channel: {} chatInfo {{content: '{}' partnerList {{name: 'Bravo'}}}}", channel, text);
}

}  // namespace

TEST_F(Letters, AreReadAndTheirPresentsTaken) {
  Hear("SCNewMailNotice", "mailList {mailId: 'x' senderName: 'Bravo' title: 'Hello' hasread: 1}");
  EXPECT_TRUE(HasDot("m_Mail_Btn"));
  Received();

  Tap("m_Mail_Btn");
  EXPECT_EQ(Text("m_table[1]/Title") + "," + Text("m_table[4]/Title"), "Headquarters:Pay,Bravo:Hello");
  EXPECT_EQ(Text("m_lbl_presentsCount"), "2");
  for (const char* letter : {"m_table[3]", "m_table[1]", "m_table[1]"}) Tap(std::string(letter) + "/m_Slice");
  EXPECT_FALSE(IsVisible("m_table[3]/m_BtnClaim"));
  Tap("m_table[1]/m_Rewards[1]");
  EXPECT_TRUE(IsShown("UI_ToolTips"));
  Hide("UI_ToolTips");
  Tap("m_table[1]/m_BtnClaim");
  EXPECT_EQ(Text("m_lbl_presentsCount"), "1");
  Tap("m_btn_claimAll");
  Tap("UI_Emails/m_btn_return");
  Wait(0.1);
  // The first letter is m3 and was claimed by its own button, so claiming all asks only for m2.
  // The two letters that were tapped, m1 and m3, are reported as read in one message at the end.
  EXPECT_EQ(Received(),
            "CSReceiveReward {mailId: \"m3\"}\nCSReceiveReward {mailId: \"m2\"}\n"
            "CSReadMailList {mailId: \"m1\" mailId: \"m3\"}\n");
  EXPECT_FALSE(HasDot("m_Mail_Btn"));

  Tap("m_Mail_Btn");
  EXPECT_EQ(Text("m_No_Email"), "Nothing to take");
  Tap("UI_Emails/m_btn_return");
  Hear("SCNewMailNotice", "mailList {mailId: 'y' giftList {diamond: 5}}");
  Tap("m_Mail_Btn");
  EXPECT_EQ(Text("m_lbl_presentsCount"), "1");
}

TEST_F(Letters, ARefusedPresentCanBeTakenOnTheNextVisit) {
  server.Answer("SCReceiveReward", "");
  for (const char* present : {"Pay", "Supplies"}) {
    Tap("m_Mail_Btn");
    // The letter read on the first visit gives up its place at the top, so the second visit finds
    // Supplies there instead of Pay.
    EXPECT_EQ(Text("m_table[1]/Title"), std::string("Headquarters:") + present);
    EXPECT_FALSE(IsVisible("m_table[1]/m_BtnClaim"));
    Tap("m_table[1]/m_Slice");
    Tap("m_table[1]/m_BtnClaim");
    Tap("UI_Emails/m_btn_return");
    Wait(0.1);
  }
  EXPECT_EQ(server.Received("CSReceiveReward"), 2);
  EXPECT_TRUE(Received().ends_with("CSReadMailList {mailId: \"m2\"}\n"));
}

TEST_F(Chat, KeepsTheLastLines) {
  for (int i = 1; i <= 16; ++i) Hear("SCNoticeChannelChat", Line(1, std::to_string(i)));
  // A line of channel 5 must take no place in the list, or the first of the sixteen would already
  // be gone below.
  Hear("SCNoticeChannelChat", Line(5, "nobody sees this"));
  Tap("m_chat_btn");
  Wait(0.5);
  EXPECT_EQ(Text("m_Grid[1]/m_Chat_Content_Label"), "1");
  Hear("SCNoticePersonalChat", "fromPlayerId: 'p1' chatInfo {content: '17' partnerList {name: 'Bravo'}}");
  // The seventeenth line drives out the first: cell 1 now reads 2 and cell 16 reads 17, which
  // joined give "217".
  EXPECT_EQ(Text("m_Grid[1]/m_Chat_Content_Label") + Text("m_Grid[16]/m_Chat_Content_Label"), "217");

  Wait(5);
  Tap("m_Sprite_Send_Btn");
  EXPECT_FALSE(WasSent("CSSendChannelChat"));
  // The second text is tried about 3 seconds after the first and is held back. It is tried again
  // at about 6 and 8 seconds, and by then it has gone out without being typed anew.
  for (const char* text : {"Hello", "Too soon"}) {
    Type("m_InputName", text);
    Tap("m_Sprite_Send_Btn");
    Wait(3);
  }
  EXPECT_EQ(server.Received("CSSendChannelChat"), 1);
  EXPECT_EQ(Text("m_Grid[16]/m_Chat_Content_Label"), "Hello");
  Tap("m_Sprite_Send_Btn");  // the text is still there
  Wait(2);
  Tap("m_Sprite_Send_Btn");
  Wait(0.1);
  EXPECT_EQ(Text("m_Grid[16]/m_Chat_Content_Label"), "Too soon");

  Tap("m_Return_Btn");
  Wait(0.5);
  EXPECT_FALSE(IsShown("Chat_Win"));
  EXPECT_TRUE(IsVisible("m_chat_btn"));
}

TEST_F(Chat, BroadcastsComeOneAfterAnother) {
  // The two empty texts get no turn. Each wait of 10.04 seconds steps from one text to the next,
  // and after the third the window is gone.
  for (const char* text : {"first", "", "second", "third", ""}) Hear("SCNoticeChannelChat", Line(4, text));
  for (const char* text : {"first", "second", "third"}) {
    EXPECT_EQ(Text("UI_Broadcast/m_lbl"), text);
    Wait(10.04);
  }
  EXPECT_FALSE(IsShown("UI_Broadcast"));
}

TEST_F(Chat, TheNextAccountFindsNothingOfTheLast) {
  Hear("SCNoticeChannelChat", Line(1, "for anna"));
  for (const char* text : {"first", "second"}) Hear("SCNoticeChannelChat", Line(4, text));
  Hear("SCArenaChallengedNotice", "notice: 'a tip'");
  EXPECT_TRUE(HasText("a tip"));
  host::headless::LogOutOfPlatform();
  Until(IsShown("UI_Login"));
  EXPECT_FALSE(HasText("a tip"));

  // Without letters of his own, a dot on bert's mail button could only be left over from anna.
  server.AccountOf("bert").letters.clear();
  LogIn("bert");
  Hear("SCNoticeChannelChat", Line(4, "third"));
  // It shows at once, so neither "first" nor the waiting "second" outlived the log-out.
  EXPECT_EQ(Text("UI_Broadcast/m_lbl"), "third");
  EXPECT_FALSE(HasDot("m_Mail_Btn"));
  Tap("m_chat_btn");
  EXPECT_FALSE(HasText("for anna"));
}
