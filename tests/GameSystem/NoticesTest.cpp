/*
 * Follows the notices of the main base from their cause to their reading. A finished promotion or
 * a direct call adds one, which lights the dot on m_Down_Open_Btn; a tap there opens the panel,
 * where the notices are numbered and can be paged through, and m_Check_Btn leads to the matter and
 * drops the notice. The tests share one queue through the notices reference, so the order of the
 * calls decides the numbering.
 */
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "GameSystem/GeneralManager.h"
#include "GameSystem/MainSceneModuleBroadcastPreview.h"
#include "Net/NetManagerBridge.h"
#include "Session/ResetToLoginScene.h"
#include "host/Objects.h"
#include "message.pb.h"
#include "tests/Play.h"

namespace game {

namespace {

struct Notices : BasePlay {
  // It takes a minute for each of his levels.
  void Promote(const char* general) {
    // Goes straight to the network, past the window for generals. The short wait lets the answer
    // arrive before a test asks for the remaining time.
    protomessage::CSHeroUpGradeStart request;
    request.set_templateid(general);
    The<NetManagerBridge>().Send(request);
    Wait(0.1);
  }

  MainSceneModuleBroadcastPreview& notices = The<MainSceneModuleBroadcastPreview>();
};

TEST_F(Notices, AnUpgradeEndsWhileThePlayerLooksElsewhere) {
  Promote("4001");
  const auto general = The<PlayerGeneralsData>().GetGeneralDataById("4001");
  // One minute for one level and a second on top, less the 0.1 seconds that Promote has waited:
  // 60.9.
  EXPECT_NEAR(The<GeneralManager>().GetRemainUpgradeTime(*general).value(), 60.9, 0.1);
  Tap("m_Task_Btn");
  Received();
  // About 0.9 seconds remain after this, so the request must not be out yet; the second minute
  // passes the end.
  Wait(60);
  EXPECT_FALSE(WasSent("CSHeroUpGrade"));
  Wait(60);
  EXPECT_EQ(server.Received("CSHeroUpGrade"), 1);
  EXPECT_FALSE(The<GeneralManager>().GetRemainUpgradeTime(*general));

  Tap("m_BackBtn");
  EXPECT_TRUE(HasDot("m_Down_Open_Btn"));
  Tap("m_Down_Open_Btn");
  EXPECT_FALSE(HasDot("m_Down_Open_Btn"));
  EXPECT_EQ(Text("m_Team_Loot") + ": " + Text("m_reminder_content"),
            "1/1 A general is promoted: The upgrade is complete");
  Tap("m_Check_Btn");
  EXPECT_TRUE(IsShown("UI_General_Exhibition"));
  // It was the last notice, so following it empties the queue and closes the panel.
  EXPECT_EQ(notices.Count(), 0);
  EXPECT_FALSE(IsVisible("m_Information_Obj"));
}

TEST_F(Notices, AreReadOneAfterTheOther) {
  Tap("m_Down_Open_Btn");
  EXPECT_TRUE(WasLogged("current time no reminder"));
  notices.ArenaSeasonNotice();
  notices.AutoFightNotice("4001", "2");
  notices.TreatNotice("c1");
  // Four calls make three entries: army 3 takes over the second place from army 2 and doesn't go
  // to the end.
  notices.AutoFightNotice("4002", "3");  // in place of the other
  EXPECT_TRUE(HasDot("m_Down_Open_Btn"));
  Tap("m_Down_Open_Btn");
  // An empty name reads the panel as it stands, without a tap.
  const auto read = [&](const char* button) {
    if (*button) Tap(button);
    return Text("m_Team_Loot") + ": " + Text("m_reminder_content");
  };
  EXPECT_EQ(read(""), "1/3 Season: The season ends soon");
  EXPECT_EQ(read("m_Next_Btn"), "2/3 An army is back: Army 3 has finished its battles");
  EXPECT_EQ(read("m_Next_Btn"), "3/3 Soldiers are healed: Riflemen can fight again");
  // Paging goes round: after 3/3 comes 1/3, and back from there 3/3.
  EXPECT_EQ(read("m_Next_Btn"), "1/3 Season: The season ends soon");
  EXPECT_EQ(read("m_Last_Btn"), "3/3 Soldiers are healed: Riflemen can fight again");
  Tap("m_Check_Btn");
  Tap("m_btn_return");
  // An unknown card is reported as an error and adds nothing. Three notices less the one just
  // followed leave "1/2".
  notices.TreatNotice("nobody");
  EXPECT_NE(Errors(), "");
  Tap("m_Down_Open_Btn");
  EXPECT_EQ(read(""), "1/2 Season: The season ends soon");
  // A new notice closes the open panel and lights the dot again.
  notices.ArenaKeyFullNotice();
  EXPECT_FALSE(IsVisible("m_Information_Obj"));
  EXPECT_TRUE(HasDot("m_Down_Open_Btn"));
}

TEST_F(Notices, OfOneAccountAreNothingToTheNext) {
  Promote("4001");
  notices.ArenaSeasonNotice();
  Hear("SCTaskUpdate", "taskList {taskID: 27002 taskState: Task_State_Type_Complete_NoReward}");
  ResetToLoginScene();
  LogIn("bert");
  Received();
  // Longer than the promotion takes, so a countdown left over from the first account would have
  // sent its request.
  Wait(100);
  EXPECT_FALSE(WasSent("CSHeroUpGrade"));
  EXPECT_FALSE(HasDot("m_Down_Open_Btn"));
  EXPECT_FALSE(HasDot("m_Task_Btn"));
}

}  // namespace

}  // namespace game
