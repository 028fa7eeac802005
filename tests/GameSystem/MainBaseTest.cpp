/*
 * Drives the main base through a whole client: a test logs in, then taps, touches, waits or lets a
 * server message arrive, and reads the outcome from widgets, windows or the record of host calls.
 * Two records are shared by the steps of a test, what the server was sent (Received) and what the
 * host was asked for (Journal and Asked). A bare call of Received or Journal therefore comes just
 * before the step under test, so that earlier traffic doesn't count. Time moves through Wait and
 * Until, so the lengths of the waits are part of what is tested.
 */
#include "Data/ConfigData/BaseTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "GameSystem/Base/BuildingMgr.h"
#include "GameSystem/Base/MainBaseScene.h"
#include "GameSystem/Base/MainBaseSceneActorPlayerLogic.h"
#include "Scenes/LoginScene.h"
#include "UI/WindowTable.h"
#include "Windows/Main/MainUI_Win.h"
#include "host/Clock.h"
#include "host/Widgets.h"
#include "server/Account.h"
#include "tests/Play.h"

namespace game {

namespace {

using host::FindObject;
using MainBase = Play;

TEST_F(MainBase, ShowsThePlayer) {
  server.AccountOf("anna").exp = 30;
  LogIn();
  // The three texts run together: "anna", level "5", and "0.3" for 30 experience, a share of the
  // maximum and not the raw number.
  EXPECT_EQ(Text("m_Player_Name") + Text("m_Player_Level_Number") + Text("m_Player_EXP"), "anna50.3");
  // Gold is shortened to thousands, diamonds are written out.
  EXPECT_EQ(Text("m_gold_number") + " " + Text("m_diamond_number"), "1K 1000");
  Hear("SCRefreshPlayer", "playerData {name: 'Anna#0001' level: 5}");
  // A maximum of 0 must not lead to a division by zero; the bar then reads as full, so level 6 and
  // share 1 give "61". The name has also lost its "#0001".
  Hear("SCUpdateExp", "playerExp {exp: 9 level: 6 maxExp: 0}");
  EXPECT_EQ(Text("m_Player_Name") + Text("m_Player_Level_Number") + Text("m_Player_EXP"), "Anna61");
}

TEST_F(MainBase, LeadsToEveryScreen) {
  LogIn();
  const std::pair<const char*, const char*> windows[] = {{"m_Fight_Btn", "UI_CampaignBack"},
                                                         {"m_Sprite_Army_Btn", "UI_Soldier_Blank"},
                                                         {"m_Bag_Btn", "UI_General_Exhibition"},
                                                         {"m_Mail_Btn", "UI_Emails"},
                                                         {"m_Atlas_Btn", "UI_Archive"},
                                                         {"m_Setting_Btn", "UI_Settings"},
                                                         {"m_ThirtyDays_Login", "UI_Login_thirty"},
                                                         {"m_chat_btn", "Chat_Win"},
                                                         {"m_Task_Btn", "UI_Task"}};
  for (const auto& [button, window] : windows) {
    Tap(button);
    EXPECT_TRUE(IsShown(window)) << button;
    Hide(window);
  }
  // This button opens no window, it leaves a line in the log.
  Tap("m_EditorTeam_Btn");
  EXPECT_TRUE(WasLogged("LogicEditorTeam can't be shown"));
  // One that was shown twice answers once.
  Hide("MainUI_Win");
  Show("MainUI_Win");
  Wait(0.1);
  // Empties the record, so that the comparison below sees the four taps alone. Both shop buttons
  // send the same request, hence CSShopData at either end.
  Received();
  for (const char* button : {"m_Sprite_shop_Btn", "m_SevenDays_Login", "m_Sprite_team_Btn", "m_shop_btn"})
    Tap(button);
  Wait(0.1);
  EXPECT_EQ(Received(), "CSShopData {}\nCSSevenDayList {}\nCSOpenOnHookView {}\nCSShopData {}\n");
}

TEST_F(MainBase, IsLoadedForWhoeverReturns) {
  LogIn();
  Journal();
  // The base is loaded already, so showing its window again must not load the scene a second time.
  ShowMainUI_Win();
  EXPECT_EQ(Asked("LoadScene"), "");
  // Leaving for the login scene takes away the window and the scene, so the next call has to go
  // through the loading window.
  The<SceneManager>().SwitchToScene(std::make_unique<LoginScene>());
  EXPECT_FALSE(IsShown("MainUI_Win") || MainBaseScene::IsExist());
  ShowMainUI_Win();
  EXPECT_TRUE(IsShown("UI_NewLoading") && MainBaseScene::IsExist());
  Until(IsShown("MainUI_Win"));
  MainUI_Win_OnLoadMainScene();  // from one base to the next
  EXPECT_TRUE(!IsShown("MainUI_Win") && MainBaseScene::IsExist());
  Until(IsShown("MainUI_Win"));
  EXPECT_FALSE(IsShown("UI_NewLoading"));
}

TEST_F(MainBase, RestsWhileSomethingCoversIt) {
  LogIn();
  // Both objects have to be active, so a false answer means that at least one of them is off.
  const auto areLightsOn = [] {
    return FindObject("all").IsActive() && FindObject("Camera_Effect").IsActive();
  };
  EXPECT_TRUE(areLightsOn());
  Tap("m_Task_Btn");
  EXPECT_FALSE(areLightsOn());
  Journal();
  // Ten seconds are longer than the longest stand, so people who weren't resting would have
  // started something by now.
  Wait(10);
  EXPECT_EQ(Asked("Play"), "");
  Tap("m_BackBtn");
  EXPECT_TRUE(areLightsOn());
  Wait(10);
  EXPECT_NE(Asked("PlayLoopSound"), "");
}

// Each stands for two to four seconds, then come his other actions.
TEST_F(MainBase, ItsPeopleGoThroughTheirActions) {
  LogIn();
  const std::string shot = "PlayOneShot sound/shoot actor_1003";
  Journal();
  // Still below the shortest stand of two seconds, so nobody may have fired. The next wait brings
  // the total to 5, beyond the longest stand of four.
  Wait(1.5);
  EXPECT_EQ(Asked("PlayOneShot"), "");
  Wait(3.5);
  EXPECT_EQ(Asked(shot), shot);
  The<MainBaseSceneActorPlayerLogic>().Restart();
  Journal();
  // A touch makes him fire without waiting for his stand to end. The second touch falls into that
  // action and must not add a shot: the record has to equal one line, not two.
  Touch("actor_1003");
  Wait(0.4);
  Touch("actor_1003");  // he fires already
  Wait(0.2);
  EXPECT_EQ(Asked(shot), shot);
  Journal();
  Wait(2);
  EXPECT_EQ(Asked(shot), "");
  EXPECT_NEAR(FindObject("actor_1003").FindChild("EffectDynamicObj").LocalEuler().y, -90, 1e-9);

  // He stands for as long the second time, before he begins anew.
  The<MainScenceConfigData>().Init(
      "id|model|action_order|time_mix|time_max|action2_sound\r\n#\r\n"
      "1001|actor_1001|Stand:Walk:Stand|5|5|50:2001002:0\r\n");
  // With both limits at 5 a stand lasts exactly five seconds. Three stands lie between the start
  // and the sound of a second round, at least 15 seconds, so 14 seconds hold one shot. Were the
  // closing stand skipped, the second could come too early.
  The<MainBaseSceneActorPlayerLogic>().InitLogic();
  Journal();
  Wait(14);
  EXPECT_EQ(Asked("PlayOneShot"), "PlayOneShot sound/shoot actor_1001");
}

TEST_F(MainBase, MayLackSomebody) {
  LogIn();
  FindObject("actor_1009").Destroy();
  // Setting the people up again with one object gone reports that one and goes on; a single line
  // is expected.
  The<MainBaseSceneActorPlayerLogic>().InitLogic();
  EXPECT_EQ(Errors(), "ScenceActorPlayer Miss actorName:actor_1009\n");
}

TEST_F(MainBase, NobodyWalksAboutOnASlowDevice) {
  // The device class is set before the restart and the login, so that it is in force when the
  // scene is chosen.
  Set("device", "low");
  Restart();
  LogIn();
  EXPECT_TRUE(IsLoaded("mainscene_01_low"));
  Journal();
  Wait(5);
  EXPECT_EQ(Asked("Play"), "");
}

TEST_F(MainBase, AnUpgradeEndsWithOneQuestion) {
  LogIn();
  Hear("SCUpgradeBuilding", "status: SUCCESS buildingId: 28201 upgradeRemainTime: 5");
  Wait(3);
  EXPECT_FALSE(WasSent("CSRefreshBuildingState"));
  // The pause falls into the countdown, with about two of its five seconds left. However it is
  // counted, the end may be asked about once.
  host::SetTimeScale(0);  // a battle is paused
  Wait(10);
  // Back to normal speed before the last wait, so that anything the pause held back also shows up
  // in the count.
  host::SetTimeScale(1);
  Wait(10);
  EXPECT_EQ(server.Received("CSRefreshBuildingState"), 1);
}

TEST_F(MainBase, HasTheBuildingsOfItsScene) {
  LogIn();
  const BuildingMgr& buildings = The<BuildingMgr>();
  for (const char* name : {"hospital", "materials", "guajizhongxin", "haoyou", "chuzheng"}) {
    // A path that begins with "building" is looked up among the buildings. Otherwise it names a
    // widget, and a number after it picks a child, "0" being the first.
    EXPECT_EQ(FindNewbieGuideTarget("MainUI_Win", {"building", name}), FindObject(name));
    Touch(name);
  }
  EXPECT_FALSE(FindNewbieGuideTarget("MainUI_Win", {"building", "canmoubu"}));
  EXPECT_EQ(FindNewbieGuideTarget("MainUI_Win", {"m_Task_Btn"}), FindObject("m_Task_Btn"));
  EXPECT_EQ(FindNewbieGuideTarget("MainUI_Win", {"m_Information_Obj", "0"}), FindObject("m_Team_Loot"));

  const auto* materials =
      dynamic_cast<const GoodsCenter*>(buildings.GetBuilding(E_BuildingTypeId::MaterialCenter));
  // Stops the test here, since the pointer is used in the next line.
  ASSERT_TRUE(materials);
  EXPECT_EQ(materials->SupplyUpperLimit(), 1000);
  // The buildings go with their scene, so the pointer above must not be used from here on, while
  // the manager itself can still be asked.
  The<SceneManager>().SwitchToScene(std::make_unique<LoginScene>());
  EXPECT_FALSE(buildings.GetBuilding(E_BuildingTypeId::MaterialCenter));
}

TEST_F(MainBase, SpeaksTheLanguageThatIsChosenMeanwhile) {
  LogIn();
  EXPECT_TRUE(HasText("Campaign"));
  The<TextConfigData>().SetLanguageType("chn_simp");
  // Comes after the change of language, so that the labels are looked up in the new one.
  MainUI_Win_Controller_RefreshLabel();
  EXPECT_FALSE(HasText("Campaign"));
}

}  // namespace

}  // namespace game
