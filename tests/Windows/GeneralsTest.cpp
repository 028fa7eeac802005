/*
 * Covers raising generals for gold or diamonds, buying them, and the windows that describe them.
 * Tests set levels and money in the server's account before LogIn, then work in the gallery and
 * read the results from the labels, from the account or from the count of requests. Prices tie
 * them together: a level costs 50 times its number, and finishing early costs what
 * LogicGeneral::GetCostMoney says.
 */
#include "GameSystem/LogicGeneral.h"
#include "GameSystem/ShopManagerImp.h"
#include "Net/GlobalSendMessage.h"
#include "Windows/Armies/UI_SelectGeneral.h"
#include "Windows/Generals/UI_General_Preview.h"
#include "Windows/Generals/UI_Skill_Popup.h"
#include "host/Widgets.h"
#include "message.pb.h"
#include "server/Account.h"
#include "tests/Play.h"

namespace game {

namespace {

using namespace protomessage;

// The expected prices fit 0.33 diamonds for each whole minute, rounded up, and at least 1. So
// 239.9 seconds count as 3 minutes and cost 1, 240 seconds make 1.32 and cost 2, and 100 minutes
// cost 33, not 34.
TEST(LogicGeneral, HasteCostsAThirdOfADiamondForEachWholeMinute) {
  for (const auto& [seconds, diamonds] :
       {std::pair(0., 1), {-1., 1}, {239.9, 1}, {240., 2}, {3600., 20}, {6000., 33}, {86400., 476}})
    EXPECT_EQ(LogicGeneral::GetCostMoney(seconds), diamonds) << seconds;
}

class Generals : public Play {
 protected:
  // Returns the server's own record by reference, so changes made before LogIn are what the player
  // starts with. The general must be in the account, since the pointer is not checked.
  BagHeroInfo& General(const char* id) { return *server.AccountOf("anna").General(id); }
  std::int64_t Money(ProtoCurrency currency) { return server.AccountOf("anna").currencies[currency]; }

  void OpenGallery() {
    Tap("m_Bag_Btn");
    Wait(0.1);
  }
};

TEST_F(Generals, GoldRaisesAGeneralInHisTime) {
  server.AccountOf("anna").currencies[GOLD] = 120;
  General("4001").set_level(2);
  LogIn();
  OpenGallery();
  EXPECT_EQ(Text("m_cost"), "100");
  server.Silent();
  // Leaving and reopening the gallery while the answer is outstanding must not make a second
  // request possible: one is counted, and 100 gold is paid once.
  for (int i = 0; i < 2; ++i) {
    Tap("m_Upgrade_Btn");
    Tap("m_BackBtn");
    OpenGallery();
  }
  server.Awake();
  Wait(0.1);
  EXPECT_EQ(server.Received("CSHeroUpGradeStart"), 1);
  EXPECT_EQ(Money(GOLD), 20);
  EXPECT_EQ(Text("m_leftTime"), "00:02:00");

  Tap("m_BackBtn");
  EXPECT_FALSE(WasSent("CSRefreshLevelUpTime"));
  OpenGallery();
  // Reopening the gallery during an upgrade asks the server for the remaining time; leaving it
  // does not.
  EXPECT_EQ(server.Received("CSRefreshLevelUpTime"), 1);
  // The upgrade takes 120 seconds, so the limit leaves 5 to spare.
  Until(HasValue("m_Grid[1]/Level", "3"), 125);
  EXPECT_EQ(server.Received("CSHeroUpGrade"), 1);
  EXPECT_EQ(Text("m_cost"), "150");
  Tap("m_Upgrade_Btn");
  EXPECT_TRUE(HasText("Not enough gold"));
  // With 20 gold left and a price of 150, the refusal comes from the client: the count of requests
  // has not moved.
  EXPECT_EQ(server.Received("CSHeroUpGradeStart"), 1);
}

TEST_F(Generals, DiamondsAreSpentAfterAQuestion) {
  General("4001").set_level(4);
  LogIn();
  OpenGallery();
  Tap("m_Upgrade_Btn");
  EXPECT_EQ(Text("m_content_Last"), "200 diamonds finish it now");
  Tap("m_Cancel_Btn");
  EXPECT_FALSE(WasSent("CSHeroUpGradeStart"));
  Tap("m_Upgrade_Btn");
  Tap("m_Sure_Btn");
  Wait(0.1);
  EXPECT_EQ(Money(DIAMOND), 800);

  Tap("m_Upgrading_Btn");
  EXPECT_EQ(Text("m_content_Last"), "2 diamonds finish it now");  // 4 minutes
  // The price follows the clock while the question is open: below 4 minutes only 3 whole ones
  // count, and 2 diamonds become 1.
  Wait(10);
  EXPECT_EQ(Text("m_content_Last"), "1 diamonds finish it now");
  Tap("m_Sure_Btn");
  Wait(0.1);
  EXPECT_EQ(Money(DIAMOND), 799);
  EXPECT_EQ(Text("m_Grid[1]/Level"), "5");
  EXPECT_FALSE(HasValue("m_cost", "250"));  // a general of one star goes no further
  EXPECT_FALSE(host::FindObject("m_Upgrade_Btn").GetComponent<host::Button>().Enabled());
}

TEST_F(Generals, TheShopSellsThoseWhomThePlayerHasNot) {
  LogIn();
  OpenGallery();
  // Dragging one entry onto another scrolls the gallery, and the entry that arrives there becomes
  // the chosen one. A general not yet owned shows no name.
  Drag("m_Grid[4]", "m_Grid[1]");
  Wait(0.1);
  EXPECT_EQ(Text("m_Grid[4]/GeneralName"), "????");
  Tap("m_Shop_Btn");
  EXPECT_EQ(The<ShopManagerImp>().currentPage, UI_Shop_Controller_ShopPage::General);
  GlobalSendMessage::SendCSShopBuy(23302, 1);
  Wait(0.1);
  // The purchase was made with the shop lying over the gallery. Once both windows are closed, the
  // gallery below must show the new general at level 1, hence the price of 50.
  Show("UI_Archive");
  for (const char* window : {"UI_Archive", "UI_Shop"}) Hide(window);
  EXPECT_EQ(Text("m_Grid[4]/GeneralName"), "General Field");
  EXPECT_EQ(Text("m_cost"), "50");
  EXPECT_FALSE(HasText("To the shop"));
  // This time the gallery is on top and has to change while the player looks at it.
  GlobalSendMessage::SendCSShopBuy(23301, 1);
  Wait(0.1);
  EXPECT_EQ(Text("m_Grid[3]/GeneralName"), "General Stone");
}

TEST_F(Generals, TheGalleryTellsWhatAGeneralIsAndCan) {
  LogIn();
  OpenGallery();
  Tap("m_DetailBtn");
  EXPECT_TRUE(HasText("Knows the artillery well"));
  // Description and skill share the space: opening one closes the other, and moving to another
  // general closes whichever is open.
  Tap("m_SkillBtn");
  EXPECT_FALSE(HasText("Knows the artillery well"));
  EXPECT_EQ(Text("m_Skill_Content/SkillDetail"), "Deals 60 damage");
  Tap("m_SkillBtn");
  EXPECT_FALSE(HasText("Deals 60 damage"));
  Tap("m_DetailBtn");
  Drag("m_Grid[2]", "m_Grid[1]");
  EXPECT_FALSE(HasText("Knows the artillery well"));
}

TEST_F(Generals, APreviewShowsWhatEveryOneHasOrThePlayersOwn) {
  General("4002").set_level(3);
  LogIn();
  struct {
    const char* general;
    // A given level is shown even for a general the player owns at another one, as 4002 does with
    // 1 instead of 3. Without a level, 4003 shows 0.
    std::optional<int> level;
    std::string shown;  // level, attack, health, number of skills
  } cases[] = {{"4003", 1, "1 20 200 2"}, {"4003", {}, "0 20 200 2"}, {"4002", 1, "1 10 100 4"}};
  const auto shown = [&] {
    int skills = 0;
    for (int i = 1; i <= 6; ++i) skills += host::FindObject("m_SkillIcon" + std::to_string(i)).IsActive();
    return Text("m_Level") + " " + Text("m_Blood") + " " + Text("m_Attack") + " " + std::to_string(skills);
  };
  for (const auto& [general, level, expected] : cases) {
    Show_General_Preview(general, level);
    EXPECT_EQ(shown(), expected);
    Tap("UI_General_Preview/m_BackBtn");
  }

  Show_UI_SelectGeneral({.window = "MainUI_Win"});
  Tap("m_Grid[1]/m_Info_Btn");
  EXPECT_EQ(Text("m_SkillDetail1"), "Deals 60 damage");
  Tap("UI_General_Preview/m_BackBtn");
  // Opened from the selection, the preview takes the player's own general, so 4002 now appears at
  // level 3.
  Tap("m_Grid[2]/m_Info_Btn");
  EXPECT_EQ(Text("m_Level"), "3");
  EXPECT_EQ(Text("m_bottomName"), "General Marsh");
  Tap("m_Switch");
  EXPECT_EQ(Text("m_GeneralName"), "General Marsh");

  Tap("UI_General_Preview/m_BackBtn");
  // The level changes while the preview is closed. Shown again without a general being named, it
  // must return to the last one with the new level.
  Hear("SCBagUpdateHero", "heroData {generalItemid: '4002' cardID: 4002 level: 4 star: 1}");
  Show("UI_General_Preview");
  EXPECT_EQ(Text("m_Level"), "4");
}

TEST_F(Generals, AnAdjutantSaysAWord) {
  LogIn();
  ShowSkillPop("11001");
  // The popup closes by itself after 3 seconds; the two waits look at it at 2.9 and 3.1.
  Wait(2.9);
  EXPECT_TRUE(IsShown("UI_Skill_Popup"));
  Wait(0.2);
  EXPECT_FALSE(IsShown("UI_Skill_Popup"));
}

TEST_F(Generals, TheArchiveHasAPageForEachOfThem) {
  LogIn();
  Tap("m_Atlas_Btn");
  for (const auto& [entry, text] : {std::pair("m_Grid[1]", "1.Rifle training:Hits harder【Attack+5】"),
                                    {"m_Grid[6]", "Medium tank"},
                                    {"m_Grid[12]", "General Marsh"},
                                    {"m_Grid[15]", "Adjutant Wood"}}) {
    Tap(entry);
    Wait(0.1);
    EXPECT_TRUE(HasText(text)) << entry;
    Tap("m_BackBtn");
  }
  const host::Object tank = host::FindObject("stand").GetChild(0);  // it waits for the next visit
  EXPECT_EQ(tank.LocalPosition(), host::Vec3(0, -130, -200));
  // The angle is read back between -180 and 180, so a turn of 200 degrees appears as -160.
  EXPECT_NEAR(tank.LocalEuler().y, 200 - 360, 0.001);
}

}  // namespace

}  // namespace game
