/*
 * Plays through the seven-day and the monthly sign-in rewards against a simulated server and
 * clock. The fixture logs in one minute before a month ends, so a single wait leads into both a
 * new day and a new month. The tests tap through the windows and then read the buttons, the marks
 * of the base and the requests that the server has counted. Tests that need another start call
 * Restart() and log in again.
 */
#include "UI/List.h"
#include "host/Widgets.h"
#include "server/Account.h"
#include "tests/Play.h"

namespace game {

namespace {

struct SignIn : Play {
  void SetUp() override {
    Play::SetUp();
    Set("time", "2026-01-31T23:59:00");
    LogIn();
  }

  void OpenSevenDays() {
    Tap("m_SevenDays_Login");
    Until(IsShown("UI_Login_Rewards"));
  }

  bool CanClaim(const std::string& window) {
    return host::FindObject(window).FindChild("m_Claim_Btn").GetComponent<host::Button>().Enabled();
  }
  // i_CanClaim is asked first, so a cell with both icons on counts as open.
  static std::string FirstOfTheMonth() {
    const host::Object day = ui::ShownCell(host::FindObject("m_Grid"), 0);
    return day.FindChild("i_CanClaim").IsActive()    ? "open"
           : day.FindChild("i_claimIcon").IsActive() ? "taken"
                                                     : "closed";
  }
  // Which marks of the base are on.
  std::string Marks() {
    // The space belongs to the first word: with that mark alone the result is "seven ", and with
    // neither it is empty.
    return std::string(IsVisible("m_SevenMark") ? "seven " : "") +
           (IsVisible("m_thirtyMark") ? "thirty" : "");
  }
};

TEST_F(SignIn, TheFirstWeekShowsTodaysReward) {
  EXPECT_EQ(Marks(), "seven thirty");
  EXPECT_FALSE(IsShown("UI_Login_Rewards"));
  OpenSevenDays();
  EXPECT_EQ(Text("m_Days_Reward") + " " + Text("m_Rewards_Name"), "1 Gold");
  EXPECT_EQ(Text("m_Day1/count"), "100");
  // A refusal must not leave the button locked: it is enabled again once the answer has come.
  server.Answer("SCCashingSevenDay", "status: CODE_SEVEN_DAY_AWARD_NOT_EXIST");
  Tap("m_Claim_Btn");
  Wait(0.1);
  EXPECT_TRUE(CanClaim("UI_Login_Rewards"));
  Hear("SCSevenDayList",
       "sevenDay {templateId: 2 itemInfo {dropType: 'SOLDIER_EQUIP_DROP' templateId: 26001}}");
  Tap("m_Day2");
  EXPECT_TRUE(HasText("Level.1"));
}

TEST_F(SignIn, MidnightPassesWithTheWindowsOpen) {
  Tap("m_ThirtyDays_Login");
  EXPECT_EQ(Text("m_title"), "January 2026 rewards");
  EXPECT_EQ(FirstOfTheMonth(), "open");
  Tap("m_Claim_Btn");
  Tap("UI_Login_thirty/m_Back_Btn");
  // The window is left and opened again while the first claim is under way. The next tap must
  // still end with the day taken and the button off.
  Tap("m_ThirtyDays_Login");
  Tap("m_Claim_Btn");  // there is no answer yet
  Wait(0.1);
  EXPECT_FALSE(CanClaim("UI_Login_thirty"));
  EXPECT_EQ(FirstOfTheMonth(), "taken");
  EXPECT_EQ(Marks(), "seven ");
  Show("UI_Login_Rewards");
  Tap("m_Claim_Btn");
  Tap("m_Claim_Btn");
  Wait(0.1);
  EXPECT_FALSE(HasText("collected already"));
  EXPECT_FALSE(CanClaim("UI_Login_Rewards"));
  EXPECT_TRUE(IsVisible("Checked"));
  EXPECT_EQ(Marks(), "");

  Until(HasText("00:00:00"));
  // Drops the requests made so far. Both windows are open at midnight, and yet each list may be
  // asked for just once.
  Received();
  Wait(30);
  EXPECT_EQ(server.Received("CSThirtyDayList"), 1);
  EXPECT_EQ(server.Received("CSSevenDayList"), 1);
  EXPECT_EQ(Marks(), "seven thirty");
  EXPECT_EQ(Text("m_Days_Reward"), "2");
  Tap("m_Claim_Btn");
  Tap("UI_Login_Rewards/m_Back_Btn");
  EXPECT_EQ(Text("m_title"), "February 2026 rewards");
  Tap("m_Claim_Btn");
  Wait(0.1);
  EXPECT_EQ(Marks(), "");
  const server::Account& account = server.AccountOf("anna");
  // One entry from each side of midnight, for day 1 and day 2.
  EXPECT_TRUE(account.sevenDays.size() == 2 && account.sevenDays.contains(2));
}

TEST_F(SignIn, WhoeverMissedMidnightAsksLater) {
  Leave();
  Wait(8 * 60 * 60);
  Return();
  Wait(0.1);
  EXPECT_EQ(Marks(), "seven thirty");
  Received();
  Tap("m_ThirtyDays_Login");
  Wait(0.1);
  Tap("UI_Login_thirty/m_Back_Btn");
  Tap("m_ThirtyDays_Login");
  Wait(0.1);
  EXPECT_EQ(server.Received("CSThirtyDayList"), 1);
}

TEST_F(SignIn, TheMonthIsNamedOnceTheServersTimeIsKnown) {
  Restart();
  server.Answer("SCHeartBeat", "");
  LogIn();
  Tap("m_ThirtyDays_Login");
  EXPECT_EQ(Text("m_title"), "");
  Until(HasValue("m_title", "January 2026 rewards"));
}

TEST_F(SignIn, TheFirstWeekEnds) {
  // Seven days in milliseconds, 7 * 86400 * 1000 = 604800000, turn day 1 into day 8.
  server.AccountOf("anna").begin -= 7 * 86400 * 1000ll;
  Restart();
  LogIn();
  EXPECT_FALSE(IsVisible("m_SevenDays_Login"));
}

}  // namespace

}  // namespace game
