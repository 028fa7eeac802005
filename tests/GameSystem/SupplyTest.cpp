/*
 * Follows the supplies from one harvest to the next: time fills the store, a tap asks the server
 * to harvest, and its answer settles what remains. Supplies come in ticks of 600 seconds, and
 * before the first is full there is nothing to harvest. The server's account keeps points in time
 * in milliseconds, GoodsProduceLogic counts seconds.
 */
#include "GameSystem/Base/GoodsProduceLogic.h"
#include "host/Clock.h"
#include "host/Objects.h"
#include "server/Account.h"
#include "tests/Play.h"

namespace game {

namespace {

constexpr std::int64_t hour = 60 * 60 * 1000;

struct Supply : Play {
  bool IsHalfFull() { return IsVisible("m_GoodsProduceMark"); }

  GoodsProduceLogic& supply = The<GoodsProduceLogic>();
};

TEST_F(Supply, IsHarvestedAfterTenMinutes) {
  LogIn();
  // Five seconds short of a tick; the six that follow pass it.
  Wait(595);
  EXPECT_FALSE(supply.IsCanHarvest());
  Wait(6);
  Received();
  Tap("m_GoodsProduce");
  // The second tap comes before the answer and must not send another request.
  Tap("m_GoodsProduce");
  Wait(0.6);
  EXPECT_EQ(Received(), "CSHarvestSupply {}\n");
  // One tick yields 10, so the number climbs from 1000 to 1010 and stands at 1006 halfway.
  EXPECT_EQ(Text("m_gold_number"), "1.006K");  // on its way up
  Wait(0.6);
  EXPECT_EQ(Text("m_gold_number"), "1.01K");
  EXPECT_FALSE(supply.IsCanHarvest());
  Leave();
  // The ten minutes pass while the player is away and still count as production.
  Wait(600);
  Return();
  Wait(0.1);
  Tap("m_GoodsProduce");
}

TEST_F(Supply, ARefusalLeavesEverythingWorking) {
  // Counting stops at 86400 seconds, which is 24 hours, so 13 hours are just past the half.
  server.AccountOf("anna").lastHarvest = host::WallClock() - 13 * hour;
  LogIn();
  EXPECT_TRUE(IsHalfFull());
  server.Answer("SCHarvestSupply", "status: CODE_TECH_PASS_SUPPLY_MAX");
  Tap("m_GoodsProduce");
  // The mark goes at the tap, before the server has answered; the refusal has to bring it back.
  EXPECT_FALSE(IsHalfFull());
  Wait(0.1);
  EXPECT_TRUE(HasText("The supply store is full"));
  EXPECT_TRUE(IsHalfFull());
  Hear("SCCurrencyChange", "currency {type: GOLD value: 900}");
  EXPECT_EQ(Text("m_gold_number"), "900");
  // Another output is no harvest: no coin flies, and ten minutes later there is something again.
  Hear("SCHarvestSupply", "status: SUCCESS harvestSupplyNum: 5");
  EXPECT_FALSE(IsVisible("m_gold_animation"));
  EXPECT_FALSE(supply.IsCanHarvest() || IsHalfFull());
  Wait(601);
  Tap("m_GoodsProduce");
}

TEST_F(Supply, WhatWaitsIsCountedInTicks) {
  LogIn();
  // What one answer leads to. With asked set it replies to a harvest of the player's, otherwise it
  // comes unbidden; rest is the time until the next harvest and counted the time already gathered,
  // both in seconds.
  struct Case {
    const char* answer;
    bool asked, due;
    double rest, counted;
    int waiting;  // stage 13001 yields 10 in a tick
  };
  // At login the time becomes ticks on top of the surplus: 600 seconds give 7 + 10 = 17, and
  // 100000 are cut to 86400, 144 ticks or 1440. A negative time counts as 0. After a harvest the
  // part beyond full ticks stays, 700 - 600 = 100, and nothing waits; an unbidden answer starts
  // the time at 0 and keeps its surplus of 7.
  const Case cases[] = {
      {"isLoginMsg: true intervalSecond: 599 surplusSupplyNum: 7", false, false, 1, 599, 7},
      {"isLoginMsg: true intervalSecond: 600 surplusSupplyNum: 7", false, true, 0, 600, 17},
      {"isLoginMsg: true intervalSecond: 100000", false, true, 0, 86400, 1440},
      {"isLoginMsg: true intervalSecond: -5", false, false, 600, 0, 0},
      {"intervalSecond: 700 surplusSupplyNum: 7", true, false, 500, 100, 0},
      {"intervalSecond: 1200", true, false, 600, 0, 0},
      {"intervalSecond: 700 surplusSupplyNum: 7", false, false, 600, 0, 7},
  };
  for (const auto& [answer, asked, due, rest, counted, waiting] : cases) {
    SCOPED_TRACE(answer);
    if (asked) server.Answer("SCHarvestSupply", std::string("status: SUCCESS ") + answer);
    asked ? supply.GoodsCenterSendHarvestSupply()
          : server.Push("SCHarvestSupply", std::string("status: SUCCESS ") + answer);
    // Long enough for the answer, short enough to keep the times within the tolerance of 0.1.
    Wait(0.04);
    EXPECT_EQ(supply.IsCanHarvest(), due);
    EXPECT_NEAR(supply.Data().RestHarvestTime(), rest, 0.1);
    EXPECT_NEAR(supply.Data().UnHarvestTimeCount, counted, 0.1);
    EXPECT_EQ(supply.Data().getUnHarvest(), waiting);
  }
}

TEST_F(Supply, AnUpgradeOfTheMaterialsCentreHoldsItUp) {
  LogIn();
  Hear("SCUpgradeBuilding", "status: SUCCESS buildingId: 28501 upgradeRemainTime: 300");
  // 300 seconds of building produce nothing, so of the 310 only the last 10 are counted.
  Wait(310);
  EXPECT_EQ(server.Received("CSRefreshBuildingState"), 1);
  EXPECT_NEAR(supply.Data().UnHarvestTimeCount, 10, 1);
}

}  // namespace

}  // namespace game
