/*
 * Tests what the campaign data tell about stages and how a choice turns into a battle. Messages
 * from the server are fed in or awaited, then the data manager or the entry is asked. Both are the
 * game's shared objects, so what a test chooses there shows in the battle that starts.
 */
#include "Data/PlayerData/stageDataManger.h"
#include "GameSystem/LogicStageInfo.h"
#include "server/Account.h"
#include "tests/BattlePlay.h"

namespace game {

namespace {

class Campaign : public BattlePlay {
 protected:
  static std::string Place(const std::optional<ChapterStage>& stage) {
    return stage ? stage->chapter + " " + stage->stage : "none";
  }
  void Choose(const std::string& stage) {
    campaign.SelectChapter("14001");
    campaign.SelectStage(stage);
  }

  stageDataManger& campaign = The<stageDataManger>();
  LogicStageInfo& entry = The<LogicStageInfo>();
};

TEST_F(Campaign, KnowsWhatLiesAroundAStage) {
  Hear("SCInitStageInfo", "currentNormalStageID: 13005");
  // A chapter with no successor has -1 as its next one. 14101 is of another type and stands apart
  // from the two that are linked.
  The<MapConfigData>().Init(
      "ID|Type|Group|nextChapter\r\n#\r\n14001|1|13001,13002,13003|14002\r\n"
      "14002|1|13004,13005,13016|-1\r\n14101|2|13101,13102|-1\r\n");
  // Neighbours are sought across chapters: before 13004 comes 13003 of chapter 14001. Nothing
  // comes after 13005, though 13016 stands next in its group, because the player has got no
  // further. In the names a chapter or stage that has no place counts as 0.
  const struct {
    const char *chapter, *stage;
    std::string previous, next, name;
  } cases[] = {
      {"14001", "13001", "none", "14001 13002", "1-1\nStage 13001"},
      {"14001", "13002", "14001 13001", "14001 13003", "1-2\nStage 13002"},
      {"14001", "13003", "14001 13002", "14002 13004", "1-3\nStage 13003"},
      {"14002", "13004", "14001 13003", "14002 13005", "2-1\nStage 13004"},
      {"14002", "13005", "14002 13004", "none", "2-2\nStage 13005"},  // the furthest open one
      {"14002", "13016", "14002 13005", "none", "2-3\nStage 13016"},
      {"14101", "13102", "14101 13101", "none", "0-2\nStage 13102"},  // of a chapter that isn't released
      {"14002", "13001", "none", "none", "0-0\nStage 13001"},         // of another chapter
  };
  for (const auto& [chapter, stage, previous, next, name] : cases) {
    SCOPED_TRACE(stage);
    EXPECT_EQ(Place(campaign.GetPreStage(chapter, stage)), previous);
    EXPECT_EQ(Place(campaign.GetNextStage(chapter, stage)), next);
    EXPECT_EQ(campaign.GetChapterStageName(chapter, stage), name);
  }
}

TEST_F(Campaign, CountsStarsUpToThree) {
  Hear("SCInitStageInfo",
       "normalChapterInfos {id: 14001 stageInfos {id: 13001 star: 3} stageInfos {id: 13002 star: 2} "
       "stageInfos {id: 13003 star: 4}} eliteChapterInfos {id: 14101 stageInfos {id: 13101 star: 1}}");
  // 3 + 2: the stage that claims 4 stars adds nothing.
  EXPECT_EQ(campaign.getTotalStarsNumByChapterID("14001"), 5);
  EXPECT_EQ(campaign.getTotalStarsNumByChapterID("14002"), 0);
  EXPECT_EQ(campaign.getStageSatr("13101", "14101"), 1);
  // The stage has a star, but not in this chapter, and that is told apart from having zero.
  EXPECT_EQ(campaign.getStageSatr("13101", "14001"), std::nullopt);
  EXPECT_TRUE(campaign.getStageComplete("13101"));
}

TEST_F(Campaign, TheFirstAnswerMeansThePresentChoice) {
  server.AccountOf("anna").normalStage = 13002;
  Received();
  for (const char* stage : {"13001", "13002"}) {
    Choose(stage);
    // The second request goes out without waiting for the first answer, and the army is chosen
    // only after the sending. The first answer thus finds 13002 and army 2 chosen, and the battle
    // takes these.
    entry.SendEnterStageInfo();
    entry.SetSelectTeamIndex(2);
  }
  AwaitStart();
  EXPECT_EQ(Battle().entry.stage + " " + std::to_string(Battle().entry.army), "13002 2");
  EXPECT_EQ(campaign.CurrentSelectLevel + " " + std::to_string(entry.GetSelectTeamIndex()), "13002 2");
  const std::string asked = Received();
  EXPECT_LT(asked.find("stageID: 13001"), asked.find("stageID: 13002"));
}

}  // namespace

}  // namespace game
