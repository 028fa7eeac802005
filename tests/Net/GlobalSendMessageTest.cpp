/*
 * Calls the builders of GlobalSendMessage one by one and compares what the server received with
 * the expected text. Each row of the table pairs a call with the message name and fields it has to
 * produce. The loop sends, waits for the arrival and reads the server's list, which empties it for
 * the next row.
 */
#include <functional>

#include "Net/GlobalSendMessage.h"
#include "enum.pb.h"
#include "tests/Play.h"

namespace game {

namespace {

using Requests = Play;

TEST_F(Requests, SayWhatTheirBuildersWereTold) {
  namespace Ask = GlobalSendMessage;
  // Some fields differ from the arguments: the army 3 is sent as firstArmyID 2, and a card given
  // without a count is sent with count 1.
  const struct {
    std::function<void()> ask;
    std::string sent;
  } cases[] = {
      {[] {
         Ask::SendReadMailList({"m1", "m2"});
       },
       R"(CSReadMailList {mailId: "m1" mailId: "m2"})"},
      {[] {
         Ask::SendTcpSoldierUpGradeSend("c1", {{"c2", 3}});
       },
       R"(CSSoldierUpGrade {soldierId: "c1" cardId { soldierId: "c2" count: 3 }})"},
      {[] { Ask::CSSoldierEquipUpGrade("e1", {{"e2"}}); },
       R"(CSSoldierEquipUpGrade {equipId: "e1" equipCardId { soldierId: "e2" count: 1 }})"},
      {[] { Ask::CSOpenHospital(); }, "CsOpenHospital {isQuickAdd: false}"},
      {[] { Ask::SendCSOnHook(14001, 13001, 3, 8); },
       "CSOnHook {chapterID: 14001 stageID: 13001 firstArmyID: 2 hourNum: 8}"},
      {[] { Ask::SendCSShopBuy(23101, 1); }, "CSShopBuy {shopDataList { itemID: 23101 count: 1 }}"},
      {[] { Ask::SendCSDrawCard(23201); }, "CSDrawCard {multiple: 23201}"},
      {[] { Ask::SendCSDrawHero(10); }, "CSDrawHero {mutiple: 10}"},
      {[] { Ask::SendMailList({"p2"}, "Hello"); },
       R"(CSSendMailList {worldId: 1 toIdList: "p2" content: "Hello"})"},
      {[] {
         // The index of each soldier is its place in the list, from 0.
         Ask::SendCSUpdateArenaArmy("4001", {"c1", "c2"});
       },
       R"(CSUpdateArenaArmy {heroId: "4001" soldierIds { index: 0 soldierId: "c1" } )"
       R"(soldierIds { index: 1 soldierId: "c2" }})"},
      {[] { Ask::CSHeroSkillUpGrade(4001, protomessage::SKILL_INDEX_TWO); },
       "CSHeroSkillUpGrade {templateId: 4001 skillIndex: SKILL_INDEX_TWO}"},
  };
  LogIn();
  // Drops what the login itself sent, which would otherwise stand before the first row's text.
  Received();
  for (const auto& [ask, sent] : cases) {
    ask();
    Wait(0.1);
    EXPECT_EQ(Received(), sent + "\n");
  }
}

}  // namespace

}  // namespace game
