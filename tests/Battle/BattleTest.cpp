/*
 * Plays battles through the buttons and labels that a player has and checks the rules around the
 * fighting: the countdown, the price of a call, the pause, the return to the base, missing
 * resources and repeatability. A tap orders a squad, whose soldiers come only when time moves on,
 * so a Wait stands between a tap and the count of units. Some tests set energy, population or
 * whole tables directly to reach a limit quickly. Others compare the scene as text to find any
 * difference at all.
 */
#include "Battle/BattleEvents.h"
#include "Data/ConfigData/AudioConfigData.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/GrowthTables.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/TextConfigMapping.h"
#include "GameSystem/Base/MainBaseScene.h"
#include "Windows/Soldiers/CardNumbers.h"
#include "host/Battlefield.h"
#include "host/Clock.h"
#include "host/headless/Loads.h"
#include "play/Widgets.h"
#include "server/Account.h"
#include "tests/BattlePlay.h"

namespace game {

namespace {

using namespace host::headless;
using enum E_CAMP;
using Battles = BattlePlay;

TEST_F(Battles, BeginAsTheCountdownEnds) {
  BattleManager_EnterBattle(BattleOnField());
  Until(IsShown("UI_Battle"));
  EXPECT_FALSE(IsShown("UI_NewLoading"));
  // The countdown takes three seconds: after 2.9 the clock stands at 0 behind the mask, after 3.1
  // it runs.
  Wait(2.9);
  EXPECT_EQ(Battle().GetTime(), 0);
  EXPECT_TRUE(IsVisible("m_mask"));
  Wait(0.2);
  EXPECT_GT(Battle().GetTime(), 0);
  EXPECT_FALSE(IsVisible("m_mask"));
}

TEST_F(Battles, ACalledCardComesAStepLater) {
  Fight("13001");
  Tap("m_soldier1");
  EXPECT_EQ(Units(PLAYER).size(), 0);
  Wait(0.02);
  ASSERT_EQ(Units(PLAYER).size(), 3);
  for (const BattleUnitActor* soldier : Units(PLAYER)) {
    EXPECT_NEAR(soldier->Position().x, 2, 1.1);
    EXPECT_NEAR(soldier->Position().z, 0, 1.1);
  }
  // The call took 6 of 10 energy, three places, and 17 of 1000 supplies.
  EXPECT_EQ(Text("m_cosume"), "4/10");
  EXPECT_EQ(Text("m_lbl_people"), "3/20");
  EXPECT_EQ(Text("m_lbl_buji"), "983");
  // The next point of energy comes between 2.02 and 2.04 seconds after the tap.
  Wait(2);
  EXPECT_EQ(Text("m_cosume"), "4/10");
  Wait(0.02);
  EXPECT_EQ(Text("m_cosume"), "5/10");
}

TEST_F(Battles, ACardTakesTheEnergyThatThereIs) {
  Fight(BattleOnField());
  BattlePlayerData& side = Battle().selfPlayerData;
  // One point is less than the card costs. The squad comes anyway, and the energy ends at 0, not
  // below.
  side.consume = 1;
  Tap("m_soldier1");
  Wait(0.02);
  EXPECT_EQ(Units(PLAYER).size(), 3);
  EXPECT_EQ(side.consume, 0);

  std::vector<bool> isEnough;
  Scope scope;
  scope.On(UI_Battle_Event::UPDATE_SOLDIRE_BUTTON_STATE, [&](int card, bool enough) {
    if (card == 1) isEnough.push_back(enough);
  });
  // From 0 the energy goes to one short of the price and then to the price itself, so the button
  // is told "not enough" and then "enough".
  side.UpdateConsume(side.cardList[0].CardConsume - 1);
  side.UpdateConsume(1);
  EXPECT_EQ(isEnough, (std::vector{false, true}));
}

TEST_F(Battles, SomeCallsAreRefused) {
  // 34 is twice 17, so the third squad that is otherwise allowed fails for want of gold.
  Hear("SCCurrencyChange", "currency {type: GOLD value: 34}");  // for two cards
  Fight(BattleOnField());
  const auto call = [&] {
    const std::size_t before = Units(PLAYER).size();
    Tap("m_soldier1");
    Wait(0.1);
    return Units(PLAYER).size() - before;
  };
  BattlePlayerData& side = Battle().selfPlayerData;
  // The squad needs three places. A refusal starts no cooldown: the same card comes as soon as
  // there is room.
  side.maxPopulation = 2;
  EXPECT_EQ(call(), 0);
  EXPECT_TRUE(HasText(GetText(TextConfigMapping::PopFull)));
  side.maxPopulation = 20;
  EXPECT_EQ(call(), 3);
  EXPECT_EQ(call(), 0);
  EXPECT_TRUE(HasText(GetText(TextConfigMapping::CardCD)));
  Wait(5);
  EXPECT_EQ(call(), 3);
  // The cooldown is waited out again, so that gold alone can be the reason for the next refusal.
  Wait(5);
  EXPECT_EQ(call(), 0);
  EXPECT_TRUE(HasText(GetText(TextConfigMapping::GoldInsufficient)));
}

// In binary (sqrt(28 * 28) / 10 + 2) * 5 is a hair more than 24.
TEST_F(Battles, CostWhatTheCardsShow) {
  // One soldier with damage and health 28, and a card with gold 2 and five of him: 2.8 + 2 is 4.8,
  // times 5 is 24. Simply rounding up the binary result would make it 25.
  The<SoldierBasicInfo>().Init("ID|ModelID|Type|Skill1|Damage|health\r\n#\r\n1|3001|1|5001|28|28\r\n");
  The<SoldierUpgradeConfigData>().Init("ID\r\n#\r\n1\r\n");
  The<CardConfigData>().Init("ID|gold|ai_id|Icon_1|Star1_color1\r\n#\r\n1|2|1|Sample,card_1|1:5\r\n");
  BattleEntry entry = BattleOnField();
  entry.self = SideOf("1:1");
  EXPECT_EQ(GetCardNumbers(*entry.self.cardList.at(0)).costs[1], "24");
  Fight(entry);
  Tap("m_soldier1");
  // The card's text, the label (1000 - 24) and the battle's own count have to agree.
  EXPECT_EQ(Text("m_lbl_buji"), "976");
  Wait(0.1);
  EXPECT_EQ(Battle().selfPlayerData.supplyCount, 24);
}

TEST_F(Battles, RestWhilePaused) {
  Fight(BattleOnField());
  Tap("m_soldier1");
  Wait(2);
  Tap("m_btn_pause");
  // The whole scene as text: if anything moved during the ten seconds of pause, the two texts
  // would differ.
  const std::string field = Objects();
  const double time = Battle().GetTime();
  Wait(10);
  EXPECT_EQ(Objects(), field);
  EXPECT_EQ(Battle().GetTime(), time);
  Tap("m_btn_Continue");
  Wait(1);
  EXPECT_NE(Objects(), field);
  EXPECT_NEAR(Battle().GetTime(), time + 1, 0.05);
}

TEST_F(Battles, LeaveNothingBehind) {
  // The text is compared from the main camera on; what is listed before it is left out.
  const auto scene = [this] { return Objects().substr(Objects().find("Main Camera")); };
  const auto goBack = [this] {
    MainUI_Win_OnLoadMainScene();
    Until(IsLoaded("mainscene_01"));
    Wait(2);
  };
  // The base is entered once before any battle, and its scene then is the measure for each return.
  goBack();
  const std::string base = scene();
  const BattleEntry field = BattleOnField();
  const auto begin = [&] {
    Fight(field);
    Tap("m_soldier1");
    Wait(1);
    // The numbering of actors starts at 10000 in every battle, also when an earlier one was left
    // halfway.
    EXPECT_EQ(Units(PLAYER).at(0)->actorId, 10000);
  };
  const std::pair<const char*, std::function<void()>> moments[] = {
      {"while its models load",
       [&] {
         // With this model held back the battle can't finish loading. It is released right before
         // the return, so the load may end while the scenes change.
         HoldLoad("m_rifle");
         BattleManager_EnterBattle(field);
         Wait(1);
         LetLoadGo("m_rifle");
       }},
      {"while paused",
       [&] {
         begin();
         Battle().SetPause(true);
       }},
      {"after its end",
       [&] {
         begin();
         Battle().result.SetBattleResult(true);
         Wait(1);
         Hide("UI_BattlePass");
       }},
  };
  for (const auto& [moment, reach] : moments) {
    SCOPED_TRACE(moment);
    reach();
    goBack();
    EXPECT_EQ(scene(), base);
    // A battle left during its pause must not leave the time standing.
    EXPECT_EQ(host::TimeScale(), 1);
    EXPECT_FALSE(IsShown("UI_Battle"));
    EXPECT_TRUE(host::ActorIdentifyMgr::GetActorListBySphere({}, 1000, -1).empty());
  }
}

TEST_F(Battles, BeginWithoutWhatIsMissing) {
  The<AudioConfigData>().Read("id|Path\r\n#\r\n");
  // One resource is a soldier's model, the other a boss's shadow. The battle must begin without
  // either and report each.
  for (const char* resource : {"m_rifle", "shadow_boss"}) FailLoad(resource);
  BattleEntry entry = BattleOnField();
  entry.self = SideOf("101001:1,101006:1,101002:1");
  Fight(entry);
  EXPECT_EQ(Errors(), R"(audio id : 2001003 is error, please check AudioCfg.txt
audio id : 2001002 is error, please check AudioCfg.txt
audio id : 2001004 is error, please check AudioCfg.txt
there is no resource shadow_boss
there is no resource m_rifle
)");
  // Nobody comes for the card without a model, so it costs nothing.
  Tap("m_soldier1");
  Wait(0.1);
  EXPECT_NE(Errors(), "");
  EXPECT_EQ(Text("m_lbl_people"), "0/20");
  // The energy is still full after the call that brought nobody.
  EXPECT_EQ(Text("m_cosume"), "10/10");
  Tap("m_soldier2");
  Wait(0.1);
  // This card's only unit takes three places by itself.
  EXPECT_EQ(Units(PLAYER).size(), 1);
  EXPECT_EQ(Text("m_lbl_people"), "3/20");

  // One of three comes, and takes one place.
  Tap("m_soldier3");
  Wait(0.1);
  EXPECT_NE(Errors(), "");
  EXPECT_EQ(Text("m_lbl_people"), "4/20");
  entry.battleType = protomessage::BATTLE_ARENA_TYPE;
  entry.self = SideOf("101002:1");  // who fill the arena
  Fight(entry);
  Tap("m_soldier1");
  Wait(0.1);
  EXPECT_NE(Errors(), "");
  // Two of this squad's three never came. The battle must not wait for them, so the death of the
  // one who did ends it at once.
  Dead_Nomal(*Units(PLAYER).at(0));
  AwaitEnd();
  EXPECT_LT(Battle().GetTime(), 1);
}

TEST_F(Battles, AreTheSameEachTime) {
  server.AccountOf("anna").normalStage = 13002;
  const auto fight = [this] {
    std::string trace;
    Fight("13002");
    // The card is called at seconds 0, 6, 12 and so on, and the scene is added each second, so the
    // trace holds the course of the battle and not just its end.
    for (int second = 0; Battle().gameState == E_BATTLE_STATE::Run; ++second) {
      if (second % 6 == 0) Tap("m_soldier1");
      Wait(1);
      trace += Objects();
    }
    return trace;
  };
  // A copy, not a reference: it has to keep the account as it was before the first fight.
  const server::Account account = server.AccountOf("anna");
  const std::string first = fight();
  server.AccountOf("anna") = account;  // without what the victory brought
  Restart();
  LogIn();
  // The second fight begins at a different moment after the start than the first, which must make
  // no difference.
  Wait(0.74);
  EXPECT_EQ(fight(), first);
}

}  // namespace

}  // namespace game
