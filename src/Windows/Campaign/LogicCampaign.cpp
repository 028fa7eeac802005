/*
 * Connects the campaign's stored progress with its windows: it selects a stage and opens its
 * details, shows a stage's reward, and builds the texts for progress and stage name. Selections
 * are kept in stageDataManger.
 */
#include "Windows/Campaign/LogicCampaign.h"

#include <fmt/format.h>

#include "Battle/BattleScene.h"
#include "Data/ConfigData/StageTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/PlayerData/stageDataManger.h"
#include "UI/Window.h"
#include "Windows/Campaign/UI_Bounus.h"

namespace game {

class UI_StageInfo;

void LogicCampaign::SelectStage(const std::string& stage) {
  stageDataManger& campaign = The<stageDataManger>();
  const auto chapter = The<MapConfigData>().GetChapterIDByStageID(stage, ChapterType::normaliChapter);
  campaign.SelectStage(stage);
  // A stage found in no normal chapter selects an empty chapter id. Stage and chapter are both set
  // before the window opens.
  campaign.SelectChapter(chapter.value_or(""));
  ui::Show<UI_StageInfo>();
}

void LogicCampaign::ShowStageReward(const std::string& stage) {
  const Row row = The<LevelInfo>().Find(stage);
  // Without a stage row or a drop entry for it, no reward window opens.
  if (!row || !The<DropConfigData>().Get(row.Text("dropId"))) return;
  Show_UI_Bounus(The<DropConfigData>().GetDropInfoByDropID(row.Text("dropId")),
                 row.Whole<std::int64_t>("gold"));
}

std::string LogicCampaign::GetProgress() {
  const auto [chapter, stage] = The<stageDataManger>().GetCurrentChapterStageProgress();
  // Chapter 3 and stage 5 give "3-5".
  return fmt::format("{}-{}", chapter, stage);
}

std::string LogicCampaign::GetStageName() {
  const BattleScene* battle = The<SceneManager>().Battle();
  const Row chapter = The<stageDataManger>().GetCurrentChapterConfigInfo();
  const Row stage = The<stageDataManger>().GetCurrentStageConfigInfo();
  // An arena battle gets no name, even while a campaign stage is selected.
  if ((battle && battle->entry.IsArena()) || !chapter || !stage) return "";
  return GetText(chapter.Text("Name")) + ":" + GetText(stage.Text("Name"));
}

void LogicCampaign::Continue() {
  // Without a current chapter row nothing is selected or opened.
  if (The<stageDataManger>().GetCurrentChapterConfigInfo())
    SelectStage(The<stageDataManger>().currentNormalStageID);
}

}  // namespace game
