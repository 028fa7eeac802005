/*
 * Holds the player's arena data as the server tells it, and sends his army back. InitArena and
 * EnterArena take the server's messages, and both hand the player's own entry to SetSelfInfo,
 * which renews the key timer. Ask, EnterArena and SendTeamChangeMsg share questions_, by which an
 * answer either replaces the local army or leaves it alone. Whatever depends on the server's time
 * is put off with WhenSet until that is known.
 */
#include "GameSystem/ArenaManager.h"

#include <algorithm>
#include <cstdio>

#include "Battle/BattleEntry.h"
#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/StageTables.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerData.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Data/PlayerData/ServerFields.h"
#include "Framework/Fault.h"
#include "Framework/Find.h"
#include "Framework/LuaLogUtil.h"
#include "GameSystem/MainSceneModuleBroadcastPreview.h"
#include "Global/TimeUtils.h"
#include "Net/GlobalSendMessage.h"
#include "Net/NetManagerBridge.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

constexpr double aDay = 24 * 60 * 60;  // seconds

Army ReadArmy(const ArenaArmyInfo& info) {
  Army army;
  if (info.has_herolist()) army.general = OptionalId(info.herolist().cardid());
  for (const BagSoldierInfo& card : info.soldierlist()) army.cards.push_back(card.itemid());
  return army;
}

double MissingKeys() {
  // A negative balance counts as none. More keys than Fight_Count make the result negative, so
  // callers test for less than 1, not for 0.
  const std::int64_t keys = The<PlayerData>().GetCurrency(ARENA_CHALLENGE_TIMES);
  return getPublicVariable("Fight_Count") - double(std::max<std::int64_t>(keys, 0));
}

// "2031-01-31 23:59:59", by the clock of the device.
std::optional<double> ReadTime(const std::string& text) {
  host::Calendar date;
  // sscanf returns how many fields it filled; a bare date gives 3, and so no time at all.
  const int read = std::sscanf(text.c_str(), "%d-%d-%d %d:%d:%d", &date.year, &date.month, &date.day,
                               &date.hour, &date.minute, &date.second);
  return read == 6 ? std::optional(double(host::FromLocal(date))) : std::nullopt;
}

}  // namespace

void ArenaManager::ResetData() {
  // The assignment below resets every member and so ends the key timer, too. Only this flag is
  // carried over, since it counts for the run and not for the account.
  const bool isSeasonNoticed = isSeasonNoticed_;
  *this = {};
  isSeasonNoticed_ = isSeasonNoticed;
}

// ---- What the server tells ----

void ArenaManager::InitArena(const SCArenaMemberDetail& self) {
  // Below the unlocking level isRemind stays as it was. From there on it is set when the player's
  // last tournament is missing or isn't the current one.
  if (The<PlayerData>().GetLevel() >= GlobalConfig::GetParamValue(E_ParamType::Unlock_Arena))
    isRemind = !self.member().has_tournamentid() || self.member().tournamentid() != self.currtournamentid();
  // A failed answer still sets the reminder above, but leaves points and army untouched.
  if (self.status() != SUCCESS) return;
  SetSelfInfo(self.member());
  attackArmy_ = ReadArmy(self.member().attackarmy());
}

void ArenaManager::Ask() {
  questions_.Ask();
  GlobalSendMessage::SendCSEnterArena();
}

void ArenaManager::EnterArena(const SCEnterArena& arena) {
  Challenge.clear();
  for (const ArenaMemberInfo& opponent : arena.challenges())
    Challenge.emplace_back().Update(opponent, E_ARENA_TEAM::Defense);
  SetSelfInfo(arena.oneself());
  const bool isArmyNew = questions_.Answer();
  // Otherwise the army last set by SendTeamChangeMsg stays, while points, opponents and records
  // are taken in any case.
  if (isArmyNew) attackArmy_ = ReadArmy(arena.oneself().attackarmy());
  Brocast(GLOBAL_EVENT_SEVERMSG::ARENA_CHALLENGELIST_UPDATE);
  challengeRecords_.clear();
  for (const ArenaLogInfo& log : arena.oneself().loginfos()) {
    // Keeps only the fights in which the player was the defender.
    if (log.defenderid() != The<PlayerData>().GetID()) continue;
    challengeRecords_.push_back({.report = log.reportid(),
                                 .attacker = log.attackerid(),
                                 .attackerName = log.attackername(),
                                 .time = log.createtime(),
                                 .oldIntegral = InRange(log.oldintegral()),
                                 .newIntegral = InRange(log.newintegral())});
  }
  // ChallengeRecords promises the latest first, so the server's order is turned round.
  std::ranges::reverse(challengeRecords_);
  Brocast(GLOBAL_EVENT_SEVERMSG::ARENA_CHALLENGERECORD_UPDATE);
}

void ArenaManager::SetSelfInfo(const ArenaMemberInfo& self) {
  self_ = {.isKnown = true,
           .integral = InRange(self.integral()),
           .lastResetTime = InRange(self.lastresettime()),
           .winTimes = InRange(self.wintimes())};
  // Without the server's time GetKeyFullTime gives 0 and no timer would start, hence the wait.
  The<TimeUtils>().WhenSet([] { The<ArenaManager>().UpdateKeyNoticeTimer(); });
}

// ---- The army ----

Army ArenaManager::AttackArmy() const {
  // Only this copy is thinned out; attackArmy_ keeps the ids of a general or cards that the player
  // doesn't have.
  Army army = attackArmy_;
  if (!The<PlayerGeneralsData>().GetGeneralDataById(army.general)) army.general.reset();
  std::erase_if(army.cards,
                [](const std::string& id) { return !The<PlayerCardsData>().GetCardDataById(id); });
  return army;
}

void ArenaManager::SendTeamChangeMsg(Army army) {
  questions_.Change();
  attackArmy_ = std::move(army);
  const auto& [general, cards] = attackArmy_;
  CSUpdateAttackArmy request;
  request.set_heroid(general.value_or("0"));
  // The message has five places whatever the army's size: with three cards, places 3 and 4 carry
  // "nil", and a sixth card would not be sent. A missing general goes out as "0".
  for (int place = 0; place < 5; ++place) {
    ArmySoldierInfo& soldier = *request.add_soldierids();
    soldier.set_index(place);
    soldier.set_soldierid(place < int(cards.size()) ? cards[place] : "nil");
  }
  The<NetManagerBridge>().Send(request);
}

void ArenaManager::EnterBattle(BattleEntry fight) {
  // By the player's id each side knows its own commands.
  if (fight.self.playerId == fight.opponent.playerId)
    return LogWarning("an arena fight of " + fight.self.playerId + " against himself");
  fight.battleType = BATTLE_ARENA_TYPE;
  fight.sceneName = "jingjichang_test01";
  fight.displayName = "Arena";
  BattleManager_EnterBattle(std::move(fight));
}

// ---- Keys ----

double ArenaManager::GetKeyFullTime() const {
  const double missing = MissingKeys();
  if (missing < 1 || self_.lastResetTime == 0 || !The<TimeUtils>().IsSet()) return 0;
  // Server times are in milliseconds, the result is in seconds.
  const double elapsed = (The<TimeUtils>().GetCurrentServerTime() - double(self_.lastResetTime)) / 1000;
  // Were Arena_time_CD 30, then 3 missing keys and 600 seconds gone would leave 3 * 30 * 60 - 600
  // = 4800 seconds.
  return std::max(0.0, missing * getPublicVariable("Arena_time_CD") * 60 - elapsed);
}

// A timer that is just about to fire still does.
void ArenaManager::UpdateKeyNoticeTimer() {
  if (MissingKeys() < 1) keyTimer_.reset();
  const double left = GetKeyFullTime();
  if (left <= 0) return;
  // Replacing the pointer destroys the former timer, so at most one notice is pending.
  keyTimer_ = std::make_unique<SimpleTimer>(
      [] { The<MainSceneModuleBroadcastPreview>().ArenaKeyFullNotice(); }, left);
  keyTimer_->Start();
}

// ---- The season ----

void ArenaManager::SetSeason(int season) {
  // The test for 0 comes first, so 0 changes neither season_ nor its end. exchange returns the
  // former season, and a repeated one stops here.
  if (season == 0 || std::exchange(season_, season) == season) return;
  const Row row = The<TournamentInfoList>().Find(season);
  seasonEnd_ = row ? ReadTime(row.Text("end_time")) : std::nullopt;
  The<TimeUtils>().WhenSet([] {
    // Looked up and read only when the time is known, as the season or the notice flag may have
    // changed by then.
    ArenaManager& arena = The<ArenaManager>();
    const auto left = arena.GetSeasonTime();
    if (!left || *left > aDay || arena.isSeasonNoticed_) return;
    arena.isSeasonNoticed_ = true;
    The<MainSceneModuleBroadcastPreview>().ArenaSeasonNotice();
  });
}

std::optional<double> ArenaManager::GetSeasonTime() const {
  if (!seasonEnd_ || !The<TimeUtils>().IsSet()) return {};
  return std::max(0.0, (*seasonEnd_ - The<TimeUtils>().GetCurrentServerTime()) / 1000);
}

const BattlePlayerTeamData* ArenaManager::GetChallengeItemData(const std::string& player) const {
  return FindIn(Challenge, player, &BattlePlayerTeamData::playerId);
}

Row GetArenaTier(std::int64_t integral) {
  const RankInfoList& tiers = The<RankInfoList>();
  if (tiers.size() == 0) throw Fault("the arena has no tiers");
  // Tiers are numbered from 1, and their scores must rise. With scores 100, 200 and 300, 200
  // points stop at tier 2 and 201 go on to 3; 900 stay at 3 as well, because the last score is
  // never compared.
  int tier = 1;
  while (tier < int(tiers.size()) && tiers.Find(tier).Number("score") < double(integral)) ++tier;
  return tiers.Find(tier);
}

}  // namespace game
