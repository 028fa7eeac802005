/*
 * Runs the battles of the campaign, from entering a stage to its record. EnterStage notes the pair
 * of stage and army, and EndStage accepts a result only for a noted pair. A victory gives the
 * award, sends the wounded to treatment, enters the record and may open the next stage, which can
 * raise the output of the base; a defeat only pays for the cards. The battle also stays in
 * lastVictory, from where MakeRecord can put it in place of the stage's record if the game asks
 * for that.
 */
#include <cmath>

#include "server/Areas.h"
#include "server/Armies.h"
#include "server/Buildings.h"
#include "server/Requests.h"
#include "server/Tasks.h"
#include "server/Winnings.h"
#include "server/World.h"

namespace server {

namespace {

constexpr int mostStars = 3;
constexpr double longestTime = 24 * 60 * 60;  // seconds; of a battle, and of a treatment after it

struct Chapter {
  int id;
  bool isNormal;
  std::vector<int> stages;
};

std::vector<Chapter> Chapters(Tables& tables) {
  std::vector<Chapter> chapters;
  for (const game::Row& row : tables["PVE_Chapter"]) {
    Chapter& chapter = chapters.emplace_back();
    chapter.id = row.Whole("ID");
    chapter.isNormal = row.Text("Type") == "1";
    for (const std::string& stage : row.List("Group")) chapter.stages.push_back(game::ToWhole(stage));
  }
  return chapters;
}

// The whole progress. Both messages that carry it have the same fields.
template <class Progress>
void Fill(Progress& progress, Player& player) {
  const Account& account = player.account;
  for (const Chapter& chapter : Chapters(player.world.tables)) {
    ChapterProgressInfo info;
    info.set_id(chapter.id);
    for (const int stage : chapter.stages) {
      const auto record = account.stageRecords.find(stage);
      if (record != account.stageRecords.end()) *info.add_stageinfos() = record->second;
      // Stands before the check for a chapter without records, so a chapter that has just been
      // reached is still named as the current one.
      if (stage == account.normalStage) progress.set_currentnormalchapterid(chapter.id);
    }
    if (info.stageinfos_size() == 0) continue;
    *(chapter.isNormal ? progress.add_normalchapterinfos() : progress.add_elitechapterinfos()) = info;
  }
  progress.set_currentnormalstageid(account.normalStage);
  progress.set_currentelitestageid(account.eliteStage);
  for (const Looting& looting : account.lootings) progress.add_onhookstageidlist(looting.stage);
}

// The furthest open stage of its kind, or null for a stage that is still closed or none of the campaign.
int* Furthest(Player& player, int stage) {
  for (const Chapter& chapter : Chapters(player.world.tables)) {
    if (std::ranges::find(chapter.stages, stage) == chapter.stages.end()) continue;
    int& furthest = chapter.isNormal ? player.account.normalStage : player.account.eliteStage;
    // Relies on ids that rise along the campaign: with the furthest at 12, stage 11 gives a
    // pointer through which the caller can move the progress, and stage 13 gives null.
    return stage <= furthest ? &furthest : nullptr;
  }
  return nullptr;
}

Reply<SCEnterStage> EnterStage(Player& player, const CSEnterStage& request) {
  Account& account = player.account;
  if (!Furthest(player, request.stageid())) return CODE_PVE_STAGE_WRONG_STAGE_ID;
  const ProtoErrorCode army = CheckReady(account, request.firstarmyid());
  if (army != SUCCESS) return army;
  account.battles.insert({.stage = request.stageid(), .army = request.firstarmyid()});

  SCEnterStage reply;
  reply.set_code(SUCCESS);
  StageDataInfo& best = *reply.mutable_pbstagedatainfo();
  best.set_mintime(0);
  const auto record = account.stageRecords.find(request.stageid());
  // Before the first victory only a time of 0 goes back.
  if (record == account.stageRecords.end()) return reply;
  best.set_mintime(record->second.mintime());
  best.set_fightingforce(record->second.fightingforce());
  best.set_supplycost(record->second.mincost());
  best.set_treattime(record->second.treattime());
  return reply;
}

// Sends the wounded to the hospital. Gives the time of all treatments, in seconds.
double Wound(Player& player, const std::vector<std::string>& fighters, const CSStageClear& result) {
  double total = 0;
  for (const BattleResultCardInfo& loss : result.pbbattleresultcard()) {
    const bool hasFought = std::ranges::find(fighters, loss.carduid()) != fighters.end();
    // Written as !(x > 0) so that a time that is not a number is turned away too; x <= 0 would let
    // it through.
    if (!hasFought || !(loss.treattime() > 0)) continue;
    const double seconds = std::min(loss.treattime(), longestTime);
    BagSoldierInfo& card = *player.account.Card(loss.carduid());
    if (card.treatendtime()) continue;  // named twice
    card.set_treatbegintime(player.world.now());
    // Seconds become milliseconds: a treatment of 90.5 ends 90500 after it began.
    card.set_treatendtime(player.world.now() + std::llround(seconds * 1000));
    total += seconds;
    player.SendRecord(card);
  }
  return total;
}

// The first victory makes the record; later ones can only add stars to it.
void Enter(Account& account, const StageProgressInfo& battle) {
  account.lastVictory = battle;
  // try_emplace stores the battle only if the stage has no record, and otherwise gives the old
  // one. If that has 2 stars and the new battle 3, star becomes 3 while time, cost and force stay.
  StageProgressInfo& record = account.stageRecords.try_emplace(battle.id(), battle).first->second;
  record.set_star(std::max(record.star(), battle.star()));
}

void OpenNextStage(Player& player, const game::Row& stage) {
  // Not null, as EnterStage has already asked Furthest about this stage before it noted the
  // battle.
  int& furthest = *Furthest(player, stage.Whole("id"));
  const int next = stage.Whole("nextStage");
  // Winning an older stage again opens nothing, and a negative nextStage ends the line.
  if (furthest != stage.Whole("id") || next < 0) return;
  // Both values depend on normalStage, so they are taken before it moves. An elite stage leaves
  // the output as it was, and the harvest then runs on without a restart.
  const double output = Output(player);
  const std::int64_t waiting = Waiting(player);
  furthest = next;
  if (Output(player) > output) RestartHarvest(player, waiting);
}

void EndInVictory(Player& player, const ArmyInfo& army, const CSStageClear& result) {
  Account& account = player.account;
  Tables& tables = player.world.tables;
  const game::Row stage = tables.Row("PVE_Stage", result.stageid());
  const std::vector<std::string> fighters = CardsOf(army);

  StageProgressInfo battle;
  battle.set_id(result.stageid());
  battle.set_star(std::clamp(result.star(), 0, mostStars));
  // With 0.0 as its first argument std::max gives 0 for a time that is not a number, so such a
  // value does not reach the record.
  battle.set_mintime(std::min(longestTime, std::max(0.0, result.mintime())));
  battle.set_mincost(Spent(account, result.minsupplycost()));

  Award(player, {.items = DropItems(tables, account, stage.Text("dropId"), DropAmount::Most),
                 .gold = stage.Whole<std::int64_t>("gold"),
                 .cost = battle.mincost(),
                 .fighters = fighters});
  battle.set_fightingforce(FightingForce(player, army));  // as the victory screen shows it
  battle.set_treattime(Wound(player, fighters, result));
  Enter(account, battle);
  OpenNextStage(player, stage);
  Count(player, Deed::WinStage);
}

Reply<SCStageClear> EndStage(Player& player, const CSStageClear& result) {
  Account& account = player.account;
  const Battle battle{.stage = result.stageid(), .army = result.armyindex()};
  if (!account.battles.contains(battle)) return CODE_PVE_STAGE_WRONG_STAGE_ID;
  // All noted battles go, not just this one, so the same result sent twice is refused the second
  // time and a new battle needs EnterStage again.
  account.battles.clear();
  if (result.battleresult()) {
    EndInVictory(player, account.armies[battle.army], result);
  } else {
    PayForCards(player, result.minsupplycost());
  }
  SCStageClear reply;
  reply.set_code(SUCCESS);
  Fill(reply, player);
  return reply;
}

void MakeRecord(Player& player, const CSUpdateStageRecord& request) {
  StageProgressInfo& last = player.account.lastVictory;
  // An id of 0 means that there has been no victory yet. Only the stage won last can be recorded.
  if (last.id() == 0 || last.id() != request.stageid()) return;
  StageProgressInfo& record = player.account.stageRecords[last.id()];
  // The higher star count survives: 2 in last and 3 in the record give 3 in both. The rest of the
  // record is replaced by the last victory, even where its time was slower.
  last.set_star(std::max(last.star(), record.star()));
  record = last;
}

}  // namespace

void TellCampaign(Player& player) {
  SCInitStageInfo progress;
  Fill(progress, player);
  player.Send(progress);
}

Handlers Campaign() { return {EnterStage, EndStage, MakeRecord}; }

}  // namespace server
