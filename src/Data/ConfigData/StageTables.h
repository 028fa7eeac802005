#pragma once

#include "Data/ConfigData/ConfigTable.h"

// Where battles are fought.
namespace game {

using LevelInfo = NamedTable<"PVE_Stage">;  // the stages of the campaign; other modes use their maps
using DailyDungeonData = NamedTable<"GuerdonEctype", "deungeonID:{}is not in GuerdonEctype.txt">;
using SpecChapterConfigData = NamedTable<"special_Chapter">;  // of special operations
using SpecStageConfigData = NamedTable<"special_stage">;
using ChallengeStageConfigData = NamedTable<"ChallengeStage">;  // the ladder, each stage with its army
using RankInfoList = NamedTable<"rank">;                        // the tiers of the arena, the lowest first
using TournamentInfoList = NamedTable<"tournament">;            // its seasons

struct DailyCopyConfig : NamedTable<"Ectype", "", Log, SurplusCells::Skip> {
  Row GetDailyCopyInfoByCopyTypeDegree(const RowId& type, const RowId& level) const;
};

}  // namespace game
