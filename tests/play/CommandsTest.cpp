/*
 * Runs text commands against a headless game and compares what each prints or throws, letter for
 * letter. The fixture plays up to the login scene, hangs a small page of widgets under UIRoot and
 * keeps one Driver, so the lines of a test act in turn on the same game, server and clock. A
 * command that fails throws its reason; with `try` in front it prints the reason instead.
 */
#include <gtest/gtest.h>
#include <sstream>

#include "host/Assets.h"
#include "host/Clock.h"
#include "host/Net.h"
#include "host/headless/Assets.h"
#include "host/headless/Device.h"
#include "host/headless/Headless.h"
#include "host/headless/Loads.h"
#include "play/Commands.h"
#include "server/Account.h"

namespace {

// It floats over the windows.
constexpr const char* page = R"([Page]
m_List           grid
  template       widget off
    i_Name       label value=Nobody
  cell           widget
    i_Name       label value=Ada
  cell           widget
    i_Name       label value="Grace Hopper"
m_Volume         progress value=0.5
"Two words"      toggle on
m_Send           button disabled event=SEND
m_Lock           sprite value=icon_lock
)";

struct Commands : testing::Test {
  // The member play is complete before this body runs, so commands can be carried out here. Google
  // Test allows no ASSERT in a constructor, hence EXPECT.
  Commands() {
    host::headless::PrintLog(false);
    EXPECT_EQ(Answer("until scene denglu"), "");
    host::headless::AddLayouts(page);
    host::LoadResource("Page").Clone().SetParent(host::FindObject("UIRoot"));
  }

  // Takes a new stream for each line, so an answer holds the output of this line alone. An
  // exception passes through to the caller.
  std::string Answer(const std::string& line) {
    std::ostringstream out;
    CarryOut(line, play, out);
    return out.str();
  }

  Driver play;
};

TEST_F(Commands, FailWithTheReason) {
  // m_List[2] is the second cell that shows, as the template is off, and m_List[3] is past the
  // end. The comparison with > is strict: 0.5 is not above 0.5.
  const std::pair<const char*, const char*> cases[] = {
      {"tap m_Nothing", "m_Nothing is not there"},
      {"tap m_Send", "m_Send is disabled"},
      {"tap template/i_Name", "template/i_Name is hidden"},
      {"drag m_Send m_Nothing", "m_Nothing is not there"},
      {"show UI_Nothing", "UI_Nothing can't be shown: no such window"},
      {"until 0.1 window UI_News", "after 0.1 s UI_News is not shown, UI_Login lies on top"},
      {"expect no window UI_Nothing", "there is no window UI_Nothing"},
      {"hide UI_Nothing", "there is no window UI_Nothing"},
      {"look UI_Nothing", "UI_Nothing is not there"},
      {"expect scene map_test01", "the scene is denglu"},
      {"expect text Nobody", "no widget reads \"Nobody\", UI_Login lies on top"},
      {"expect no text Ada", "i_Name is \"Ada\""},
      {"expect value m_List[2]/i_Name = Ada", "m_List[2]/i_Name is \"Grace Hopper\""},
      {"expect no value m_List[2]/i_Name = \"Grace Hopper\" ", "m_List[2]/i_Name is \"Grace Hopper\""},
      {"expect value m_List[3]/i_Name = Ada", "m_List[3]/i_Name is not there"},
      {"expect value m_Volume > 0.5", "m_Volume is \"0.5\""},
      {"expect visible template", "template is hidden"},
      {"expect visible m_Nothing", "m_Nothing is not there"},
      {"expect no visible m_Lock", "m_Lock is visible"},
      {"expect sent CSLogin", "the server got no CSLogin"},
      {"expect no sent CSNothing", "there is no message CSNothing"},
      {"expect no sent SCLogin", "the game sends no SCLogin"},
      {"tap", "it is written: tap WIDGET"},
      {"wait long", "it is written: wait S"},
      {"wait inf", "it is written: wait S"},
      {"back twice", "it is written: back"},
      {"expect value m_Volume", "it is written: value WIDGET = TEXT, value WIDGET > NUMBER"},
      {"dance", "\"dance\" is unknown"},
      {"set zone Atlantis", "zone wants a zone like Europe/Berlin, not \"Atlantis\""},
      {"server push SCNothing {}", "there is no message SCNothing"},
      {"server push CSLogin {}", "the server sends no CSLogin"},
      {"server answer CSLogin {}", "the server sends no CSLogin"},
      {"account anna level 99", "exp has no row 99"},
      {"account anna luck 1", "an account has: level stage give take gold diamonds tickets"},
  };
  for (const auto& [line, why] : cases)
    EXPECT_EQ(Answer(std::string("try ") + line), std::string(why) + "\n");
  EXPECT_THROW(Answer("tap m_Nothing"), std::runtime_error);
}

TEST_F(Commands, SayNothingWhenAllIsWell) {
  // Text after = runs to the end of the line, so Grace Hopper needs no quotes, while a widget's
  // name with a space does. The checks against 0.4 and 0.5 enclose the volume of 0.5.
  for (const char* line : {
           "# tap m_Nothing",
           "  ",
           "until text Hopper",
           "expect value m_List[2]/i_Name = Grace Hopper",
           "expect value \"Two words\" = on",
           "expect value m_Volume > 0.4",
           "expect no value m_Volume > 0.5",
           "expect visible m_Lock",
           "expect no visible template",
           "expect log GameStart",
           "server answer SCLogin {status: SUCCESS}",
           "leave",
           "return",
       })
    EXPECT_EQ(Answer(line), "") << line;
}

TEST_F(Commands, LookShowsWhatIsVisible) {
  // The types share one column, set by the widest name with its indent: i_Name takes 6 + 6
  // characters and two spaces follow, so types begin after 14. The template is off and is left out
  // with its child.
  EXPECT_EQ(Answer("look Page(Clone)"), R"(Page(Clone)
  m_List      grid
    cell      widget
      i_Name  label "Ada"
    cell      widget
      i_Name  label "Grace Hopper"
  m_Volume    progress "0.5"
  Two words   toggle "on"
  m_Send      button disabled
  m_Lock      sprite "icon_lock"
)");
}

TEST_F(Commands, LookTakesAPath) {
  EXPECT_EQ(Answer("look m_List[2]/i_Name"), "i_Name  label \"Grace Hopper\"\n");
}

TEST_F(Commands, AnAccountIsSetUpBeforeItsLogin) {
  // The checks against 2499 and 2500 pin the gold to 2500.
  for (const char* line : {
           "account anna level 9",
           "account anna stage 13003",
           "account anna gold 2500",
           "account anna take 101001",     // the army's only card is one of them
           "account anna diamonds 1e300",  // as many as an account can hold
           "account anna give 4003",
           "account anna give 101008",
           "login anna",
           "expect value m_gold_number > 2499",
           "expect no value m_gold_number > 2500",
           "expect value m_Player_Level_Number = 9",
       })
    EXPECT_EQ(Answer(line), "") << line;
  const server::Account& anna = play.server.AccountOf("anna");
  EXPECT_EQ(anna.normalStage, 13003);
  // Taking the card has to empty its place in the army too, or the army would name a card that is
  // gone.
  EXPECT_EQ(anna.armies[0].soldierids_size(), 0);
  EXPECT_EQ(std::ranges::count(anna.cards, 101001, &protomessage::BagSoldierInfo::cardid), 0);
  EXPECT_EQ(anna.cards.back().cardid(), 101008);
  EXPECT_EQ(anna.cards.back().star(), 4);  // the first of this kind
  EXPECT_EQ(anna.generals.back().cardid(), 4003);
  EXPECT_GT(anna.currencies.at(protomessage::DIAMOND), 1e14);
}

TEST_F(Commands, ANewPlayerLogsInToHisFirstBattle) {
  EXPECT_EQ(Answer("login newcomer"), "");
  EXPECT_EQ(Answer("expect window UI_Battle"), "");
}

TEST(Driver, NeedsDescriptorFiles) {
  // Has to come before the Driver is made, so this test does without the fixture, which makes one
  // of its own.
  host::headless::FailLoad("../protobuf/struct.proto.pb");
  try {
    Driver play;
    FAIL();
  } catch (const std::exception& failure) {
    EXPECT_STREQ(failure.what(), "struct.proto.pb is missing");
  }
  // A constructor that throws leaves no object whose destructor could run, so the test ends the
  // game itself.
  host::headless::EndGame();
}

TEST_F(Commands, WhateverLoginServerTheGameAsksTheLoopbackOneAnswers) {
  Answer("wait 0.5");
  // Asking for what was received also empties the list, as the last line of this test shows. What
  // the window sent by itself would otherwise stand in the answer below.
  Answer("received");  // the login window has asked by itself
  std::string answer;
  Answer("server answer sdkServlet {\"code\": 0}");
  host::HttpMessager::Post(
      "http://login.example:8081/sdkServlet", {{"userIdentity", "anna"}},
      [&answer](const std::string& text) { answer = text; }, [] {});
  Answer("until 1 sent sdkServlet");
  // The request has reached the server by now; its answer still needs a moment to come back to the
  // callback.
  Answer("wait 0.1");
  EXPECT_EQ(answer, "{\"code\": 0}");
  EXPECT_EQ(Answer("received"), "sdkServlet {userIdentity: \"anna\"}\n");
  EXPECT_EQ(Answer("received"), "");
}

TEST_F(Commands, TheClockCanBeSetWhileItRuns) {
  Answer("set zone Europe/Berlin");
  // The time is given in UTC. At 01:00 UTC on this day Berlin goes from UTC+1 to UTC+2, so one
  // second leads from 01:59:59 to 03:00:00.
  Answer("set time 2026-03-29T00:59:59");
  EXPECT_EQ(host::LocalCalendar(host::WallClock()), (host::Calendar{2026, 3, 29, 1, 59, 59}));
  Answer("wait 1");
  EXPECT_EQ(host::LocalCalendar(host::WallClock()), (host::Calendar{2026, 3, 29, 3, 0, 0}));
}

}  // namespace
