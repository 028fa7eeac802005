#pragma once

#include <optional>
#include <span>

#include "Data/ConfigData/ConfigTable.h"

namespace game {

enum class ChapterType { normaliChapter = 1, eliteChapter };

// The chapters of the campaign. Each holds its stages in order.
class MapConfigData
    : public NamedTable<"PVE_Chapter", "MapConfig miss chapterID:{}", LogWarning, SurplusCells::Skip> {
 public:
  // In the order of their ids as texts. Released are those up to the first that leads nowhere.
  std::span<const Row> GetAscendChapterList() const { return ascending_; }
  std::span<const Row> GetReleasedChapterList() const;

  // Of a chapter that is not there: normal, no stages, none.
  ChapterType GetChapterTypeByChapterID(const RowId& chapter) const;
  std::vector<std::string> GetChapterStageList(const RowId& chapter) const;
  std::optional<std::string> GetNextChapterID(const RowId& chapter) const;
  std::optional<std::string> GetPreChapterID(const RowId& chapter) const;
  std::optional<std::string> GetChapterIDByStageID(const std::string& stage, ChapterType type) const;

  struct Box {
    std::string gift;
    int stars;
  };
  std::optional<Box> GetChapterBoxStar(const RowId& chapter, int box) const;  // 1 to 3
  std::optional<int> GetMaxBoxStar(const RowId& chapter) const;

 private:
  void OnRead() override;

  std::vector<Row> ascending_;
};

}  // namespace game
