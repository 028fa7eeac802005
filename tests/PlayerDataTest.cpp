/*
 * Checks what PlayerData makes of the server's messages and how it shows amounts and names. Each
 * test is logged in first, pushes messages, lets a moment pass for the game to take them in, and
 * then reads the player, the screen or the events told.
 */
#include "Data/PlayerData/PlayerData.h"
#include "Framework/Scope.h"
#include "message.pb.h"
#include "tests/Play.h"

namespace game {

namespace {

using namespace protomessage;

class Player : public Play {
 protected:
  void SetUp() override {
    Play::SetUp();
    LogIn("anna");
  }

  // Bound before SetUp starts the game, so it must stay the same object through the start and
  // login.
  const PlayerData& player = The<PlayerData>();
};

TEST_F(Player, AmountsAreShortened) {
  // Cut, not rounded: 12345 is 12.345 thousand and keeps five characters, 12.34. 1234.5 million
  // would keep "1234." and loses the point as well. No unit goes beyond M.
  const std::pair<std::int64_t, const char*> amounts[] = {
      {999, "999"},          {1000, "1K"},           {12345, "12.34K"}, {100050, "100.0K"},
      {999999, "999.9K"},    {1000000, "1M"},        {2500000, "2.5M"}, {123456789, "123.4M"},
      {1234500000, "1234M"}, {98765000000, "98765M"}};
  for (const auto& [amount, text] : amounts) EXPECT_EQ(FormatResourceNumString(amount), text);

  using enum E_GameResourceTypeId;
  server.Push("SCCurrencyChange", "currency {type: DIAMOND value: 12345678}");
  server.Push("SCCurrencyChange", "currency {type: GOLD value: 12345}");
  server.Push("SCDrawCardInfo", "cardTicket: 1000");
  Wait(0.1);
  EXPECT_EQ(player.GetGameResourceWithFormatString(Diamond), "12345678");
  EXPECT_EQ(player.GetGameResourceWithFormatString(Gold), "12.34K");
  EXPECT_EQ(player.GetGameResourceWithFormatString(Ticket), "1K");
  EXPECT_TRUE(player.HasEnoughResource(Gold, 12345));
  EXPECT_FALSE(player.HasEnoughResource(Gold, 12346));
  EXPECT_EQ(player.GetGameResourceWithFormatString(Badge), "0");
  // Takes the error that Badge has caused, or the test would fail at its end.
  EXPECT_EQ(Errors(), "PlayerData:GetGameResourceWithFormatString miss Type:9\n");
}

TEST_F(Player, TheShortNameLosesItsLastFiveBytes) {
  const std::pair<const char*, const char*> names[] = {
      {"", ""}, {"Reeds", "Reeds"}, {"Reeds of s1", "Reeds "}, {"林将军abcd", "林将"}};
  for (const auto& [name, shown] : names) {
    SCRefreshPlayer refresh;
    refresh.mutable_playerdata()->set_name(name);
    server.Push(refresh);
    Wait(0.1);
    EXPECT_EQ(player.GetName(), shown);
    EXPECT_EQ(player.GetName(true), name);
  }
}

TEST_F(Player, OnlyGainsOfGoldDiamondsAndTicketsAreTold) {
  for (const char* change : {"GOLD value: 900", "GOLD value: 950", "FOOD value: 7", "PLAYER_EXP value: 8"})
    server.Push("SCCurrencyChange", "currency {type: " + std::string(change) + "}");
  server.Push("SCDrawCardInfo", "cardTicket: 5");
  // The notice tells the difference, 950 - 900.
  Until(HasText("Received Gold x50"), 1);
  Until(HasText("Received Ticket x2"), 1.1);
  Wait(2);
  EXPECT_FALSE(HasText("Received"));
  EXPECT_EQ(player.GetCurrency(FOOD), 7);
  EXPECT_EQ(player.GetCurrency(PLAYER_EXP), 0);
}

TEST_F(Player, ALevelUpIsToldWhileTheOldLevelStands) {
  std::string told;
  Scope scope;
  scope.On(GLOBAL_EVENT_SEVERMSG::PLAYER_LEVEL_UP,
           [&] { told += "up from " + std::to_string(player.GetLevel()) + " "; });
  scope.On(GLOBAL_EVENT_SEVERMSG::PLATERATTRIBUTE_EXP_UPDATE,
           [&] { told += "now " + std::to_string(player.GetLevel()) + " "; });
  // The empty message raises no event, and level 5 only an update; from 5 to 6 the level-up
  // handler still reads 5.
  for (const char* exp : {"", "exp: 3 level: 5 maxExp: 100", "exp: 0 level: 6 maxExp: 200"})
    server.Push("SCUpdateExp", "playerExp {" + std::string(exp) + "}");
  Wait(0.1);
  EXPECT_EQ(told, "now 5 up from 5 now 6 ");
  EXPECT_EQ(player.GetMaxExp(), 200);
}

}  // namespace

}  // namespace game
