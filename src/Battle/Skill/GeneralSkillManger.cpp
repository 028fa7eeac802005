/*
 * Plays a skill by the type in its row, with two lists as its state: releases whose missiles are
 * flying or still due, and zones that lie on the ground. The release methods launch the first
 * volley or lay a zone at once. After that updateSkill lands missiles whose effect is over,
 * launches the next volley in time, and clears finished releases and expired zones. Land turns a
 * landing into an explosion, a zone or soldiers. Units walking in and out are matched to a zone by
 * its index.
 */
#include "Battle/Skill/GeneralSkillManger.h"

#include <algorithm>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Battle/ShakeManager.h"
#include "Battle/Skill/FocusFire.h"
#include "Battle/Skill/Skill_HitLogic.h"
#include "Battle/Skill/TargetLayers.h"
#include "Data/ConfigData/EffectConfigData.h"
#include "Data/ConfigData/GeneralTables.h"
#include "host/Clock.h"
#include "host/Ground.h"

namespace game {

using enum GeneralSkillType;

namespace {

Row FindSkill(const std::string& id) {
  const Row row = The<GeneralSkillConfigData>().Get(id);
  if (!row) Log("skillID:" + id + "is not in GeneralSkill.txt");
  return row;
}

GeneralSkillType TypeOf(const Row& skill) { return skill.Kind<GeneralSkillType>("Type"); }

// A buff that needs no missile to bring it.
bool IsZone(const Row& skill) {
  return TypeOf(skill) == buff && !skill.Id("Effect1") && !skill.Id("Effect2") && skill.Id("Effect3");
}

bool HasTwoLines(const Row& skill) { return skill.Id("Radius") && skill.Id("intervalLength_Y"); }

double Length(const Row& skill, const char* column) { return skill.Id(column) ? skill.Number(column) : 0; }

// With both columns set, intervalLength_Y parts the two missiles of a volley and only Radius moves
// the row on. Radius 4 and intervalLength_Y 3 give x offsets 0, 4, 8 for the player and 0, -4, -8
// for the enemy, each time with missiles at z 0 and 3. Otherwise at least one column is unset and
// counts as 0, and the step is the same for both sides.
host::Vec3 WayToNextVolley(const Row& skill, E_CAMP camp) {
  const double radius = Length(skill, "Radius");
  if (HasTwoLines(skill)) return {camp == E_CAMP::ENEMY ? -radius : radius, 0, 0};
  return {radius, 0, Length(skill, "intervalLength_Y")};
}

int VolleysOf(const Row& skill) {
  const GeneralSkillType type = TypeOf(skill);
  return type == pointBomb || type == buff ? 1 : skill.Whole("NUM");
}

// Interval has two uses: for volleys it is the pause between them, for a zone that is no mine it
// is the lifetime.
double LifeOf(const Row& zone) {
  return zone.Number(TypeOf(zone) == aerialMines ? "Effect3Time" : "Interval");
}

}  // namespace

// ---- Releases ----

void GeneralSkillManger::ReleaseSceneSkill(const std::string& id, const host::Vec3& point) {
  const Row skill = FindSkill(id);
  if (!skill || TypeOf(skill) == focusFire || TypeOf(skill) == callSolider) return;
  if (IsZone(skill)) return InitBuffEffect(skill, E_CAMP::PLAYER, point);
  // Load::Bombs holds for aerialMines too: here they explode on landing, while ReleaseAfterFly
  // makes them zones that wait for a unit.
  InitSkillMissile(skill, E_CAMP::PLAYER, point, Load::Bombs);
}

void GeneralSkillManger::ReleaseSkillByID(BattlePlayerData& sender, const std::string& id,
                                          const host::Vec3& point) {
  const Row skill = FindSkill(id);
  if (!skill) return;
  if (TypeOf(skill) == focusFire) {
    // A focus fire that doesn't come about leaves before the cooldown is set.
    if (!FocusFire(battle_, skill, point, enemyLayer, false)) return;
  } else if (IsZone(skill)) {
    InitBuffEffect(skill, sender.camp, point);
  } else {
    Brocast(UI_Battle_Event::PLANEFLYPAST);
  }
  sender.SetSkillState(id, E_SKILLSTATE::CDSTATE);
}

void GeneralSkillManger::ReleaseAfterFly(const BattlePlayerData& sender, const std::string& id,
                                         const host::Vec3& point) {
  const Row skill = FindSkill(id);
  if (!skill) return;
  if (TypeOf(skill) != callSolider) {
    const Load load = TypeOf(skill) == aerialMines ? Load::Mines : Load::Bombs;
    return InitSkillMissile(skill, sender.camp, point, load);
  }
  Release drops{skill, sender.camp, Load::Soldiers, point};
  AddNewSoldierFlyTrail(drops);
  skillBombEffectList_.push_back(std::move(drops));
}

// ---- What falls ----

void GeneralSkillManger::InitSkillMissile(const Row& skill, E_CAMP camp, const host::Vec3& point, Load load) {
  Release bombs{skill, camp, load, point};
  const auto before = skill.Id("Effect1");
  const BattleEffectActor* effect = before ? battle_.battleEffects.InitById(*before, point) : nullptr;
  // Kept as an id and looked up again at the first landing, since the effect can end before that.
  if (effect) bombs.preEffect = effect->id;
  AddNewMissile(bombs);
  skillBombEffectList_.push_back(std::move(bombs));
}

// The first volley starts at the point itself. Later ones either scatter around it, with ResPoint
// unmoved, or move ResPoint on by one step. startTime is set anew each time, so Interval counts
// from launch to launch, not from a landing.
void GeneralSkillManger::AddNewMissile(Release& bombs) {
  const Row skill = bombs.skillData;
  const bool isFirst = bombs.num++ == 0, isScattered = TypeOf(skill) == circleBomb;
  if (!isFirst && !isScattered) bombs.ResPoint += WayToNextVolley(skill, bombs.camp);
  std::vector points{bombs.ResPoint};
  if (!isFirst && isScattered) {
    points[0] = GetCirclePosition(battle_, bombs.ResPoint, skill.Number("Radius"));
  } else if (HasTwoLines(skill)) {
    points.push_back(bombs.ResPoint + host::Vec3(0, 0, skill.Number("intervalLength_Y")));
  }
  for (const host::Vec3& point : points) bombs.MissileList.push_back({InitFlyMissile(skill, point), point});
  bombs.startTime = host::GameTime();
}

// Without ground below it, it is the last one.
void GeneralSkillManger::AddNewSoldierFlyTrail(Release& drops) {
  const Row skill = drops.skillData;
  const host::Vec3 point =
      GetCirclePosition(battle_, drops.ResPoint, skill.Number("Radius")) + host::Vec3(0, 0.5, 0);
  const int missile = InitFlyMissile(skill, point);
  const auto landing = host::SamplePosition(point, 1);
  // The missile is already under way, but without an entry it brings nobody, and no landing calls
  // for the next drop.
  if (!landing) return;
  drops.MissileList.push_back({missile, *landing});
  ++drops.num;
}

host::Vec3 GeneralSkillManger::LaunchPoint(const Row& skill) const {
  const host::Vec3 camera = battle_.mainCamera.Position();
  // Worked out for each launch, so x and y follow the camera while z stays at 30.
  return {camera.x + skill.Number("Position_x"), camera.y + skill.Number("Position_y"), 30};
}

int GeneralSkillManger::InitFlyMissile(const Row& skill, const host::Vec3& point) {
  return InitMissileEffect(battle_, {.effectId = skill.Text("Effect2"),
                                     .trailType = E_TRAIL_TYPE::PARABOLA,
                                     .startPos = LaunchPoint(skill),
                                     .endPos = point})
      .id;
}

void GeneralSkillManger::InitParachuteEffect(const Row& skill) {
  battle_.pool.GetItem(The<EffectConfigData>().GeteffectName(skill.Text("Effect2")))
      .obj.SetPosition(LaunchPoint(skill));
}

void GeneralSkillManger::updateSkill() {
  for (Release& release : skillBombEffectList_) {
    // TakeLanded has moved the landed flights out, so Land may add a new drop to MissileList
    // during this loop.
    for (const Flight& flight : TakeLanded(release)) Land(release, flight.EndPos);
    const Row skill = release.skillData;
    // At most one volley starts per call. Soldiers don't wait for Interval, as Land starts their
    // next drop itself.
    const bool isNextDue = release.load != Load::Soldiers && release.num < VolleysOf(skill) &&
                           SecondsSince(release.startTime) >= skill.Number("Interval");
    if (isNextDue) AddNewMissile(release);
  }
  std::erase_if(skillBombEffectList_, [](const Release& release) {
    // For soldiers num isn't asked: Land has by now launched any next drop, so an empty
    // MissileList means the end.
    const bool isDone = release.load == Load::Soldiers || release.num >= VolleysOf(release.skillData);
    return isDone && release.MissileList.empty();
  });
  const auto isOver = [](const BuffZone& zone) {
    return SecondsSince(zone.startTime) >= LifeOf(zone.skillData);
  };
  for (const BuffZone& zone : skillBuffEffectList_)
    if (isOver(zone)) battle_.pool.ReturnItem(zone.Res);
  std::erase_if(skillBuffEffectList_, isOver);
}

void GeneralSkillManger::ClearSkill() {
  skillBombEffectList_.clear();
  skillBuffEffectList_.clear();
}

std::vector<GeneralSkillManger::Flight> GeneralSkillManger::TakeLanded(Release& release) const {
  const auto flies = [this](const Flight& flight) {
    const BattleEffectActor* missile = battle_.battleEffects.GetEffect(flight.effect);
    return missile && !missile->IsEnd();
  };
  // Flying missiles move to the front and the landed ones form the returned tail, each part in its
  // old order: if the first and third of three have landed, the list becomes 2, 1, 3 and the tail
  // is 1, 3. An effect that can't be found any more counts as landed.
  const auto landed = std::ranges::stable_partition(release.MissileList, flies);
  std::vector<Flight> taken(landed.begin(), landed.end());
  release.MissileList.erase(landed.begin(), landed.end());
  return taken;
}

void GeneralSkillManger::Land(Release& release, const host::Vec3& point) {
  const Row skill = release.skillData;
  if (release.load == Load::Soldiers) {
    battle_.bornPoints.BornSoldierByPoint(skill.Text("airborne_troops"), point);
    // num counts the drops that found ground, so NUM 3 gives up to three, each launched as the one
    // before lands.
    if (release.num < skill.Whole("NUM")) AddNewSoldierFlyTrail(release);
    return;
  }
  ShakeManager_PlayBomb();
  // The exchange leaves -1 behind, so only the first landing of the release ends this effect.
  BattleEffectActor* before = battle_.battleEffects.GetEffect(std::exchange(release.preEffect, -1));
  if (before && !before->IsEnd()) before->Complete();
  if (release.load == Load::Mines) return InitBuffEffect(skill, release.camp, point);
  InitDataBombEffect(skill, point, {"Effect3", "hurtType", "damage_radius"});
  // For aerialMines the composite columns describe the explosion of a mine that a unit has
  // entered, not a zone.
  if (TypeOf(skill) != aerialMines && skill.Id("compositeEffectID"))
    InitcompositionBuffEffect(skill, release.camp, point,
                              {"compositeEffectID", "compositSkillType", "compositeBuffID"});
}

void GeneralSkillManger::InitDataBombEffect(const Row& skill, const host::Vec3& point,
                                            const BombColumns& columns) {
  battle_.battleEffects.InitById(skill.Text(columns.effect), point);
  // Any target type other than ENEMY takes in both layers.
  const bool isForEnemy = skill.Kind<SKILL_TARGETTYPE>(columns.target) == SKILL_TARGETTYPE::ENEMY;
  SetBoomExplosionEx(battle_, point, skill.Number(columns.radius),
                     isForEnemy ? enemyLayer : ownLayer | enemyLayer, skill.Number("hurtValue"));
}

// ---- Zones ----

void GeneralSkillManger::InitBuffEffect(const Row& skill, E_CAMP camp, const host::Vec3& point) {
  InitcompositionBuffEffect(skill, camp, point, {"Effect3", "hurtType", "buffID"});
}

void GeneralSkillManger::InitcompositionBuffEffect(const Row& skill, E_CAMP camp, const host::Vec3& point,
                                                   const ZoneColumns& columns) {
  const std::string name = The<EffectConfigData>().GeteffectName(skill.Text(columns.effect));
  const LuaGameObjectPoolItemRef item = battle_.pool.GetItem(name);
  if (!item) return;
  const int index = battle_.factory.GetActorId(E_BATTLE_ACTOR_TYPE::BUFF);
  // The index is both the key of the entry and the end of the object's name: "fx" with index 12
  // becomes "fx12".
  item.obj.SetName(name + std::to_string(index));
  item.obj.SetPosition(point);
  const auto target = skill.Kind<SKILL_TARGETTYPE>(columns.target);
  SetEffectLayer(item.obj, camp, target);
  const host::Object box = item.obj.FindChild("buff_box");
  if (!box) LogError(name + "没有buff_box");
  SetEffectLayer(box, camp, target);
  skillBuffEffectList_.push_back({index, skill, skill.Text(columns.buff), point, host::GameTime(), item});
}

void GeneralSkillManger::AddBuffSkilltotargetList(int index, int actor) {
  const auto zone = std::ranges::find(skillBuffEffectList_, index, &BuffZone::index);
  BattleUnitActor* unit = battle_.actors.GetUnit(actor);
  if (zone == skillBuffEffectList_.end() || !unit) return;
  if (TypeOf(zone->skillData) == aerialMines) {
    // Copied first, since the erase invalidates the iterator. The entry is gone before the
    // explosion, so a second unit finds no zone and the mine goes off once.
    const BuffZone mine = *zone;
    skillBuffEffectList_.erase(zone);
    battle_.pool.ReturnItem(mine.Res);
    return InitDataBombEffect(mine.skillData, mine.EndPos,
                              {"compositeEffectID", "compositSkillType", "Radius"});
  }
  unit->buffManager.AddAreaBuff(zone->buffID);
  zone->playerTargetList.push_back(actor);
}

void GeneralSkillManger::RemoveBuffSkilltotargetList(int index, int actor) {
  const auto zone = std::ranges::find(skillBuffEffectList_, index, &BuffZone::index);
  // An actor that this zone hasn't listed loses no buff here. A listed one is taken off even if
  // his unit no longer exists.
  if (zone == skillBuffEffectList_.end() || std::erase(zone->playerTargetList, actor) == 0) return;
  if (BattleUnitActor* unit = battle_.actors.GetUnit(actor)) unit->buffManager.RemoveBuff(zone->buffID);
}

}  // namespace game
