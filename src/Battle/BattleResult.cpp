/*
 * Settles a decided battle: it keeps the verdict and the losses, judges the stars, sends the
 * message that fits the battle type and opens the result screen. SetBattleResult only records the
 * verdict; except in the first battle, the scene's Update then calls GameOver, which fills in
 * treatment times and stars before SendBattleDataToSever reads them. The reply, or a timer if none
 * comes, leads to ShowResultUI, which acts once. Popups gathered since Listen wait in a queue that
 * NextPopup empties.
 */
#include "Battle/BattleResult.h"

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
#include "Data/PlayerData/ServerFields.h"
#include "Data/PlayerData/stageDataManger.h"
#include "Data/TeamData/TeamData.h"
#include "Framework/Guarded.h"
#include "Net/NetManagerBridge.h"
#include "UI/AudioManager.h"
#include "UI/Common/PlayerItemTipLogic.h"
#include "UI/Common/UITipManger.h"
#include "UI/Window.h"
#include "message.pb.h"

namespace game {

class UI_ArenaResult;
class UI_Battle;
class UI_BattleFail;
class UI_BattlePass;
class UI_Net_Waiting;

using namespace protomessage;

namespace {

// The losses are kept by card, so they are summed here: 3 dead of one card and 2 of another give
// 5.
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

// A card that the player's data doesn't hold takes 0 seconds.
double TreatTime(const BattleResult::Loss& loss) {
  const auto card = The<PlayerCardsData>().GetCardDataById(loss.CardID);
  return card ? SoldierHelper::GetTreatTime(*card, loss.soldiers) : 0;
}

// Needs the stars and treatment times, so it must run after GameOver has worked them out.
CSStageClear StageClear(const BattleScene& battle) {
  const BattleResult& result = battle.result;
  CSStageClear message;
  message.set_chapterid(ServerId(battle.entry.chapter));
  message.set_stageid(ServerId(battle.entry.stage));
  message.set_star(result.GetStarInfo().count);
  message.set_minsupplycost(battle.selfPlayerData.supplyCount);
  message.set_mintime(battle.GetTime());
  // Armies count from 1 in the entry but from 0 in the message: army 1 is sent as index 0.
  message.set_armyindex(battle.entry.army - 1);
  message.set_battleresult(result.GetBattleResult());
  message.set_battletype(battle.entry.battleType);
  // After a defeat the message goes out without the list of losses.
  if (!result.GetBattleResult()) return message;
  for (const BattleResult::Loss& loss : result.deadSoldiers()) {
    BattleResultCardInfo& info = *message.add_pbbattleresultcard();
    info.set_carduid(loss.CardID);
    info.set_damagecount(loss.count);
    info.set_treattime(loss.treatTime);
  }
  return message;
}

// Most replies say no more than that they are there.
void Store(const google::protobuf::Message&, bool /*isWin*/) {}
// Overload resolution prefers this one for a stage reply. Stage data is taken over only after a
// victory that the server accepts, while its code goes to the error tips in any case.
void Store(const SCStageClear& reply, bool isWin) {
  ShowServerErrorTips(reply.code());
  if (reply.code() != SUCCESS || !isWin) return;
  The<stageDataManger>().parseData(reply);
  Brocast(GLOBAL_EVENT_SEVERMSG::STAGE_CLEARED);
}

}  // namespace

void BattleResult::Listen() {
  battle_.scope.On(GLOBAL_EVENT_SEVERMSG::GET_GUIDETASK_REWARD, [this](const std::string& task) {
    // Without a level event the search yields the end, so the task is appended. With Task A and
    // Level waiting, Task B goes in before Level, which keeps tasks in their order of arrival and
    // ahead of level-ups.
    const auto level =
        std::ranges::find(resultPopupEvents_, E_BATTLE_POPUP_TYPE::Level, &BattlePopupEvent::type);
    resultPopupEvents_.insert(level, {E_BATTLE_POPUP_TYPE::Task, task});
  });
  battle_.scope.On(GLOBAL_EVENT_SEVERMSG::PLAYER_LEVEL_UP, [this] {
    resultPopupEvents_.push_back({E_BATTLE_POPUP_TYPE::Level, ""});
  });
}

void BattleResult::SetBattleResult(bool isWin) {
  // Until GameOver sets this flag, a later verdict replaces an earlier one.
  if (isOver_) return;
  // A replay ends as its fight did, also one that goes on after that ran out of time.
  isWin_ = battle_.entry.playBack ? battle_.entry.playBack->isWin : isWin;
  battle_.cameraLogic.Stop();
  // Before the start the state stays Initial; StartBattle then sees the verdict and goes straight
  // to Result.
  if (battle_.gameState == E_BATTLE_STATE::Run) battle_.gameState = E_BATTLE_STATE::Result;
}

// Finds or adds the entry of the card, then that of the soldier's kind. Two dead of one kind and
// one of another under the same card give kinds of 2 and 1 and a count of 3. The iterators are
// taken anew from insert, because growing a vector invalidates the old ones.
void BattleResult::CountLoss(const BattleUnitActor& unit) {
  auto loss = std::ranges::find(deadSoldiers_, unit.squad.CardUID, &Loss::CardID);
  if (loss == deadSoldiers_.end()) loss = deadSoldiers_.insert(loss, {unit.squad.CardUID});
  auto kind = std::ranges::find(loss->soldiers, unit.avatarData.id, &IdCount::id);
  if (kind == loss->soldiers.end()) kind = loss->soldiers.insert(kind, {unit.avatarData.id, 0});
  ++kind->count;
  ++loss->count;
}

void BattleResult::GameOver() {
  // Set first, so that the verdict can't change while stars and message are made from it.
  isOver_ = true;
  // Before a victory trains the cards.
  for (Loss& loss : deadSoldiers_) Guarded([&] { loss.treatTime = TreatTime(loss); });
  // A battle whose stage has no row keeps zero stars but is still reported.
  if (const Row stage = The<LevelInfo>().Find(battle_.entry.stage)) {
    const BattleFacts facts = FactsOf(battle_);
    const auto conditions = StarConditions(stage);
    for (std::size_t i = 0; i < starInfo_.won.size(); ++i) {
      const Row condition = The<StageStarConfig>().Get(conditions[i]);
      starInfo_.won[i] = condition && JudgeSingleStar(condition, facts);
      // A won star adds 1 and a lost one 0, so the count matches the flags.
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
      message.set_battleresult(GetBattleResult());
      message.set_costgold(battle_.selfPlayerData.supplyCount);
      return SendAndWait<SCGuerdonEctypeResult>(message);
    }
    case BATTLE_SPECIAL_OPS_TYPE: {
      CSSpecialOpsChallengeResult message;
      message.set_issuccess(GetBattleResult());
      message.set_specialopsid(battle_.entry.id);
      message.set_costgold(battle_.selfPlayerData.supplyCount);
      return SendAndWait<SCSpecialOpsChallengeResult>(message);
    }
    case BATTLE_CHALLENGE_TYPE: {
      CSChallengeStageResult message;
      message.set_stageid(ServerId(battle_.entry.id));
      message.set_battleresult(GetBattleResult());
      return SendAndWait<SChallengeStageResult>(message);
    }
    case BATTLE_ARENA_TYPE: {
      // A replay has nothing to report and shows its screen at once.
      if (battle_.entry.battleMode == E_BATTLE_MODE::PlayBack) return ShowResultUI();
      CSArenaChallengeResult message;
      message.set_playerid(battle_.opponentPlayerData.playerId());
      message.set_result(GetBattleResult());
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
  // Treatment times are 0 until GameOver has filled them in.
  for (const Loss& loss : deadSoldiers_) record.treatTime += loss.treatTime;
  return record;
}

// What the reply brings counts in any case; the result is shown only where the battle was. Its screen shows
// what the player receives, except in the arena.
template <class Reply>
void BattleResult::SendAndWait(const google::protobuf::Message& result) {
  // Registered before the message is sent, so the award finds its handler.
  RegisterMsgHandle<SCDropAwardInfo>(battle_.scope, [this](const SCDropAwardInfo& award) {
    if (award.dropawardtype() != DROP_AWARD_BATTLE) return;
    // A further award replaces the earlier one instead of adding to it.
    dropItemInfos.clear();
    for (const DropItemInfo& item : award.dropiteminfos()) dropItemInfos.push_back(ToGoods(item));
    goldNum = award.goldnum();
  });
  // The verdict is copied and this object is reached only through the call wrapped by the scope,
  // so the handler itself reads no member of the battle.
  Await<Reply>([isWin = GetBattleResult(),
                show = battle_.scope.Late([this] { ShowResultUI(); })](const Reply& reply) mutable {
    ui::Hide<UI_Net_Waiting>();
    // Stored before the screen opens, so that it can show the new stage data.
    Store(reply, isWin);
    show();
    The<PlayerItemTipLogic>().SetForbidDropMark(false);
  });
  The<NetManagerBridge>().Send(result);
  ui::Show<UI_Net_Waiting>();
  The<PlayerItemTipLogic>().SetForbidDropMark(!battle_.entry.IsArena());
  ShowResultLate();
}

// The server may never answer. While there is no connection it can't, and hears of the result later.
void BattleResult::ShowResultLate() {
  // Each round waits the full patience again: with a connection the result is shown without a
  // reply, otherwise the wait starts over.
  battle_.scope.After(Question::patience, [this] {
    The<NetManagerBridge>().IsConnectServer() ? ShowResultUI() : ShowResultLate();
  });
}

void BattleResult::ShowResultUI() {
  // Both the reply and the timer can get here; the exchange lets the first through and turns the
  // second away.
  if (std::exchange(isShown_, true)) return;
  The<AudioManager>().StopAllLoopSound();
  ui::Destroy<UI_Battle>();
  if (battle_.entry.IsArena()) {
    ui::Show<UI_ArenaResult>();
  } else if (GetBattleResult()) {
    ui::Show<UI_BattlePass>();
  } else {
    ui::Show<UI_BattleFail>();
  }
}

std::optional<BattlePopupEvent> BattleResult::NextPopup() {
  if (resultPopupEvents_.empty()) return {};
  // Copied before the pop, which would leave a reference dangling.
  const BattlePopupEvent popup = resultPopupEvents_.front();
  resultPopupEvents_.pop_front();
  return popup;
}

}  // namespace game
