/*
 * Keeps the spawn points of a stage and sends units out of them. ParseBornPoint reads a point with
 * its waves and way lines; after that InitSelfBornList orders the player's points from front to
 * back for GetBornPointOf. Update moves points through their states: PAUSE waits for the next
 * wave, ACTIVE sends units, and CheckEnd leads back to PAUSE or to an end. The player's points
 * send no waves; his units come by card through BornByCard. Soldiers dropped by a skill get a
 * point of their own, which the next drop replaces.
 */
#include "Battle/Stage/BattleBornManager.h"

#include <algorithm>

#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/EffectConfigData.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/PlayerData/CardData.h"
#include "Framework/Fault.h"
#include "Framework/Find.h"
#include "Scenes/SceneFields.h"
#include "host/Clock.h"

namespace game {

using enum E_BORNPOINT_STATE;

namespace {

// The count can pass the total, since a team goes out whole: 2 at a time with a total of 5 ends at
// 6.
bool IsDone(const Wave& wave) { return wave.curBornCount >= wave.curTotle; }

void CheckEnd(BattleBornPoint& point, bool isWaveOver) {
  if (isWaveOver) point.state = PAUSE;
  // Comes after the pause because it overrides it. A repeatable point ends as CLOSE, from which
  // ActivateEnemyPointsBefore can wake it, any other as INACTIVE. A point without waves ends at
  // once.
  if (std::ranges::all_of(point.CurWaveList, IsDone))
    point.state = point.canBeActiveRepeat ? CLOSE : INACTIVE;
}

std::vector<std::string> WayLines(const SceneFields& properties) {
  // Field 16 holds the number of lines, which follow from 17 on. Positions count from 1, hence
  // size() + 1: with a count of 3 but 18 fields in all, 17 and 18 are read. If no name is found
  // there, field 9 serves as the one line.
  constexpr std::size_t first = 17;
  const std::size_t end = first + std::max(0, ToWhole(properties.Text(16)));
  std::vector<std::string> names;
  for (std::size_t i = first; i < std::min(end, properties.size() + 1); ++i) {
    if (std::string name = properties.Text(i); !name.empty()) names.push_back(name);
  }
  if (names.empty() && !properties.Text(9).empty()) names.push_back(properties.Text(9));
  return names;
}

}  // namespace

void BattleBornPoint::Reset() {
  state = CLOSE;
  CurDelayTime = fMaxBornDelay;
  // Both clocks start full, so the first unit of a queue need not wait nUnitTime, and a point that
  // begins in PAUSE turns active at the first Update. The delay of fMaxBornDelay still has to run
  // out before anyone comes.
  CurQueueTime = nUnitTime;
  CurWaveTime = nBatchTime;
  for (Wave& wave : CurWaveList) wave.curBornCount = 0;
  ResetWaveList();
}

void BattleBornPoint::ResetWaveList() {
  for (Wave& wave : CurWaveList) wave.curSingle = wave.maxSingle;
}

std::string BattleBornPoint::GetWayLine() {
  if (wayLineList.empty()) return "";
  const std::string& line = wayLineList[selectIndex];
  selectIndex = (selectIndex + 2) % wayLineList.size();
  return line;
}

void BattleBornManager::ParseBornPoint(host::Object object, const SceneFields& properties) {
  const auto number = [&](std::size_t position) { return properties.Number(position).value_or(0); };
  const auto flag = [&](std::size_t position) { return properties.Text(position) == "True"; };
  BattleBornPoint& point = Add({.name = object.Name(),
                                .sprite = object,
                                .pos = object.Position(),
                                .nCamp = E_CAMP(ToWhole(properties.Text(3))),
                                .fBornPlaceRadius = number(7),
                                .nBornType = E_BORNTYPE(ToWhole(properties.Number(4).value_or(-1))),
                                .nUnitTime = number(5),
                                .nBatchTime = number(6),
                                .fMaxBornDelay = number(11),
                                .bBornStay = flag(10),
                                .preBornPoint = properties.Text(12),
                                .canBeActiveRepeat = properties.Flag(13),
                                .bornTipID = properties.Id(14),
                                .bornEffectName = The<EffectConfigData>().GeteffectName(properties.Id(15)),
                                .wayLineList = WayLines(properties)});
  battle_.resources.AddEffectToPreLoadList(point.bornEffectName);
  const bool isOwn = point.nCamp == E_CAMP::PLAYER;
  // Reset sets CLOSE, so it must come before the starting state below. Of several marked points
  // that are not the player's, the last one read becomes enemyBornPoint_.
  point.Reset();
  if (flag(2)) {
    point.state = isOwn ? ACTIVE : PAUSE;
    if (!isOwn) enemyBornPoint_ = point.name;
  }
  // Semicolons part the waves and commas their fields: a,10,2;b,5,1 means ten of a, two at a time,
  // and five of b, one at a time.
  for (const std::string& wave : properties.Cut(8, ';')) AddWave(point, {wave, ','});
  for (const std::string& line : point.wayLineList) battle_.wayPoints.AddWayLine(line, point.nCamp);
}

void BattleBornManager::AddWave(BattleBornPoint& point, const SceneFields& fields) {
  const std::string soldier(trim(fields.Text(1)));
  if (soldier.empty()) return;
  const SoldierBasic* row = The<SoldierBasicInfo>().Get(soldier);
  // The player's points need no squad here, as his units get theirs in BornByCard; the 0 merely
  // passes the check below.
  const auto squad = point.nCamp == E_CAMP::PLAYER ? 0 : BornSolider(soldier, point);
  if (!row || !squad) return;
  std::erase_if(point.CurWaveList, [&](const Wave& known) { return known.name == soldier; });
  point.CurWaveList.push_back({.name = soldier,
                               .curTotle = ToWhole(fields.Text(2)),
                               .maxSingle = ToWhole(fields.Text(3)),
                               .singlePopulation = row->population,
                               .itemID = *squad});
  point.ResetWaveList();
  battle_.resources.AddSoldierModelToPreLoadList(*row);
}

// One with the name of another takes its place; units keep the point at which they appeared.
BattleBornPoint& BattleBornManager::Add(BattleBornPoint point) {
  auto added = std::make_unique<BattleBornPoint>(std::move(point));
  for (auto& known : bornPointList_) {
    if (known->name != added->name) continue;
    // The old point is kept, not destroyed, so references to it stay valid. The new one takes over
    // its position in the list.
    replacedPoints_.push_back(std::exchange(known, std::move(added)));
    return *known;
  }
  return *bornPointList_.emplace_back(std::move(added));
}

BattleBornPoint* BattleBornManager::GetBornPoint(const std::string& name) const {
  for (const auto& point : bornPointList_)
    if (point->name == name) return point.get();
  return nullptr;
}

void BattleBornManager::SetBornPointState(const std::string& name, E_BORNPOINT_STATE state) {
  BattleBornPoint* point = GetBornPoint(name);
  if (!point) throw Fault("BornPoint:" + name + "Is nil,Check the config please!");
  point->state = state;
}

// The foremost point is nobody's predecessor, or any where they run in a circle; the chain goes back from
// there.
void BattleBornManager::InitSelfBornList() {
  std::vector<BattleBornPoint*> points;
  for (const auto& point : bornPointList_)
    if (point->nCamp == E_CAMP::PLAYER) points.push_back(point.get());
  if (points.empty()) return;
  // If C names B and B names A as predecessor, nobody names C, so the queue becomes C, B, A. The
  // points must have been read before, as the queue holds plain pointers and would not follow a
  // replacement in Add.
  const auto first = std::ranges::find_if(points, [&](const BattleBornPoint* point) {
    return std::ranges::find(points, point->name, &BattleBornPoint::preBornPoint) == points.end();
  });
  BattleBornPoint* point = first != points.end() ? *first : points.front();
  while (point && !Contains(selfBornPointQueue_, point)) {
    selfBornPointQueue_.push_back(point);
    const std::string& previous = point->preBornPoint;
    point = previous.empty() ? nullptr : GetBornPoint(previous);
    if (!previous.empty() && !point) LogWarning("there is no spawn point " + previous);
  }
  if (point) LogWarning("the spawn points before " + point->name + " run in a circle");
}

BattleBornPoint* BattleBornManager::GetBornPointOf(E_CAMP camp) const {
  if (camp != E_CAMP::PLAYER) return GetBornPoint(enemyBornPoint_);
  for (BattleBornPoint* point : selfBornPointQueue_) {
    // From the front backwards, the first active point whose predecessor is active too. In C, B, A
    // with B shut, C is passed over and A, which has none before it, is taken if active.
    const BattleBornPoint* previous = GetBornPoint(point->preBornPoint);
    if (point->state == ACTIVE && (!previous || previous->state == ACTIVE)) return point;
  }
  return nullptr;
}

// ---- Waves ----

void BattleBornManager::Update() {
  for (std::size_t i = 0; i < bornPointList_.size(); ++i) {
    BattleBornPoint& point = *bornPointList_[i];
    if (point.state == PAUSE) {
      point.CurWaveTime += host::FixedStep();
      if (point.CurWaveTime <= point.nBatchTime) continue;
      point.state = ACTIVE;
      point.CurWaveTime = 0;
      point.ResetWaveList();
    } else if (point.state == ACTIVE && point.nCamp != E_CAMP::PLAYER) {
      // Runs down before the first wave, and nothing in Update fills it again; later waves wait
      // out nBatchTime instead.
      if (point.CurDelayTime > 0) {
        point.CurDelayTime -= host::FixedStep();
      } else if (point.nBornType == E_BORNTYPE::TEAM) {
        BornArmyFromTeam(point);
      } else if (point.nBornType == E_BORNTYPE::QUEUE) {
        BornArmyFromQueue(point);
      }
    }
  }
}

void BattleBornManager::SendNext(const BattleBornPoint& point, Wave& wave) {
  battle_.factory.CreateBattleActor(
      {.squad = wave.itemID,
       .soldier = wave.name,
       .index = ++wave.curBornCount,
       .actorType = point.nCamp == E_CAMP::FRIEND ? E_ACTORTYPE::E_FRIEND : E_ACTORTYPE::E_MONSTER,
       .camp = point.nCamp,
       .bornPoint = point.name});
}

// Whole waves: a kind for which there is no room leaves this one out.
void BattleBornManager::BornArmyFromTeam(BattleBornPoint& point) {
  for (Wave& wave : point.CurWaveList) {
    // With 18 of 20 places taken, three units of 2 would make 24 and stay out, while two units of
    // 1 still fit. The wave counts as over even if nobody came.
    if (battle_.curEnemyPop + wave.singlePopulation * wave.curSingle > battle_.maxEnemyPop) continue;
    for (int i = 0; i < wave.curSingle; ++i) SendNext(point, wave);
  }
  CheckEnd(point, true);
}

// One at a time. While there is no room, the next one waits at the door.
void BattleBornManager::BornArmyFromQueue(BattleBornPoint& point) {
  if (point.CurQueueTime < point.nUnitTime) {
    point.CurQueueTime += host::FixedStep();
    return;
  }
  // Kinds go out in list order, one used up before the next. The clock goes back to 0 only with a
  // birth, so when there is no room the next Update tries again.
  const auto next =
      std::ranges::find_if(point.CurWaveList, [](const Wave& wave) { return wave.curSingle > 0; });
  if (next != point.CurWaveList.end() && battle_.curEnemyPop + 1 <= battle_.maxEnemyPop) {
    SendNext(point, *next);
    point.CurQueueTime = 0;
    --next->curSingle;
  }
  CheckEnd(point,
           std::ranges::all_of(point.CurWaveList, [](const Wave& wave) { return wave.curSingle <= 0; }));
}

// ---- Cards and squads ----

std::optional<double> BattleBornManager::BornByCard(int cardIndex, E_CAMP camp) {
  // Cards count from 1; at() throws for an index outside the list, 0 included.
  const CardData& card = *battle_.SideOf(camp).cardList.at(std::size_t(cardIndex) - 1).soldierDynamic;
  const BattleBornPoint* point = GetBornPointOf(camp);
  if (!point) {
    Log("BornLogic: Born_ByCard, cant find  acitve bornPoint");
    return {};
  }
  const Row row = The<CardConfigData>().Find(card.CardID);
  if (!row) {
    Log("BornLogic: GetArmyListByCard, Card.text is Error.CardID:" + card.CardID);
    return {};
  }
  const BattleCardData* squad = battle_.battleCardDataMgr.CreateBattleCardData(
      {.itemId = selfCardIndex_, .CardUID = card.ItemID, .aiId = row.Text("ai_id"), .camp = camp});
  if (!squad) return {};
  // The index moves on only once a squad exists, so a failed attempt uses up no number.
  return battle_.factory.CreateBattleActorByCard(selfCardIndex_++, card, camp, point->name);
}

std::optional<int> BattleBornManager::BornSolider(const std::string& soldier, const BattleBornPoint& point) {
  const SoldierBasic* row = The<SoldierBasicInfo>().Get(soldier);
  if (!row) {
    LogError("bornPoint: " + point.name + " avatar not found: " + soldier);
    return {};
  }
  const BattleCardData* squad = battle_.battleCardDataMgr.CreateBattleCardData(
      {.itemId = enemyCardIndex_, .aiId = row->aiId, .isStayFire = point.bBornStay, .camp = point.nCamp});
  if (!squad) return {};
  return enemyCardIndex_++;
}

// The name is fixed, so Add replaces the point of the last drop, while that one lives on for the
// units it brought.
BattleBornPoint& BattleBornManager::CreateBornPoint(const host::Vec3& position, E_CAMP camp) {
  return Add({.name = "AirBornPoint",
              .pos = position,
              .nCamp = camp,
              .fBornPlaceRadius = 1,
              .wayLineList = {"end_green01"}});
}

BattleUnitActor* BattleBornManager::BornSoldierByPoint(const std::string& soldier,
                                                       const host::Vec3& position) {
  const BattleBornPoint& point = CreateBornPoint(position, E_CAMP::FRIEND);
  const auto squad = BornSolider(soldier, point);
  if (!squad) return nullptr;
  return battle_.factory.CreateBattleActor({.squad = *squad,
                                            .soldier = soldier,
                                            .index = 1,
                                            .actorType = E_ACTORTYPE::E_FRIEND,
                                            .camp = E_CAMP::FRIEND,
                                            .bornPoint = point.name});
}

// For an x of 50, a closed enemy point at 30 wakes and one at 50 does not. INACTIVE points stay
// finished, and a woken one still has its delay to wait out.
void BattleBornManager::ActivateEnemyPointsBefore(double x) {
  for (const auto& point : bornPointList_)
    if (point->nCamp == E_CAMP::ENEMY && point->pos.x < x && point->state == CLOSE) point->state = ACTIVE;
}

void BattleBornManager::BornSoliderSucess(const BattleBornPoint& point) {
  if (!point.bornTipID.empty())
    Brocast(UI_Battle_Event::BATTLE_WARNIONG_TIP_SHOW, point.bornTipID, E_BATTLE_WARNING_TYPE::BORNPOINT_TIP);
}

}  // namespace game
