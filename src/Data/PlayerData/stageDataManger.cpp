/*
 * Holds the player's campaign progress as two lists of chapters, normal and elite, each with its
 * recorded stages. Both parseData overloads rebuild these lists from a server message through
 * Parse; the lookups then search them by id, with MapConfigData telling which list a chapter
 * belongs to. The selected chapter and stage are kept apart from the progress and survive a parse.
 * Places, neighbours and names of stages come from the config tables, and count from 1 with 0 for
 * not found.
 */
#include "Data/PlayerData/stageDataManger.h"

#include <algorithm>
#include <fmt/format.h>

#include "Data/ConfigData/StageTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Framework/Find.h"
#include "Framework/LuaLogUtil.h"
#include "Global/Whole.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

// A higher star count in a record adds nothing to a chapter's total.
constexpr int mostStars = 3;

// The server's 0 and negative numbers become the empty id, which stands for none.
std::string IdOf(int id) { return id > 0 ? std::to_string(id) : ""; }

ChapterRecord ReadChapter(const ChapterProgressInfo& info) {
  ChapterRecord chapter{.id = IdOf(info.id()),
                        .boxes = {info.box1status(), info.box2status(), info.box3status()}};
  for (const StageProgressInfo& stage : info.stageinfos()) {
    chapter.stages.push_back({.id = IdOf(stage.id()),
                              .star = stage.star(),
                              .fightingForce = ToWhole<std::int64_t>(stage.fightingforce()),
                              .minCost = InRange(stage.mincost()),
                              .minTime = stage.mintime(),
                              .treatTime = stage.treattime()});
  }
  return chapter;
}

// Searches chapter by chapter and returns a pointer into the list, which holds only until the next
// Parse rebuilds it.
const StageRecord* FindStage(const std::vector<ChapterRecord>& chapters, const std::string& id) {
  for (const ChapterRecord& chapter : chapters) {
    if (const StageRecord* stage = FindIn(chapter.stages, id, &StageRecord::id)) return stage;
  }
  return nullptr;
}

// A template so that const and non-const lists both work: the getters receive a const chapter,
// SetRecord and setBoxOpen one they can change. A chapter that isn't elite is sought among the
// normal ones.
template <class Chapters>
auto FindChapter(Chapters& normal, Chapters& elite, const std::string& id) {
  const bool isElite = The<MapConfigData>().GetChapterTypeByChapterID(id) == ChapterType::eliteChapter;
  return FindIn(isElite ? elite : normal, id, &ChapterRecord::id);
}

// The place counts from 1, so that 0 is free to mean absent: in a list of 101, 102, 103 the entry
// 102 has place 2.
int PlaceOf(const auto& list, const auto& entry) {
  const auto found = std::ranges::find(list, entry);
  return found != std::ranges::end(list) ? int(found - std::ranges::begin(list)) + 1 : 0;
}

Row StageRow(const std::string& stage) {
  const Row row = The<LevelInfo>().Find(stage);
  if (!row) LogError("GetCurrentStageInfo:" + stage);
  return row;
}

}  // namespace

// Both messages carry the same progress fields, so one template reads them. The lists are
// replaced, not merged, which ends the life of record pointers handed out earlier.
template <class Message>
void stageDataManger::Parse(const Message& message) {
  normalChapterInfos_.clear();
  for (const auto& chapter : message.normalchapterinfos())
    normalChapterInfos_.push_back(ReadChapter(chapter));
  eliteChapterInfos_.clear();
  for (const auto& chapter : message.elitechapterinfos()) eliteChapterInfos_.push_back(ReadChapter(chapter));
  currentNormalChapterID = IdOf(message.currentnormalchapterid());
  currentNormalStageID = IdOf(message.currentnormalstageid());
  currentEliteStageID = IdOf(message.currentelitestageid());
}

void stageDataManger::parseData(const SCInitStageInfo& message) {
  Parse(message);
  // Only the first message brings this list; a stage clear leaves it as it was.
  onHookStageIdList.clear();
  for (const int stage : message.onhookstageidlist()) onHookStageIdList.push_back(IdOf(stage));
}

void stageDataManger::parseData(const SCStageClear& message) { Parse(message); }

const StageRecord* stageDataManger::getStageInfo(const std::string& stage) const {
  const StageRecord* normal = FindStage(normalChapterInfos_, stage);
  // Normal chapters come first, so a stage id present in both lists gives the normal record.
  return normal ? normal : FindStage(eliteChapterInfos_, stage);
}

// Needs both choices: the chapter is found first and the stage only within it. Null, with a log
// line, when either has no record, as for a stage not yet won.
const StageRecord* stageDataManger::getCurrentSelectStageInfo() const {
  const ChapterRecord* chapter = getChapterInfoByChapterID(chapterPlayerSelectID);
  if (!chapter) {
    Log("stageDataManger Miss StageList chapterID" + chapterPlayerSelectID);
    return nullptr;
  }
  if (const StageRecord* stage = FindIn(chapter->stages, CurrentSelectLevel, &StageRecord::id)) return stage;
  Log("stageDataManger Miss StageInfo chapterID" + chapterPlayerSelectID + " stageID" + CurrentSelectLevel);
  return nullptr;
}

void stageDataManger::SetRecord(const StageRecord& battle) {
  // This check makes both lookups below succeed, since they use the same two ids; without it they
  // could yield null and be dereferenced.
  if (!getCurrentSelectStageInfo()) return;
  ChapterRecord* chapter = FindChapter(normalChapterInfos_, eliteChapterInfos_, chapterPlayerSelectID);
  StageRecord& record = *FindIn(chapter->stages, CurrentSelectLevel, &StageRecord::id);
  const int star = record.star;
  // The whole record is replaced, its id included, so the battle must carry the id of the selected
  // stage for later lookups to find it. The stars are saved before and put back after.
  record = battle;
  record.star = star;
}

const ChapterRecord* stageDataManger::getChapterInfoByChapterID(const std::string& id) const {
  return FindChapter(normalChapterInfos_, eliteChapterInfos_, id);
}

int stageDataManger::getTotalStarsNumByChapterID(const std::string& id) const {
  const ChapterRecord* chapter = getChapterInfoByChapterID(id);
  if (!chapter) return 0;
  int stars = 0;
  // Stars of 3, 1 and 7 add up to 4, as the 7 counts as 0.
  for (const StageRecord& stage : chapter->stages) stars += stage.star <= mostStars ? stage.star : 0;
  return stars;
}

void stageDataManger::setBoxOpen(const std::string& id, int box) {
  ChapterRecord* chapter = FindChapter(normalChapterInfos_, eliteChapterInfos_, id);
  // Boxes count from 1 and the array from 0, so box 3 sets the entry at 2. Other numbers, and a
  // chapter without a record, change nothing.
  if (chapter && box >= 1 && box <= 3) chapter->boxes[box - 1] = true;
}

void stageDataManger::SelectStage(const std::string& stage) {
  if (The<LevelInfo>().Find(stage)) CurrentSelectLevel = stage;
}

int stageDataManger::GetChapterProgress(const std::string& chapter) {
  return PlaceOf(The<MapConfigData>().GetReleasedChapterList(), The<MapConfigData>().Find(chapter));
}

std::pair<int, int> stageDataManger::GetChapterStageProgress(const std::string& chapter,
                                                             const std::string& stage) {
  const int place = PlaceOf(The<MapConfigData>().GetChapterStageList(chapter), stage);
  // A stage that isn't in the chapter gives 0 for both. A chapter that isn't released can still
  // give a stage place, as in 0 and 3.
  return place > 0 ? std::pair(GetChapterProgress(chapter), place) : std::pair(0, 0);
}

std::string stageDataManger::GetChapterStageName(const std::string& chapter, const std::string& stage) {
  const Row row = The<LevelInfo>().Find(stage);
  if (!row) {
    LogError("stageDataManger.GetChapterStageName:" + stage);
    return "";
  }
  // Only a missing row stops the name; a stage outside the chapter still gets one, beginning with
  // "0-0".
  const auto [chapterPlace, stagePlace] = GetChapterStageProgress(chapter, stage);
  return fmt::format("{}-{}\n{}", chapterPlace, stagePlace, GetText(row.Text("Name")));
}

std::optional<ChapterStage> stageDataManger::GetPreStage(const std::string& chapter,
                                                         const std::string& stage) const {
  const MapConfigData& map = The<MapConfigData>();
  const std::vector<std::string> stages = map.GetChapterStageList(chapter);
  const int place = PlaceOf(stages, stage);
  // Two less, because places count from 1: for place 3 the previous stage is at index 1.
  if (place > 1) return ChapterStage{chapter, stages[std::size_t(place) - 2]};
  // Only the first stage of a chapter looks back to the chapter before; place 0, a stage that
  // isn't listed, finds nothing.
  const auto previous = place == 1 ? map.GetPreChapterID(chapter) : std::nullopt;
  const auto before = previous ? map.GetChapterStageList(*previous) : std::vector<std::string>();
  // Also covers a missing previous chapter, so the dereference below is reached only with a value.
  if (before.empty()) return {};
  return ChapterStage{*previous, before.back()};
}

// The furthest open stage has none.
std::optional<ChapterStage> stageDataManger::GetNextStage(const std::string& chapter,
                                                          const std::string& stage) const {
  const MapConfigData& map = The<MapConfigData>();
  // An empty row for the furthest open normal stage makes the search end below as if no next stage
  // were set.
  const Row row = stage == currentNormalStageID ? Row() : The<LevelInfo>().Find(stage);
  const auto next = row ? row.Id("nextStage") : std::nullopt;
  if (!next || !map.Find(chapter)) return {};
  if (PlaceOf(map.GetChapterStageList(chapter), *next) > 0) return ChapterStage{chapter, *next};
  const auto nextChapter = map.GetNextChapterID(chapter);
  if (!nextChapter) return {};
  // A next stage outside this chapter is reported under the chapter that follows.
  return ChapterStage{*nextChapter, *next};
}

std::pair<int, int> stageDataManger::GetCurrentChapterStageProgress() const {
  return GetChapterStageProgress(currentNormalChapterID, currentNormalStageID);
}

int stageDataManger::getChapterNum(const std::string& chapter) {
  // Same count as GetChapterProgress but over the ascending list of chapters, so the two numbers
  // can differ.
  return PlaceOf(The<MapConfigData>().GetAscendChapterList(), The<MapConfigData>().Find(chapter));
}

std::optional<int> stageDataManger::getStageSatr(const std::string& stage, const std::string& chapter) const {
  const StageRecord* record =
      FindStage(isChapterNormal(chapter) ? normalChapterInfos_ : eliteChapterInfos_, stage);
  // No value means no record, which differs from a record with 0 stars.
  return record ? std::optional(record->star) : std::nullopt;
}

bool stageDataManger::isChapterNormal(const std::string& chapter) {
  return The<MapConfigData>().GetChapterTypeByChapterID(chapter) == ChapterType::normaliChapter;
}

Row stageDataManger::GetCurrentChapterConfigInfo() const {
  return The<MapConfigData>().Get(currentNormalChapterID);
}
Row stageDataManger::GetCurrentSelectChapterConfigInfo() const {
  return The<MapConfigData>().Get(chapterPlayerSelectID);
}
Row stageDataManger::GetCurrentStageConfigInfo() const { return StageRow(currentNormalStageID); }
Row stageDataManger::GetCurrentSelectStageConfigInfo() const { return StageRow(CurrentSelectLevel); }

}  // namespace game
