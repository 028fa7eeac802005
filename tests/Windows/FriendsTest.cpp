/*
 * Follows friends through the windows that find, choose, address and remove them, and shows the
 * armies of one. Two accounts on the test server take part: the player's own and delta, whose side
 * is read directly to see what a request has done there. Tell and Hear deliver messages as if the
 * server had sent them by itself.
 */
#include "play/Widgets.h"
#include "server/Account.h"
#include "tests/Play.h"

namespace {

struct Friends : Play {
  void SetUp() override {
    Play::SetUp();
    server.AccountOf("delta").name = "Delta";
  }
  void Tell(std::string_view status) {
    Hear("SCApplyList", "partnerList {playerId: '" + server.AccountOf("delta").id +
                            "' name: 'Delta' onlineStaus: " + std::string(status) + "}");
  }
};

}  // namespace

TEST_F(Friends, AreFoundAmongThePlayers) {
  LogIn();
  Show("UI_FriendRecommend");
  Wait(0.1);
  EXPECT_EQ(Text("m_Label_Friend_munber"), "0/50");
  EXPECT_EQ(Text("m_Grid[1]/m_Label_Player_name"), "Delta");
  Tap("m_Grid[1]/m_add_Friend_Btn");
  // There is no wait before this check: the entry must go as soon as it is tapped, not when the
  // server answers.
  EXPECT_NE(Text("m_Grid[1]/m_Label_Player_name"), "Delta");
  Wait(0.1);
  EXPECT_EQ(server.AccountOf("delta").applicants.size(), 1u);
  Tap("m_Substitution_Btn");
  Wait(0.1);
  // An application is not yet a friendship, so a new search may offer Delta again.
  EXPECT_EQ(Text("m_Grid[1]/m_Label_Player_name"), "Delta");
}

TEST_F(Friends, AreSpokenToAloneAndRemoved) {
  server::Account& delta = server.AccountOf("delta");
  server::Account& anna = server.AccountOf("anna");
  // Friendship is stored on both sides, and the removal at the end must clear both.
  anna.friends = {delta.id};
  delta.friends = {anna.id};
  LogIn();
  Show("Choose_friend_Win");
  EXPECT_EQ(Text("m_Grid[1]/m_Label_name"), "Delta");
  EXPECT_FALSE(IsVisible("m_Grid[1]/m_Sprite_choose_Btn"));
  Wait(0.1);
  Hide("Choose_friend_Win");
  // The entry can be chosen only after this status has arrived.
  Tell("-1");
  Show("Choose_friend_Win");
  Tap("m_Grid[1]/m_Sprite_choose_Btn");
  EXPECT_FALSE(IsShown("Choose_friend_Win"));

  Tap("m_chat_btn");
  Wait(5);
  Type("m_InputName", "Hello");
  Tap("m_Sprite_Send_Btn");
  Wait(0.1);
  EXPECT_EQ(server.Received("CSSendPersonalChat"), 1);
  EXPECT_EQ(Text("m_Grid[1]/m_Chat_Content_Label"), "Hello");

  Show("UI_Delete_Friend");
  Tap("m_Confirm_Btn");
  Wait(0.1);
  EXPECT_TRUE(anna.friends.empty() && delta.friends.empty());
}

TEST_F(Friends, ShowTheirArmies) {
  LogIn();
  Show("UI_FriendTeamInfo");
  EXPECT_FALSE(IsVisible("m_OfficerIcon"));
  // A real card of the account supplies an id that the game's tables know.
  const std::string kind = std::to_string(server.AccountOf("delta").cards.front().cardid());
  Hear("SCLoadArmyDetails", "armyDetails {armyIndex: 1 soldierList {cardID: " + kind + " level: 7 star: 1}}");
  EXPECT_EQ(Text("m_Soldiers[1]/_level"), "");
  // armyIndex counts from 0, so index 1 belongs to the second team, and the first stays empty.
  Tap("m_Teams[2]");
  EXPECT_NE(Text("m_Soldiers[1]/_level"), "");
  EXPECT_EQ(Text("m_Soldiers[2]/_level"), "");
}
