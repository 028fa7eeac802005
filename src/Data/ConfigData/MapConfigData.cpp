/*
 * Answers questions about campaign chapters: their order, neighbours, stages and star boxes.
 * OnRead keeps a sorted copy of the rows, which the chapter lists and the search by stage use,
 * while lookups by id go to the table. Chapters are linked forward through "nextChapter", so the
 * previous one has to be searched for.
 */
#include "Data/ConfigData/MapConfigData.h"

#include <algorithm>
#include <fmt/format.h>

namespace game {

// The chapter lists are views into this vector, so a new read leaves the ones handed out earlier
// dangling.
void MapConfigData::OnRead() { ascending_ = Ascending(); }

std::span<const Row> MapConfigData::GetReleasedChapterList() const {
  const auto last = std::ranges::find_if(ascending_, [](const Row& row) { return !row.Id("nextChapter"); });
  // The chapter without a successor is itself released, hence the + 1. If each one has a
  // successor, the whole list is.
  return {ascending_.begin(), last == ascending_.end() ? last : last + 1};
}

ChapterType MapConfigData::GetChapterTypeByChapterID(const RowId& chapter) const {
  const Row row = Get(chapter);
  return row ? row.Kind<ChapterType>("Type") : ChapterType::normaliChapter;
}

std::vector<std::string> MapConfigData::GetChapterStageList(const RowId& chapter) const {
  const Row row = Get(chapter);
  return row ? row.List("Group") : std::vector<std::string>();
}

std::optional<std::string> MapConfigData::GetNextChapterID(const RowId& chapter) const {
  const Row row = Get(chapter);
  return row ? row.Id("nextChapter") : std::nullopt;
}

std::optional<std::string> MapConfigData::GetPreChapterID(const RowId& chapter) const {
  for (const Row& row : *this) {
    if (row.Text("nextChapter") == chapter.text) return row.Key();
  }
  return {};
}

std::optional<std::string> MapConfigData::GetChapterIDByStageID(const std::string& stage,
                                                                ChapterType type) const {
  for (Row row : ascending_) {
    // A stage that is listed only in chapters of the other type counts as missing and ends in the
    // error below.
    if (row.Kind<ChapterType>("Type") != type) continue;
    if (std::ranges::count(row.List("Group"), stage)) return row.Key();
  }
  LogError(fmt::format("GetChapterIDByStageID miss ID:{} chapterType:{}", stage, int(type)));
  return {};
}

std::optional<MapConfigData::Box> MapConfigData::GetChapterBoxStar(const RowId& chapter, int box) const {
  const Row row = Get(chapter);
  const std::string stars = fmt::format("boxstar{}", box);
  // An empty star cell means that the chapter lacks this box.
  if (!row || !row.Id(stars)) return {};
  return Box{row.Text(fmt::format("BOXID{}", box)), row.Whole(stars)};
}

std::optional<int> MapConfigData::GetMaxBoxStar(const RowId& chapter) const {
  // Goes down from box 3 and stops at the first that exists, so the stars must rise with the box
  // number: boxes of 10 and 20 stars without a third give 20.
  for (int number = 3; number > 0; --number) {
    if (const auto box = GetChapterBoxStar(chapter, number)) return box->stars;
  }
  return {};
}

}  // namespace game
