/*
 * Checks what raising a general costs and how haste is paid, first on the bare price function and
 * then through the gallery window. The fixture's helpers read and change the server's account,
 * while the tests tap and read the client. Changes to a general come before OpenGallery, since its
 * login hands them to the client.
 */
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "GameSystem/LogicGeneral.h"
#include "UI/Generals/UI_General_Preview.h"
#include "UI/Generals/UI_Skill_Popup.h"
#include "host/Widgets.h"
#include "message.pb.h"
#include "server/Account.h"
#include "tests/Play.h"

namespace game {

namespace {

using namespace protomessage;

TEST(LogicGeneral, HasteCostsAThirdOfADiamondForEachWholeMinute) {
  // Whole minutes times 0.33, rounded up, and at least 1: 239.9 seconds are 3 minutes, 0.99, so 1;
  // 240 are 4 minutes, 1.32, so 2; 86400 give 475.2, so 476.
  for (const auto& [seconds, diamonds] :
       {std::pair(0., 1), {-1., 1}, {239.9, 1}, {240., 2}, {3600., 20}, {6000., 33}, {86400., 476}})
    EXPECT_EQ(LogicGeneral::GetCostMoney(seconds), diamonds) << seconds;
}

class Generals : public Play {
 protected:
  BagHeroInfo& General(const char* id) { return *server.AccountOf("anna").General(id); }
  std::int64_t Money(ProtoCurrency currency) { return server.AccountOf("anna").currencies[currency]; }

  void OpenGallery() {
    LogIn();
    Tap("m_Bag_Btn");
    Wait(0.1);
    Received();
  }
  // The general next to the one in the middle, to the right or to the left.
  void Next(int step = 1) {
    Drag("m_Grid[1]/GeneralIcon", step > 0 ? "m_Grid[1]/GeneralIcon" : "m_Grid[2]/GeneralIcon");
    Wait(0.1);
  }
};

TEST_F(Generals, GoldRaisesAGeneralInHisTime) {
  server.AccountOf("anna").currencies[GOLD] = 120;
  General("4001").set_level(2);
  OpenGallery();
  EXPECT_EQ(Text("m_cost"), "100");
  EXPECT_EQ(Text("m_Grid[1]/Level"), "2");
  // The second tap comes before the answer and must not send a second request.
  for (int i = 0; i < 2; ++i) Tap("m_Upgrade_Btn");
  Wait(0.1);
  EXPECT_EQ(server.Received("CSHeroUpGradeStart"), 1);
  EXPECT_EQ(Money(GOLD), 20);
  EXPECT_EQ(Text("m_leftTime"), "00:02:00");
  // The raise takes 120 seconds; 125 leaves a little room for the request at its end.
  Until(HasValue("m_Grid[1]/Level", "3"), 125);
  EXPECT_EQ(server.Received("CSHeroUpGrade"), 1);
  EXPECT_EQ(Text("m_cost"), "150");
  // Only 20 gold is left of the 150 needed. The client refuses by itself, so the count of requests
  // stays at 1.
  Tap("m_Upgrade_Btn");
  EXPECT_TRUE(HasText("Not enough gold"));
  EXPECT_EQ(server.Received("CSHeroUpGradeStart"), 1);
}

TEST_F(Generals, DiamondsAreSpentAfterAQuestion) {
  General("4001").set_level(4);
  OpenGallery();
  const std::int64_t diamonds = Money(DIAMOND);
  Tap("m_Upgrade_Btn");
  EXPECT_EQ(Text("m_content_Last"), "200 diamonds finish it now");
  Tap("m_Cancel_Btn");
  EXPECT_FALSE(WasSent("CSHeroUpGradeStart"));
  Tap("m_Upgrade_Btn");
  Tap("m_Sure_Btn");
  Wait(0.1);
  EXPECT_EQ(Money(DIAMOND), diamonds - 200);

  Tap("m_Upgrading_Btn");  // 4 minutes take 2 diamonds
  EXPECT_EQ(Text("m_content_Last"), "2 diamonds finish it now");
  // Fewer than four whole minutes are left now, and the question that is already open lowers its
  // price.
  Wait(10);
  EXPECT_EQ(Text("m_content_Last"), "1 diamonds finish it now");
  Tap("m_Sure_Btn");
  Wait(0.1);
  // 200 for the raise and 1 for the haste: what counts is the price at the moment of agreeing.
  EXPECT_EQ(Money(DIAMOND), diamonds - 201);
  EXPECT_EQ(Text("m_Grid[1]/Level"), "5");
  EXPECT_FALSE(HasValue("m_cost", "250"));  // a general of one star goes no further
  EXPECT_FALSE(host::FindObject("m_Upgrade_Btn").GetComponent<host::Button>().Enabled());
}

}  // namespace

}  // namespace game
