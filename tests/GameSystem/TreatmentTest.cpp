/*
 * Checks how wounded cards heal, by time or for diamonds, with a played client and a scripted
 * server. Before a test the fixture takes the treatment ends from anna's cards; Wound then gives a
 * card an end on the server and pushes the same end to the client, so both count down alike. The
 * tests let time pass or tap through the windows, then look at the hospital's count, the texts on
 * the screen and the requests that reached the server. Received() without a name also empties that
 * record, so later counts start from there.
 */
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerData.h"
#include "GameSystem/RecoveryManager.h"
#include "Session/ResetToLoginScene.h"
#include "host/Clock.h"
#include "message.pb.h"
#include "server/Account.h"
#include "tests/Play.h"

namespace game {

namespace {

using namespace protomessage;

constexpr double minute = 60;

class Treatment : public Play {
 protected:
  void SetUp() override {
    Play::SetUp();
    // The hospital starts empty, whatever treatments the account brings along.
    for (BagSoldierInfo& card : server.AccountOf("anna").cards) card.clear_treatendtime();
  }

  // Both sides know of a card that stays in the hospital for so many seconds.
  void Wound(const std::string& id, double seconds) {
    // A reference into the server's account, so the new times stay there when the server judges a
    // later request.
    BagSoldierInfo& card = *server.AccountOf("anna").Card(id);
    card.set_treatbegintime(host::WallClock());
    // The wall clock runs in milliseconds: 5 seconds become an end 5000 later.
    card.set_treatendtime(host::WallClock() + std::int64_t(seconds * 1000));
    SCBagUpdateSoldier update;
    *update.mutable_soldierdata() = card;
    // Only the message says SO_TREAT; the server's own card keeps the state it had.
    update.mutable_soldierdata()->set_state(SO_TREAT);
    Hear(update);
  }

  RecoveryManager& hospital = The<RecoveryManager>();
};

// The login tells of the card before the server's time is known.
TEST_F(Treatment, ItsEndIsToldASecondLateUntilTheCardIsWell) {
  const std::int64_t end = host::WallClock() + 50 * 1000;
  server.AccountOf("anna").Card("c1")->set_treatendtime(end);
  LogIn();
  EXPECT_EQ(hospital.GetCount(), 1);
  Received();
  // One scripted refusal: the first request fails, and the next one gets the server's own answer.
  server.Answer("ScTreatComplet", "status: CODE_ILLEGAL_DATA");
  Until(WasSent("CsTreatComplet"));
  // The first request goes out about 1000 ms after the end, give or take 100.
  EXPECT_NEAR(double(host::WallClock() - end), 1000, 100);
  Wait(minute);
  // The refused request and the repeated one that succeeds.
  EXPECT_EQ(server.Received("CsTreatComplet"), 2);
  EXPECT_EQ(hospital.GetCount(), 0);
  EXPECT_EQ(The<PlayerCardsData>().GetCardDataById("c1")->state, SO_USE);

  Received();
  Wound("c2", 5);
  server.Silent();
  Wait(10 * minute);
  server.Awake();
  Wait(0.1);
  EXPECT_LT(server.Received("CsTreatComplet"), 5);  // a silent server isn't told again and again
}

TEST_F(Treatment, LeavesTimeForHeartbeatsWhileItsEndIsRefused) {
  LogIn();
  // Far more refusals than the three minutes below can use up, so no request succeeds by itself.
  for (int i = 0; i < 100; ++i) server.Answer("ScTreatComplet", "status: CODE_ILLEGAL_DATA");
  // The first pair fixes the type, which lets the others be bare braces. The ends lie four seconds
  // apart.
  for (const auto& [card, seconds] : {std::pair("c1", 5), {"c2", 9}, {"c3", 13}, {"c4", 17}})
    Wound(card, seconds);
  Wait(minute);
  Received();
  Wait(2 * minute);
  EXPECT_GT(server.Received("CSHeartBeat"), 5);
  // Twelve requests for each of four cards in two minutes, on average one in ten seconds for a
  // card.
  EXPECT_LE(server.Received("CsTreatComplet"), 4 * 12);
}

TEST_F(Treatment, ACardThatIsWoundedAgainStaysLonger) {
  LogIn();
  Wound("c1", 5);
  // The new end replaces the old one, so the card counts once and nothing is sent when the first
  // five seconds are over.
  Wound("c1", 20);
  EXPECT_EQ(hospital.GetCount(), 1);
  Wait(20);
  EXPECT_FALSE(WasSent("CsTreatComplet"));
  hospital.Update();  // the second of grace is not for a player who looks
  EXPECT_EQ(hospital.GetCount(), 0);
  Wait(5);
  // The card has already left the count, yet its request still goes out when the extra second is
  // over.
  EXPECT_EQ(server.Received("CsTreatComplet"), 1);
}

TEST_F(Treatment, AllOfThemEndForDiamonds) {
  // A heartbeat without a time. It is used once, so a later heartbeat can set the clock during the
  // wait below.
  server.Answer("SCHeartBeat", "");
  LogIn();
  hospital.FinishAll([] { FAIL() << "before the server's time was known"; });
  Wait(11);
  // The early call was dropped, not kept until the time became known.
  EXPECT_FALSE(IsShown("MessageBox_Win"));
  Wound("c1", 10 * minute);     // 10 diamonds: 5 minutes are free, each other costs 2
  Wound("c2", 5 * minute + 1);  // and a part of one
  // Four minutes lie within the free five and add nothing. Together that is (10 - 5) * 2 + 2/60,
  // rounded up to 11.
  Wound("c3", 4 * minute);
  Received();
  int told = 0, left = 0;
  // Declared after the counters, so it is destroyed before them while its callback still refers to
  // them.
  Scope scope;
  scope.On(GLOBAL_EVENT_SEVERMSG::RECOVERY_SOLDIER_REFRESH, [&] { ++left; });
  const auto finishAll = [&](const char* price) {
    hospital.FinishAll([&] { ++told; });
    EXPECT_EQ(Text("m_content_before") + " " + Text("m_content_Last"), price);
    Tap("m_Sure_Btn");
    Wait(0.1);
  };
  // The first attempt is refused, so its callback stays silent and nobody leaves; the same price
  // is asked again.
  server.Answer("ScTreatAllComplet", "status: CODE_DIAMOND_NOT_ENOUGH");
  finishAll("Spend 11. Go on?");
  EXPECT_EQ(told, 0);
  finishAll("Spend 11. Go on?");
  EXPECT_EQ(told, 1);
  EXPECT_EQ(left, 3);
  EXPECT_EQ(hospital.GetCount(), 0);
  EXPECT_EQ(The<PlayerData>().GetCurrency(DIAMOND), 989);

  // An empty hospital still asks, at a price of 0, but sends nothing: the record below holds just
  // the two earlier requests.
  finishAll("Spend 0. Go on?");
  EXPECT_TRUE(HasText("Nobody is wounded"));
  EXPECT_EQ(Received(), "CsTreatAllComplet {}\nCsTreatAllComplet {}\n");
  // Longer than the longest treatment, so a forgotten timer would have shown itself by now.
  Wait(11 * minute);
  EXPECT_FALSE(WasSent("CsTreatComplet"));
}

// Whoever stays longest comes first.
TEST_F(Treatment, TheHospitalShowsWhoIsWounded) {
  LogIn();
  Wound("c1", 20);
  Wound("c2", 10 * minute);
  Wound("c3", 8 * minute);
  Wound("c4", 6 * minute);
  Tap("m_Fight_Btn");
  Tap("m_ContinueBtn");
  Wait(0.1);
  // 20 seconds are free, 10 minutes cost 10, 8 cost 6 and 6 cost 2, which makes 18.
  EXPECT_EQ(Text("m_lbl_sCount") + " for " + Text("m_lbl_Payment"), "4 for 18");

  const auto heal = [&] {
    // The first cell is c2, whose ten minutes are the longest.
    Tap("m_Grid[1]/m_btn_finish");
    EXPECT_EQ(Text("m_content_before") + " " + Text("m_content_Last"), "Spend 10. Go on?");
    Tap("m_Sure_Btn");
    Tap("m_Grid[1]/m_btn_finish");  // asks nothing before the answer
    Wait(0.1);
  };
  server.Answer("ScTreatComplet", "status: CODE_DIAMOND_NOT_ENOUGH");
  heal();
  EXPECT_EQ(Text("m_lbl_sCount"), "4");
  heal();
  EXPECT_TRUE(HasText("Treatment finished"));
  // c3 has moved up to the first cell. Five characters leave out the seconds, which depend on the
  // waits.
  EXPECT_EQ(Text("m_lbl_sCount") + " " + Text("m_Grid[1]/_timeLeft").substr(0, 5), "3 00:07");

  Received();
  // With c2 gone the order is c3, c4, c1, so the third cell is the card with 20 seconds.
  Until(HasValue("m_Grid[3]/_timeLeft", "00:00:00"));
  Wait(1);
  EXPECT_EQ(Text("m_Grid[3]/progressBar"), "1");
  Wait(5);
  EXPECT_EQ(server.Received("CsTreatComplet"), 1);
  EXPECT_EQ(Text("m_lbl_sCount"), "2");

  // Nothing waits between paying, leaving and coming back, and both texts must still appear.
  Tap("m_RecoveryAll_Btn");
  Tap("m_Sure_Btn");
  Tap("UI_Recovery/m_btn_return");
  Tap("m_ContinueBtn");
  Wait(0.1);
  EXPECT_TRUE(HasText("Nobody is wounded") && HasText("Treatment finished"));
  EXPECT_EQ(hospital.GetCount(), 0);
}

TEST_F(Treatment, TheHospitalNeedNotTellWhatACardIs) {
  LogIn();
  Wound("c2", 10 * minute);
  // The answer has no cardID, so the name and the level below must come from what the client
  // already knows of c2.
  server.Answer("ScOpenHospital", "status: SUCCESS pbBagSoldierList {itemID: 'c2' star: 1 treatEndTime: " +
                                      std::to_string(host::WallClock() + 600000) + "}");
  Show("UI_Recovery");
  Wait(0.1);
  EXPECT_EQ(Text("m_Grid[1]/_sName") + " " + Text("m_Grid[1]/_level"), "Riflemen Lv.1");
}

TEST_F(Treatment, TheGuideTeachesItWithoutACost) {
  server.AccountOf("newcomer").guideStep = 100206;
  LogIn("newcomer");
  Received();
  // The targets follow the guide's steps; the guide's window has to be up before a tap counts.
  for (const char* target : {"m_Fight_Btn", "m_ContinueBtn", "m_Grid[1]/m_btn_finish"}) {
    Until(IsShown("UI_NewbieGuide"));
    Wait(0.5);
    Tap(target);
    Wait(0.5);
  }
  EXPECT_EQ(Text("m_content_before") + " " + Text("m_content_Last"), "Spend 0. Go on?");
  Tap("m_Sure_Btn");
  Until(HasText("Nobody is wounded"));
  EXPECT_FALSE(WasSent("CsTreatComplet"));
}

TEST_F(Treatment, ItIsNotPaidWithTooFewDiamonds) {
  // One short: ten minutes cost (10 - 5) * 2 = 10.
  server.AccountOf("anna").currencies[DIAMOND] = 9;
  LogIn();
  Wound("c1", 10 * minute);
  hospital.FinishAll([] { FAIL(); });
  EXPECT_EQ(Text("m_content_Text"), "Not enough diamonds");
  Received();
  Tap("m_Sure_Btn");
  Wait(0.1);
  // Agreeing asks for the shop's data and sends no treatment request.
  EXPECT_EQ(Received(), "CSShopData {}\n");
  EXPECT_EQ(The<PlayerData>().GetCurrency(DIAMOND), 9);
  EXPECT_EQ(hospital.GetCount(), 1);
}

TEST_F(Treatment, WhoeverIsWellOrGoneHasLeft) {
  LogIn();
  // Three kinds of news that end a stay: the card is updated as well, is deleted, or comes back in
  // a refreshed bag.
  const std::pair<const char*, const char*> news[] = {
      {"SCBagUpdateSoldier", "soldierData {itemID: 'c1' cardID: 101001 star: 1 state: SO_USE}"},
      {"SCBagDeleteSoldier", "soldierID: 'c1'"},
      {"SCRefreshBagByDrop", "bagInfo {soldier {itemID: 'c1' cardID: 101001 star: 1 state: SO_NONE}}"}};
  int left = 0;
  Scope scope;
  scope.On(GLOBAL_EVENT_SEVERMSG::RECOVERY_SOLDIER_REFRESH, [&] { ++left; });
  for (const auto& [message, fields] : news) {
    // After the deletion this update also brings the card back to the client.
    Wound("c1", 10 * minute);
    EXPECT_EQ(hospital.GetTotalCost(), 10);
    Hear(message, fields);
    EXPECT_EQ(hospital.GetCount(), 0) << message;
  }
  EXPECT_EQ(left, 3);
  Wait(11 * minute);
  EXPECT_FALSE(WasSent("CsTreatComplet"));
}

TEST_F(Treatment, TheNextPlayerHasNothingToDoWithIt) {
  LogIn();
  Wound("c1", 10);
  ResetToLoginScene();
  LogIn("bert");
  // Twice the length of the treatment, so the first player's timer would have fired.
  Wait(20);
  EXPECT_FALSE(WasSent("CsTreatComplet"));
}

}  // namespace

}  // namespace game
