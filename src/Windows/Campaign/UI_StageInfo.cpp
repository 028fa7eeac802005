/*
 * Shows the selected stage with its record and rewards, lets the player edit one of five armies,
 * and starts a fight or a farming run. The selection is shared state: the stage lives in
 * stageDataManger and the army index in LogicStageInfo, and both are read again at each redraw.
 * Farming takes two steps, as QuickFight asks the server for the limits and the event that follows
 * opens UI_Plunder. A change of stage or army in between drops the request and closes that window.
 */
#include "Data/AtlasManager.h"
#include "Data/AtlasResourceMapping.h"
#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Labels.h"
#include "Data/PlayerData/stageDataManger.h"
#include "Data/TeamData/TeamData.h"
#include "Data/TextConfigMapping.h"
#include "Data/Times.h"
#include "GameSystem/LogicStageInfo.h"
#include "GameSystem/RecoveryManager.h"
#include "GameSystem/onhookManger.h"
#include "Net/GlobalSendMessage.h"
#include "UI/Common/Buttons.h"
#include "UI/Common/Tweens.h"
#include "UI/Common/UITipManger.h"
#include "Windows/Campaign/CampaignArmy.h"
#include "Windows/Campaign/UI_CampaignBack.h"
#include "Windows/Common/RewardList.h"
#include "enum.pb.h"

namespace game {

class UI_Plunder;

namespace {

struct TeamButton : ui::View {
  ui::Object pickMark{this, "pickMark"}, number{this, "Label"};
  ui::Sprite background{this, "BackGround"};

  // A farming army hides its number and gets the loot picture. The state NONE, which ChooseArmy
  // refuses, has a picture of its own, and all other states share the plain one.
  void Show(protomessage::ProtoArmyState state, bool isChosen) const {
    using namespace protomessage;
    pickMark.SetActive(isChosen);
    number.SetActive(state != ON_HOOK);
    SetIconWithAtlasResourceMapping(background, state == ON_HOOK ? AtlasResourceMapping::Team_Loot
                                                : state == NONE  ? AtlasResourceMapping::Team_Unlock
                                                                 : AtlasResourceMapping::Team);
  }
};

struct View : ui::View {
  ui::Label mapName{this, "m_MapName"}, name{this, "m_Pass_Name"}, story{this, "m_Pass_Content"};
  RewardList rewards{this, "m_rewardGrid", UIPrefabDefines::pathStageRewardItem};

  ui::Object record{this, "m_history"}, quickFight{this, "m_quick_fight_Btn"};
  ui::Label time{this, "m_combatTime"}, treatTime{this, "m_recoveryTime"}, roundTime{this, "m_LootInterval"};
  ui::Label force{this, "m_combatPower"}, gold{this, "m_goldConsume"};
  ui::Object roundHelp{this, "m_Loot_Interval"};
  ui::Label roundText{this, "m_Loot_Induce"};

  ui::Object recover{this, "m_Recover"};
  ui::Label recoverCost{this, "m_Cost_Diamond"};

  ui::Row<TeamButton, 5> teams{this, "m_Team_Btn"};
  ui::PositionTween slide{this, "m_teamTween"};
  ArmyPanel army{this,
                 {.card = {.icon = "Sprite_kuang/Soldier_Icon",
                           .background = "Sprite_kuang",
                           .name = "Name",
                           .level = "Level"},
                  .deleteButton = "DeleteBtn",
                  .treated = "Treated",
                  .pickSoldiers = "STAGINFO_EDITORTEAM_BUTTON",
                  .pickGeneral = "STAGINFO_SELECTGENERAL_BUTTON",
                  .deleteSoldier = "STAGINFO_DELETE_BUTTON"}};
};

// Handed to the army panel as a function and not as a value, so it looks up the selected index at
// each call instead of fixing it when the window opens.
EditedArmy ChosenArmy() { return CampaignArmy(The<LogicStageInfo>().GetSelectTeamIndex()); }

}  // namespace

// The last screen before a battle of the campaign: what the stage is about, and which army goes.
class UI_StageInfo final : public ui::Window<View> {
  void OnInit() override {
    // The variable is divided from seconds into minutes, so 300 is shown as 5.
    const std::string minutes = ToText(getPublicVariable("SINGLE_ON_HOOK_TIME") / 60);
    view.roundText.SetText(FormatText(GetText(TextConfigMapping::LootTips), {minutes}));
  }

  void Events() override {
    On("STAGINFO_BACK_BUTTON", [this] {
      Hide();
      UI_CampaignBack_ShowUI("UI_Campaign");
    });
    for (const char* id : {"STAGINFO_FIGHT_BUTTON", "STAGINFO_MIDFIGHT_BUTTON"}) On(id, Fight);
    On("STAGINFO_QUICKFIGHT_BUTTON", [this](host::Object button) { QuickFight(button); });
    On("STAGINFO_PRELEVEL_BUTTON",
       [this](host::Object button) { Step(&stageDataManger::GetPreStage, button); });
    On("STAGINFO_NEXTLEVEL_BUTTON",
       [this](host::Object button) { Step(&stageDataManger::GetNextStage, button); });
    On("STAGINFO_SHOWLOOTTIMEDETAIL_BUTTON", [this] { view.roundHelp.SetActive(true); });
    On("STAGINFO_HIDELOOTTIMEDETAIL_BUTTON", [this] { view.roundHelp.SetActive(false); });
    On("STAGINFO_RECOVER_BUTTON",
       [this] { The<RecoveryManager>().FinishAll(scope.Late([this] { ShowRecover(); })); });
    for (const char* id : {"STAGINFO_TEAM1_BUTTON", "STAGINFO_TEAM2_BUTTON", "STAGINFO_TEAM3_BUTTON",
                           "STAGINFO_TEAM4_BUTTON", "STAGINFO_TEAM5_BUTTON"})
      On(id, [this](host::Object button) { ChooseArmy(button); });

    using namespace GLOBAL_EVENT_SEVERMSG;
    scope.On(RECOVERY_SOLDIER_REFRESH, [this] { ShowRecover(); });
    scope.On(EXPLOIT_COUNT_UPDATE, [this] {
      // The exchange comes first, so one request opens the window once at most. An answer that
      // meets an open picker uses the request up as well, and the player has to tap again.
      if (!std::exchange(wantsToFarm_, false) || ArmyPanel::IsPicking()) return;
      ui::ShowTab<UI_Plunder>(view.owner);
      view.army.Refresh();
    });
    scope.On(EXPLOIT_UI_DESTROY, [this] { ShowTeams(); });
  }

  // None while it slides.
  host::Object FindNewbieGuideTarget(const std::vector<std::string>& key) override {
    const host::Object found = WindowBase::FindNewbieGuideTarget(key);
    return found.GetParent().GetComponent<host::PositionTween>().IsRunning() ? host::Object() : found;
  }

  void OnShow() override {
    // A request left over from an earlier showing must not open the farming window now.
    wantsToFarm_ = false;
    The<LogicStageInfo>().ShowUI();
    view.mapName.SetText(LogicStageInfo::GetStageName());
    view.roundHelp.SetActive(false);
    view.slide.Stop();
    // Stopping alone would leave the panel wherever an interrupted slide had got to, so it is also
    // put at the end position.
    view.slide.SetLocalPosition(view.slide.To());
    view.army.Show(ChosenArmy);
    ShowTeams();
    ShowRecover();
    ShowStage();
  }

  void Update() override {
    // ShowRecover ties this object to the number of cards in treatment, so the price is worked out
    // only while there is something to pay for. The manager is updated first and the total read
    // afterwards.
    if (!view.recover.IsActive()) return;
    The<RecoveryManager>().Update();
    view.recoverCost.SetText(std::to_string(The<RecoveryManager>().GetTotalCost()));
  }

  void ShowRecover() { view.recover.SetActive(The<RecoveryManager>().GetCount() > 0); }

  // ---- The stage ----

  void ShowStage() {
    const Row stage = LogicStageInfo::GetSelectLevelInfo();
    view.name.SetText(LogicStageInfo::GetStageName());
    view.story.SetText(stage ? GetText(stage.Text("story")) : "");
    ShowRecord(The<stageDataManger>().getCurrentSelectStageInfo());
    view.rewards.InitConfigRewardList(LogicStageInfo::GetStageResourceReward(),
                                      LogicStageInfo::GetStageRewardDrops(), {.IsCountShow = true});
  }

  void ShowRecord(const StageRecord* record) {
    // The pointer itself is the flag: without a record of the stage both the history and the
    // button for farming disappear, as the length of a round is computed from the record.
    view.record.SetActive(record);
    view.quickFight.SetActive(record);
    view.time.SetText(record ? GF_FormatTimeStyle(record->minTime) : "");
    view.treatTime.SetText(record ? GF_FormatTimeStyle(record->treatTime) : "");
    if (!record) return;
    view.force.SetText(std::to_string(record->fightingForce));
    view.gold.SetText(std::to_string(record->minCost));
    view.roundTime.SetText(GF_FormatTimeStyle(GetHookRoundTime(*record)));
  }

  // The direction comes in as a pointer to a member function, so both arrow buttons share one
  // path.
  void Step(decltype(&stageDataManger::GetNextStage) neighbour, const host::Object& button) {
    stageDataManger& campaign = The<stageDataManger>();
    const auto to = (campaign.*neighbour)(campaign.chapterPlayerSelectID, campaign.CurrentSelectLevel);
    // At either end of the campaign there is no neighbour: the selection stays as it is and the
    // button gives its fail sound.
    if (!to) return GlobalFunction_SetBtnFailSound(button);
    // The neighbour may lie in another chapter, so chapter and stage are both selected before
    // anything is redrawn.
    campaign.SelectChapter(to->chapter);
    campaign.SelectStage(to->stage);
    CloseFarming();  // it was about the other one
    ShowStage();
  }

  // LogicStageInfo decides whether the fight may start. This window does not hide itself here; it
  // only sends the request or plays the fail sound.
  static void Fight(const host::Object& button) {
    LogicStageInfo& entry = The<LogicStageInfo>();
    entry.isCanNormalFight() ? entry.SendEnterStageInfo() : GlobalFunction_SetBtnFailSound(button);
  }

  void QuickFight(const host::Object& button) {
    if (!The<LogicStageInfo>().isCanQuickFight()) return GlobalFunction_SetBtnFailSound(button);
    // The pickers are closed because the answer is dropped while one of them is open. The flag is
    // set before the message goes out, so that the answer finds it.
    ArmyPanel::ClosePickers();
    wantsToFarm_ = true;
    GlobalSendMessage::CSGetOnHookMaxCount(ToWhole(The<stageDataManger>().CurrentSelectLevel));
  }

  // ---- The armies ----

  void ShowTeams() {
    const int chosen = The<LogicStageInfo>().GetSelectTeamIndex();
    // Armies are numbered from 1 and the buttons from 0, so army 3 is shown by teams[2].
    for (int army = 1; army <= view.teams.Count(); ++army)
      view.teams[army - 1].Show(The<TeamData>().GetTeamByTeamIndex(army).state, army == chosen);
  }

  void ChooseArmy(const host::Object& button) {
    const int army = view.teams.IndexOf(button) + 1;
    const Team* team = The<TeamData>().FindTeam(army);
    if (!team) return ShowTips(std::to_string(army) + GetText(TextConfigMapping::TeamInvalid));
    // An army in this state cannot be chosen. The reason is shown if there is one, and the fail
    // sound comes either way. A farming army passes this check and may be chosen.
    if (team->state == protomessage::NONE) {
      if (const auto why = TeamData::GetUnlockTeamExplain(army)) ShowTips(*why);
      return GlobalFunction_SetBtnFailSound(button);
    }
    // The index is stored before the redraws below, since ShowTeams and ChosenArmy read it back
    // and do not get it as an argument.
    The<LogicStageInfo>().SetSelectTeamIndex(army);
    ArmyPanel::ClosePickers();
    CloseFarming();
    ShowTeams();
    view.army.Refresh();
    Restart(view.slide);
  }

  // Clearing the flag matters as much as hiding the window: an answer still on its way would
  // otherwise open it again after the choice has changed.
  void CloseFarming() {
    wantsToFarm_ = false;
    ui::Hide<UI_Plunder>();
  }

  bool wantsToFarm_ = false;  // the chosen stage, as soon as its limits have come
};

template ui::WindowBase& ui::Listed<UI_StageInfo>();

}  // namespace game
