#include <algorithm>
#include <numeric>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Battle/Rules/StageStars.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/ConfigData/StageStarInfo.h"
#include "Data/ConfigData/StageTables.h"
#include "Data/Formulas/SoldierHelper.h"
#include "Data/Items.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerData.h"
#include "Data/PlayerData/PlayerItemTipLogic.h"
#include "Data/PlayerData/ServerFields.h"
#include "Data/PlayerData/stageDataManger.h"
#include "Data/TeamData/TeamData.h"
#include "Data/TextConfigMapping.h"
#include "GameSystem/ArenaManager.h"
#include "GameSystem/Guide/NewbieGuideMgr.h"
#include "Net/GlobalSendMessage.h"
#include "Net/NetManagerBridge.h"
#include "Scenes/AudioManager.h"
#include "UI/Campaign/UI_CampaignBack.h"
#include "UI/Common/UITipManger.h"
#include "UI/Main/UI_TaskRewards.h"
#include "host/Windows.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;
namespace UIManger = host::UIManger;

namespace {

BattleFacts FactsOf(const BattleScene& battle) {
  const BattlePlayerTeamData& army = battle.selfPlayerData.battlePlayerTeamData;
  const auto& losses = battle.result.deadSoldiers();
  return {.seconds = battle.GetTime(),
          .gold = battle.selfPlayerData.supplyCount,
          .losses = std::accumulate(losses.begin(), losses.end(), 0,
                                    [](int sum, const auto& loss) { return sum + loss.count; }),
          .enemyLosses = battle.deathEnemy,
          .cards = army.cardList,
          .general = army.general};
}

double TreatTime(const BattleResult::Loss& loss) {
  const auto card = The<PlayerCardsData>().GetCardDataById(loss.CardID);
  return card ? SoldierHelper::GetTreatTime(*card, loss.templateID, loss.count) : 0;
}

CSStageClear StageClear(const BattleScene& battle) {
  const BattleResult& result = battle.result;
  CSStageClear message;
  message.set_chapterid(ServerId(battle.entry.chapter));
  message.set_stageid(ServerId(battle.entry.stage));
  message.set_star(result.GetStarInfo().count);
  message.set_minsupplycost(battle.selfPlayerData.supplyCount);
  message.set_mintime(battle.GetTime());
  message.set_armyindex(battle.entry.army - 1);
  message.set_battleresult(result.GetBattleResult());
  message.set_battletype(battle.entry.battleType);
  if (!result.GetBattleResult()) return message;
  for (const BattleResult::Loss& loss : result.deadSoldiers()) {
    BattleResultCardInfo& info = *message.add_pbbattleresultcard();
    info.set_carduid(loss.CardID);
    info.set_damagecount(loss.count);
    info.set_treattime(TreatTime(loss));
  }
  return message;
}

// Most replies say no more than that they are there.
void Store(const google::protobuf::Message&, bool /*isWin*/) {}
void Store(const SCStageClear& reply, bool isWin) {
  ShowServerErrorTips(reply.code());
  if (reply.code() != SUCCESS || !isWin) return;
  The<NewbieGuideMgr>().PassSection(reply.currentnormalstageid());
  The<stageDataManger>().parseData(reply);
}
void Store(const SCArenaChallengeResult& reply, bool /*isWin*/) {
  The<ArenaManager>().IntegralChangeInfo = {.before = InRange(reply.oldintegral()),
                                            .after = InRange(reply.newintegral()),
                                            .name = reply.defendername()};
}

// What follows the chosen stage of the campaign.
std::optional<std::string> NextStage() {
  const Row* stage = The<LevelInfo>().Find(The<stageDataManger>().CurrentSelectLevel);
  const auto next = stage ? stage->Id("nextStage") : std::nullopt;
  return next && The<LevelInfo>().Find(*next) ? next : std::nullopt;
}

bool IsOpen(const std::string& stage) {
  const stageDataManger& campaign = The<stageDataManger>();
  const bool isElite = The<MapConfigData>().GetChapterTypeByChapterID(campaign.chapterPlayerSelectID) ==
                       ChapterType::eliteChapter;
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
  if (const auto chapter = map.GetChapterIDByStageID(*next, type)) campaign.SelectChapter(*chapter);
  campaign.SelectStage(*next);
  return true;
}

}  // namespace

void BattleResult::Listen() {
  battle_.scope.On(GLOBAL_EVENT_SEVERMSG::GET_GUIDETASK_REWARD, [this](const std::string& task) {
    const auto level =
        std::ranges::find(resultPopupEvents_, E_BATTLE_POPUP_TYPE::Level, &BattlePopupEvent::type);
    resultPopupEvents_.insert(level, {E_BATTLE_POPUP_TYPE::Task, task});
  });
  battle_.scope.On(GLOBAL_EVENT_SEVERMSG::PLAYER_LEVEL_UP, [this] {
    resultPopupEvents_.push_back({E_BATTLE_POPUP_TYPE::Level, ""});
  });
}

void BattleResult::SetBattleResult(bool isWin) {
  if (isOver_) return;
  isWin_ = isWin;
  isDecided_ = true;
  battle_.cameraLogic.Stop();
  if (battle_.gameState == E_BATTLE_STATE::Run) battle_.gameState = E_BATTLE_STATE::Result;
}

void BattleResult::CountLoss(const BattleUnitActor& unit) {
  auto loss = std::ranges::find(deadSoldiers_, unit.squad.CardUID, &Loss::CardID);
  if (loss == deadSoldiers_.end())
    loss = deadSoldiers_.insert(loss, {unit.squad.CardUID, unit.avatarData.id});
  ++loss->count;
}

void BattleResult::GameOver() {
  isOver_ = true;
  if (const Row* stage = The<LevelInfo>().Find(battle_.entry.stage)) {
    const BattleFacts facts = FactsOf(battle_);
    const auto conditions = StarConditions(*stage);
    for (std::size_t i = 0; i < starInfo_.won.size(); ++i) {
      const Row* condition = The<StageStarConfig>().Get(conditions[i]);
      starInfo_.won[i] = condition && JudgeSingleStar(*condition, facts);
      starInfo_.count += starInfo_.won[i];
    }
  }
  SendBattleDataToSever();
}

void BattleResult::SendBattleDataToSever() {
  switch (battle_.entry.battleType) {
    case BATTLE_PVE_TYPE: return SendAndWait<SCStageClear>(StageClear(battle_));
    case BATTLE_GUERDON_TYPE: {
      CSGuerdonEctypeResult message;
      message.set_guerdonectypeid(ServerId(battle_.entry.id));
      message.set_battleresult(isWin_);
      message.set_costgold(battle_.selfPlayerData.supplyCount);
      return SendAndWait<SCGuerdonEctypeResult>(message);
    }
    case BATTLE_SPECIAL_OPS_TYPE: {
      CSSpecialOpsChallengeResult message;
      message.set_issuccess(isWin_);
      message.set_specialopsid(battle_.entry.id);
      message.set_costgold(battle_.selfPlayerData.supplyCount);
      return SendAndWait<SCSpecialOpsChallengeResult>(message);
    }
    case BATTLE_CHALLENGE_TYPE: {
      CSChallengeStageResult message;
      message.set_stageid(ServerId(battle_.entry.id));
      message.set_battleresult(isWin_);
      return SendAndWait<SChallengeStageResult>(message);
    }
    case BATTLE_ARENA_TYPE: {
      if (battle_.entry.battleMode == E_BATTLE_MODE::PlayBack) return ShowResultUI();
      CSArenaChallengeResult message;
      message.set_playerid(battle_.opponentPlayerData.playerId());
      message.set_result(isWin_);
      *message.mutable_backdata() = battle_.playBackDataCollector->EventListToPbObject();
      return SendAndWait<SCArenaChallengeResult>(message);
    }
    default: return;
  }
}

StageRecord BattleResult::GetRecord() const {
  StageRecord record{.id = battle_.entry.stage,
                     .fightingForce = The<TeamData>().GetFightNumberByTeamIndex(battle_.entry.army),
                     .minCost = battle_.selfPlayerData.supplyCount,
                     .minTime = battle_.GetTime()};
  for (const Loss& loss : deadSoldiers_) record.treatTime += TreatTime(loss);
  return record;
}

// What the reply brings counts in any case; the result is shown only where the battle was. Its screen shows
// what the player receives, except in the arena.
template <class Reply>
void BattleResult::SendAndWait(const google::protobuf::Message& result) {
  RegisterMsgHandle<SCDropAwardInfo>(battle_.scope, [this](const SCDropAwardInfo& award) {
    if (award.dropawardtype() != DROP_AWARD_BATTLE) return;
    dropItemInfos.clear();
    for (const DropItemInfo& item : award.dropiteminfos()) dropItemInfos.push_back(ToGoods(item));
    goldNum = award.goldnum();
  });
  RegisterMsgHandleOnce<Reply>(
      [isWin = isWin_, show = battle_.scope.Late([this] { ShowResultUI(); })](const Reply& reply) mutable {
        UIManger::HideUI("UI_Net_Waiting");
        Store(reply, isWin);
        show();
        The<PlayerItemTipLogic>().SetForbidDropMark(false);
      });
  The<NetManagerBridge>().Send(result);
  UIManger::ShowUIWindow("UI_Net_Waiting");
  The<PlayerItemTipLogic>().SetForbidDropMark(battle_.entry.battleType != BATTLE_ARENA_TYPE);
}

void BattleResult::ShowResultUI() {
  isShown_ = true;
  The<AudioManager>().StopAllLoopSound();
  UIManger::DestroyUI("UI_Battle");
  const bool isArena = battle_.entry.battleType == BATTLE_ARENA_TYPE;
  UIManger::ShowUIWindow(isArena ? "UI_ArenaResult" : isWin_ ? "UI_BattlePass" : "UI_BattleFail");
}

bool BattleResult::ShowResultPopupUI() {
  if (resultPopupEvents_.empty()) return false;
  const BattlePopupEvent popup = resultPopupEvents_.front();
  resultPopupEvents_.pop_front();
  if (popup.type == E_BATTLE_POPUP_TYPE::Task) {
    UI_TaskRewards_Show(popup.task);
  } else {
    UIManger::ShowUIWindow("UI_Player_LevelUp");
  }
  return true;
}

bool BattleResult::CanGoOn() const {
  if (battle_.entry.battleType != BATTLE_PVE_TYPE || !resultPopupEvents_.empty()) return true;
  const auto next = NextStage();
  return !next || IsOpen(*next);
}

void BattleResult::ShowNextResultUI() {
  if (ShowResultPopupUI()) return;
  const auto mode = battle_.entry.battleType;
  if (mode == BATTLE_GUERDON_TYPE) GlobalSendMessage::CSOpenGuerdonEctypeView();
  if (mode == BATTLE_PVE_TYPE && !UI_BattlePass_NextStage()) return UI_CampaignBack_ShowUI("UI_Campaign");
  ShowModeUI();
}

void BattleResult::ShowModeUI() const {
  switch (battle_.entry.battleType) {
    case BATTLE_PVE_TYPE: UIManger::ShowUIWindow("UI_StageInfo"); return;
    case BATTLE_GUERDON_TYPE: return UI_CampaignBack_ShowUI("UI_DailyDungeon");
    case BATTLE_SPECIAL_OPS_TYPE: return UI_CampaignBack_ShowUI("UI_SpecOps");
    case BATTLE_ARENA_TYPE: return UI_CampaignBack_ShowUI("UI_Arena");
    case BATTLE_CHALLENGE_TYPE: return UI_CampaignBack_ShowUI("UI_Challenge");
    default: return;
  }
}

}  // namespace game
