/*
 * Decides where the player goes once a battle has ended. ShowNextResultUI shows one waiting popup
 * per call, so it has to be called again after each. With none left, a campaign battle moves the
 * choice to the next stage, and ShowModeUI opens the screen that fits the type of battle. CanGoOn
 * tells beforehand, without changing anything, whether that leads further.
 */
#include "Windows/Battle/AfterBattle.h"

#include "Battle/BattleScene.h"
#include "Data/ConfigData/StageTables.h"
#include "Data/PlayerData/stageDataManger.h"
#include "Data/TextConfigMapping.h"
#include "Net/GlobalSendMessage.h"
#include "UI/Common/UITipManger.h"
#include "UI/Window.h"
#include "Windows/Campaign/UI_CampaignBack.h"
#include "Windows/Main/UI_TaskRewards.h"
#include "enum.pb.h"

namespace game {

class UI_Player_LevelUp;
class UI_StageInfo;

using namespace protomessage;

namespace {

// What follows the chosen stage of the campaign.
std::optional<std::string> NextStage() {
  const Row stage = The<LevelInfo>().Find(The<stageDataManger>().CurrentSelectLevel);
  const auto next = stage ? stage.Id("nextStage") : std::nullopt;
  // The id counts only if LevelInfo has a stage for it. An unknown stage, no successor and an
  // unknown successor all give none, which the callers treat as the end.
  return next && The<LevelInfo>().Find(*next) ? next : std::nullopt;
}

bool IsOpen(const std::string& stage) {
  const stageDataManger& campaign = The<stageDataManger>();
  const bool isElite = The<MapConfigData>().GetChapterTypeByChapterID(campaign.chapterPlayerSelectID) ==
                       ChapterType::eliteChapter;
  // Compared as numbers, for as text "999" would come after "1000". The current stage itself is
  // open too. Elite and normal chapters each have their own progress.
  return ToWhole(stage) <= ToWhole(isElite ? campaign.currentEliteStageID : campaign.currentNormalStageID);
}

// Chooses it. The last stage stays chosen. False while the next one is closed.
bool UI_BattlePass_NextStage() {
  const auto next = NextStage();
  if (!next) {
    ShowTipsByTextID(TextConfigMapping::ChapterFinish);
    return true;
  }
  if (!IsOpen(*next)) return false;
  stageDataManger& campaign = The<stageDataManger>();
  const MapConfigData& map = The<MapConfigData>();
  const ChapterType type = map.GetChapterTypeByChapterID(campaign.chapterPlayerSelectID);
  // The next stage may belong to another chapter, which then has to be chosen along with it. If
  // none is found, the chapter stays.
  if (const auto chapter = map.GetChapterIDByStageID(*next, type)) campaign.SelectChapter(*chapter);
  campaign.SelectStage(*next);
  return true;
}

}  // namespace

bool CanGoOn(const BattleScene& battle) {
  // Only a campaign battle without popups can be held up. The last stage counts as going on, since
  // ShowNextResultUI then opens the stage that is still chosen.
  if (!battle.entry.IsCampaign() || battle.result.HasPopups()) return true;
  const auto next = NextStage();
  return !next || IsOpen(*next);
}

void ShowNextResultUI(BattleScene& battle) {
  if (IsFighting()) return;  // a reward from before this battle has closed
  if (const auto popup = battle.result.NextPopup()) {
    if (popup->type == E_BATTLE_POPUP_TYPE::Task) return UI_TaskRewards_Show(popup->task);
    ui::Show<UI_Player_LevelUp>();
    return;
  }
  const auto mode = battle.entry.battleType;
  if (mode == BATTLE_GUERDON_TYPE) GlobalSendMessage::CSOpenGuerdonEctypeView();
  // If the next stage is closed, the choice stays as it was and the map opens instead of the
  // stage.
  if (mode == BATTLE_PVE_TYPE && !UI_BattlePass_NextStage()) return UI_CampaignBack_ShowUI("UI_Campaign");
  ShowModeUI(battle);
}

void ShowModeUI(const BattleScene& battle) {
  switch (battle.entry.battleType) {
    case BATTLE_PVE_TYPE: ui::Show<UI_StageInfo>(); return;
    case BATTLE_GUERDON_TYPE: return UI_CampaignBack_ShowUI("UI_DailyDungeon");
    case BATTLE_SPECIAL_OPS_TYPE: return UI_CampaignBack_ShowUI("UI_SpecOps");
    case BATTLE_ARENA_TYPE: return UI_CampaignBack_ShowUI("UI_Arena");
    case BATTLE_CHALLENGE_TYPE: return UI_CampaignBack_ShowUI("UI_Challenge");
    default: return;
  }
}

}  // namespace game
