/*
 * Fills a scrolling list of released chapters, each of which unfolds into its stages, and hands
 * taps on a stage to LogicCampaign. The chapter items are filled in OnInit, while locks and
 * counters are refreshed at every show and resume. Stage items come into being only when their
 * chapter is opened, by a tap or by OpenNewChapter, so a refresh touches just those that exist.
 * What is open is derived from stageDataManger each time.
 */
#include "Data/AtlasManager.h"
#include "Data/AtlasResourceMapping.h"
#include "Data/ConfigData/StageTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/PlayerData/stageDataManger.h"
#include "Data/TeamData/TeamData.h"
#include "Data/TextConfigMapping.h"
#include "GameSystem/Guide/NewbieGuideMgr.h"
#include "GameSystem/RecoveryManager.h"
#include "GameSystem/onhookManger.h"
#include "UI/List.h"
#include "UI/Window.h"
#include "Windows/Campaign/LogicCampaign.h"
#include "Windows/Common/UI_Arena_Rules.h"

namespace game {

class UI_Recovery;

namespace {

struct CampaignStageItem : ui::View {
  ui::Label name{this, "state"};
  ui::Sprite picture{this, "Chapter_Texrure"}, markerIcon{this, "StageBg/Sprite"};
  ui::Object marker{this, "StageBg"};
  std::string chapter, stage;
  // Written by ShowLock and read by the tap handler, so it is as fresh as the last refresh.
  bool isOpen = false;

  void Show(const std::string& itsChapter, const Row& row) {
    chapter = itsChapter;
    stage = row.Key();
    name.SetText(stageDataManger::GetChapterStageName(chapter, stage));
    SetIconWithAtlasResourceMapping(picture, row.Icon("picture"));
    ShowLock();
  }

  // Some stages bring more than others.
  void ShowLock() {
    const stageDataManger& campaign = The<stageDataManger>();
    const int number = ToWhole(stage);
    // Besides the furthest stage itself, a stage is open if neither its chapter nor its number
    // exceeds the furthest ones. With chapter 2 and stage 15 reached, stage 12 of chapter 1 is
    // open and stage 16 of chapter 2 is not.
    isOpen = stage == campaign.currentNormalStageID ||
             (ToWhole(chapter) <= ToWhole(campaign.currentNormalChapterID) &&
              number <= ToWhole(campaign.currentNormalStageID));
    The<AtlasManager>().SetGray(picture, !isOpen);
    // A locked stage shows the marker whatever its number, an open one only at multiples of five:
    // stage 10 gets the box, stage 5 the other icon, stage 7 no marker. A locked stage keeps the
    // icon that the marker already had.
    marker.SetActive(!isOpen || number % 5 == 0);
    if (isOpen && number % 5 == 0)
      SetIconWithAtlasResourceMapping(
          markerIcon, number % 10 == 0 ? AtlasResourceMapping::C_Box : AtlasResourceMapping::Money_Level_Up);
  }
};

struct CampaignChapterItem : ui::View {
  ui::Label title{this, "m_Slice/chapterTitle"}, description{this, "m_Slice/chapterintroduce"};
  ui::Sprite picture{this, "m_Slice/Chapter_Texrure"};
  ui::Object eliteMark{this, "m_Slice/Chapter_Texrure/Chapter_D"};
  ui::Bound<host::UITableItem> row{this};
  ui::List<CampaignStageItem> stages{this, "Tween/m_StageGrid/m_StageItem"};
  // Kept because ShowLock and MakeStages read it again after Show has returned.
  Row chapter;

  void Show(const Row& shown) {
    chapter = shown;
    title.SetText(GetText(chapter.Text("Name")));
    description.SetText(GetText(chapter.Text("Describe")));
    SetIconWithAtlasResourceMapping(picture, chapter.Icon("background"));
    eliteMark.SetActive(chapter.Text("showType") != "1");
    ShowLock();
  }

  void ShowLock() {
    const std::string id = chapter.Key();
    const stageDataManger& campaign = The<stageDataManger>();
    // The furthest chapter counts as open even while the player data holds no entry for it.
    const bool isOpen = id == campaign.currentNormalChapterID || campaign.getChapterInfoByChapterID(id);
    The<AtlasManager>().SetGray(picture, !isOpen);
    row.isCanOpen(isOpen);
    for (CampaignStageItem& stage : stages) stage.ShowLock();
  }

  // They are made when the player first wants to see them.
  void MakeStages() {
    // Both a tap and OpenNewChapter come here, and a chapter can be tapped many times; without
    // this check its stages would be added twice.
    if (stages.Count() > 0) return;
    // Ids of the group that have no row in the level table are passed over.
    for (const std::string& id : chapter.List("Group"))
      if (const Row stage = The<LevelInfo>().Find(id)) stages.Add().Show(chapter.Key(), stage);
  }
};

struct View : ui::View {
  ui::Label chapterName{this, "m_currentChapterLable"}, progress{this, "m_currentStageLable"};
  ui::Label armiesAway{this, "m_Team_Loot"}, armiesFree{this, "m_Available_Teams"};
  ui::Label cardsInHospital{this, "m_Team_Recovery"};
  ui::ScrollView scroll{this, "m_ChapterScrollView"};
  ui::List<CampaignChapterItem> chapters{this, "m_ChapterItem", "m_ChapterGrid"};
};

}  // namespace

// The map of the campaign: its chapters, each of which opens into its stages.
class UI_Campaign final : public ui::Window<View> {
  void OnInit() override {
    view.chapters.Fill(The<MapConfigData>().GetReleasedChapterList(), &CampaignChapterItem::Show);
    view.scroll.ResetPosition();
    // The list has just been filled, so OpenNewChapter must take the current chapter as not yet
    // opened.
    openedChapter_.clear();
  }

  void Events() override {
    On("CAMPAIGH_CHAPTERITEM_BUTTON", view.chapters, &CampaignChapterItem::MakeStages);
    On("CAMPAIGH_STAGEITEM_BUTTON", [this](host::Object widget) {
      const CampaignStageItem* stage = StageOf(widget);
      if (stage && stage->isOpen) LogicCampaign::SelectStage(stage->stage);
    });
    // Unlike a tap on the stage itself, this does not ask isOpen, so the reward of a locked stage
    // can be looked at too.
    On("CAMPAIGH_STAGEITEMREWARD_BUTTON", [this](host::Object widget) {
      if (const CampaignStageItem* stage = StageOf(widget)) LogicCampaign::ShowStageReward(stage->stage);
    });
    On("CAMPAIGH_STAGEREWARD_BUTTON",
       [] { LogicCampaign::ShowStageReward(The<stageDataManger>().currentNormalStageID); });
    On("CAMPAIGH_RULE_BUTTON",
       [] { ShowRules(TextConfigMapping::CampaignRulesTitle, TextConfigMapping::CampaignRulesContent); });
    On("CAMPAIGH_CONTINUE_BUTTON", [] { ui::Show<UI_Recovery>(); });
    On("CAMPAIGH_SHOWCHAPTERLIST_BUTTON", [] { host::UIManger::ShowUIWindow("UI_CampaignShowChapterList"); });
    scope.On(GLOBAL_EVENT_SEVERMSG::RECOVERY_SOLDIER_REFRESH, [this] { ShowCounts(); });
  }

  void OnShow() override {
    view.chapterName.SetText("");
    view.progress.SetText(LogicCampaign::GetProgress());
    Refresh();
  }

  void OnResume() override { Refresh(); }

  // The later guides begin at the head of the list.
  host::Object FindNewbieGuideTarget(const std::vector<std::string>& key) override {
    const host::Object found = WindowBase::FindNewbieGuideTarget(key);
    const Row step = The<NewbieGuideMgr>().GetCurrentGuide();
    // The list scrolls back only if the target was found, its key has more than three parts and
    // the id of the running guide step begins with the digit 2, which holds for 2 as well as for
    // 21 or 205.
    if (found && key.size() > 3 && step && step.Key().starts_with('2')) view.scroll.ResetPosition();
    return found;
  }

  void Refresh() {
    view.scroll.SetEnabled(true);
    ShowCounts();
    for (CampaignChapterItem& chapter : view.chapters) chapter.ShowLock();
    OpenNewChapter();
  }

  void ShowCounts() {
    // Finished runs still count as armies away: 1 finished and 2 running are shown as 3.
    const auto [finished, running] = The<onhookManger>().GetCompleteCount();
    view.armiesAway.SetText(std::to_string(finished + running));
    view.armiesFree.SetText(std::to_string(The<TeamData>().GetFreeTeamCount()));
    view.cardsInHospital.SetText(std::to_string(The<RecoveryManager>().GetCount()));
  }

  // The one that the player has reached opens by itself, once.
  void OpenNewChapter() {
    const std::string& current = The<stageDataManger>().currentNormalChapterID;
    // The exchange stores the new id and hands back the old one. If chapter 3 was opened before
    // and the player now reaches 4, it returns 3 and the loop runs; the next refresh gets 4 back
    // and stops here, so a chapter that the player has folded is not forced open again.
    if (std::exchange(openedChapter_, current) == current) return;
    for (CampaignChapterItem& chapter : view.chapters) {
      if (chapter.chapter.Key() != current) continue;
      // The stages are made before the row opens, so that it has something to unfold.
      chapter.MakeStages();
      chapter.row.OpenItem();
    }
  }

  // Finds the chapter around the widget first and then the stage within it, since each chapter
  // keeps its own list. Null if either step finds nothing.
  const CampaignStageItem* StageOf(const host::Object& widget) const {
    const CampaignChapterItem* chapter = view.chapters.Of(widget);
    return chapter ? chapter->stages.Of(widget) : nullptr;
  }

  std::string openedChapter_;
};

template ui::WindowBase& ui::Listed<UI_Campaign>();

}  // namespace game
