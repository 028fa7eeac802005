#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "Data/ConfigData/MapConfigData.h"
#include "Framework/LuaEventManager.h"

namespace protomessage {
class ChapterProgressInfo;
class SCInitStageInfo;
class SCStageClear;
}  // namespace protomessage

namespace game {

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<> STAGE_CLEARED{"STAGE_CLEARED"};  // and the progress is known
}

// The player's best on a stage.
struct StageRecord {
  std::string id;
  int star = 0;
  std::int64_t fightingForce = 0, minCost = 0;
  double minTime = 0, treatTime = 0;  // seconds
};

struct ChapterRecord {
  std::string id;
  std::vector<StageRecord> stages;  // those that he has won
  bool boxes[3] = {};               // which of its star boxes were taken
};

struct ChapterStage {
  std::string chapter, stage;
};

// How far the player is in the campaign, and what he has chosen there. Before the server's first message
// everything is locked.
class stageDataManger : public OfAccount {
 public:
  void parseData(const protomessage::SCInitStageInfo& message);
  void parseData(const protomessage::SCStageClear& message);

  // ---- Progress ----

  const StageRecord* getStageInfo(const std::string& stage) const;  // null without one
  const StageRecord* getCurrentSelectStageInfo() const;
  void SetRecord(const StageRecord& battle);  // of the chosen stage, whose stars stay
  const ChapterRecord* getChapterInfoByChapterID(const std::string& chapter) const;
  int getTotalStarsNumByChapterID(const std::string& chapter) const;
  void setBoxOpen(const std::string& chapter, int box);  // 1 to 3

  // The furthest stages that are open; empty for none.
  std::string currentNormalChapterID, currentNormalStageID, currentEliteStageID;
  std::vector<std::string> onHookStageIdList;  // those that an army farms

  // ---- Choice ----

  void SelectChapter(const std::string& chapter) { chapterPlayerSelectID = chapter; }
  void SelectStage(const std::string& stage);  // one without a row changes nothing
  std::string chapterPlayerSelectID, CurrentSelectLevel;

  // ---- Places ----

  // Counted from 1; 0 for what isn't released, or isn't there.
  static int GetChapterProgress(const std::string& chapter);
  static std::pair<int, int> GetChapterStageProgress(const std::string& chapter, const std::string& stage);
  static std::string GetChapterStageName(const std::string& chapter,
                                         const std::string& stage);  // "2-5\nName"
  std::optional<ChapterStage> GetPreStage(const std::string& chapter, const std::string& stage) const;
  std::optional<ChapterStage> GetNextStage(const std::string& chapter, const std::string& stage) const;
  std::pair<int, int> GetCurrentChapterStageProgress() const;
  static int getChapterNum(const std::string& chapter);  // among all, released or not

  // ---- Short questions ----

  bool getStageComplete(const std::string& stage) const { return getStageInfo(stage) != nullptr; }
  std::optional<int> getStageSatr(const std::string& stage, const std::string& chapter) const;
  static bool isChapterNormal(const std::string& chapter);

  // Rows of the tables. Empty, and logged, without one.
  Row GetCurrentChapterConfigInfo() const;
  Row GetCurrentSelectChapterConfigInfo() const;
  Row GetCurrentStageConfigInfo() const;
  Row GetCurrentSelectStageConfigInfo() const;

 private:
  template <class Message>
  void Parse(const Message& message);

  std::vector<ChapterRecord> normalChapterInfos_, eliteChapterInfos_;
};

}  // namespace game
