/*
 * Carries a unit's skill from choice to cooldown. ReleaseSkill picks it and leaves it READY while
 * the unit turns; TryToExecuteCurrentSkill starts it and its clock, and Update then plays the
 * timed actions frame by frame as long as IsCD holds. An emptied magazine, StopReleaseSkill or the
 * target's death before the start ends it early. The steps share state_, currentSkill_ and known_;
 * the last two are set together and stay set after the end. The periodic skill runs beside them,
 * on its own timer and its own ActorSkill.
 */
#include "Battle/Skill/ActorSkillManager.h"

#include <algorithm>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Battle/Rules/Damage.h"
#include "Battle/Skill/Skill_HitLogic.h"
#include "Data/ConfigData/EffectConfigData.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Framework/Find.h"
#include "host/Clock.h"

namespace game {

using enum E_BATTLE_ACTOR_STATE;

ActorSkillManager::ActorSkillManager(BattleUnitActor& player)
    : player_(player), common_(Know(0)), special_(Know(1)), periodic_(Know(3).data) {}

auto ActorSkillManager::Know(std::size_t number) const -> KnownSkill {
  // The constructor asks for 0, 1 and 3, so there must be at least four entries. An empty or
  // unknown id gives a KnownSkill without data; only the special and the periodic skill are tested
  // for that.
  const auto& id = player_.avatarData.skills[number];
  const ArmSkill* skill = id ? The<ArmySkillData>().Get(*id) : nullptr;
  if (!skill) return {};
  return {skill, skill->missileEffect && The<EffectConfigData>().Get(*skill->missileEffect)};
}

// ---- Release ----

bool ActorSkillManager::ChooseSpecialSkill(const BattleActor& target) const {
  const SoldierBasic& soldier = player_.avatarData;
  const BattleUnitActor* unit = target.AsUnit();
  if (!special_.data || !unit) return false;
  // With a ragePerShot of 25, four releases bring the rage to 100, and the fifth may be special.
  if (soldier.ragePerShot && rage < 100) return false;
  if (soldier.specialHealth && player_.currhealth > *soldier.specialHealth * player_.health) return false;
  return Contains(soldier.specialTargets, unit->avatarData.type);
}

// None when the skill isn't meant for him.
std::optional<ActorSkill> ActorSkillManager::SetTarget(const ArmSkill& data, const BattleActor& actor) const {
  ActorSkill skill{.skillData = &data,
                   .user = player_.actorId,
                   .camp = *player_.camp,
                   .attack = player_.attack,
                   .critical = player_.avatarData.critical,
                   .kind = player_.soliderModelData.secondType};
  const BattleActor& target = data.camp == SKILL_TARGETTYPE::SELF ? player_ : actor;
  if (!skill.FitsCamp(target)) return {};
  skill.target = target.actorId;
  skill.endPos = skill.GetSkillEndPos(target);
  skill.startPos = player_.firePosTransform.Position();
  return skill;
}

void ActorSkillManager::ReleaseSkill(const BattleActor& target) {
  if (player_.IsDead() || target.IsDead()) return;
  // The special one may be meant for others.
  auto skill = ChooseSpecialSkill(target) ? SetTarget(*special_.data, target) : std::nullopt;
  const bool isSpecial = skill.has_value();
  if (!isSpecial) skill = SetTarget(*common_.data, target);
  if (!skill) return;
  currentSkill_ = skill;
  currentSkill_->skillType = isSpecial ? E_SKILLTYPE::PARTICULAR : E_SKILLTYPE::COMMON;
  // Points into this object, so a copied manager would still refer to the old one's skills.
  known_ = isSpecial ? &special_ : &common_;
  state_ = E_SOLDIERSKILL_STATE::READY;
  tickTime_ = 0;
  rage += std::max(0., player_.avatarData.ragePerShot.value_or(0));
  currentAttackTarget = target.actorId;
  // Takes skill->target instead of the argument: for a SELF skill it is the unit itself.
  player_.TryRotateTurretFaceTarget(*player_.battle.actors.GetActor(skill->target));
}

void ActorSkillManager::TryToExecuteCurrentSkill() {
  if (state_ != E_SOLDIERSKILL_STATE::READY) return;
  state_ = E_SOLDIERSKILL_STATE::REALEASING;
  Execute(*currentSkill_);
  if (currentSkill_->skillType == E_SKILLTYPE::PARTICULAR) {
    rage = 0;
    player_.hud.ShowEmo(currentSkill_->skillData->icon);
  }
  player_.SetState(FIRE);
  lastFireTime_ = host::GameTime();
  cdElapsed_ = 0;
  cdTime_ = GetCurrentSkillCDTime();
}

void ActorSkillManager::Execute(ActorSkill& skill) {
  const BattleActor* target = player_.battle.actors.GetActor(skill.target);
  const host::Object& model = player_.sprite;
  const host::Object aiming = target == &player_ ? model : player_.Turret();
  // Without a separate turret the whole model turns at once and its local rotation counts; of a
  // turret the world rotation is taken as it stands.
  if (aiming == model && target && target != &player_) model.LookAt(target->Position());
  skill.startRot = aiming == model ? model.LocalRotation() : aiming.Rotation();
  RunTypeLogic(player_.battle, skill);
}

void ActorSkillManager::StopReleaseSkill() {
  if (!currentSkill_) return;
  if (BattleEffectActor* effect = player_.battle.battleEffects.GetEffect(known_->muzzleEffect))
    effect->Complete();
  // END stops UpdateActions, but the time since the last shot still counts in IsCD.
  state_ = E_SOLDIERSKILL_STATE::END;
}

// ---- Cooldown ----

// Buffs count at once, also for a cooldown that runs already.
double ActorSkillManager::GetCurrentSkillCDTime() const {
  const BuffSums& sums = player_.buffManager.Sums();
  if (currentSkill_->skillType != E_SKILLTYPE::COMMON) return currentSkill_->skillData->cooldown;
  return Cooldown(*currentSkill_->skillData, sums.Of(buffType::addAttackFps),
                  sums.Of(buffType::subAttackFps));
}

// Buffs don't cut a release short: the missiles for which the bare cooldown has time still leave.
bool ActorSkillManager::IsCD() const {
  if (!currentSkill_) return false;
  if (state_ == E_SOLDIERSKILL_STATE::READY) return true;
  const double seconds = SecondsSince(lastFireTime_);
  // If a buff shortens a cooldown of 2 seconds to 1 while missiles are due until 1.5, the unit
  // waits for those too, though no longer than the 2 seconds.
  return seconds < GetCurrentSkillCDTime() ||
         (HasMissilesToCome() && seconds < currentSkill_->skillData->cooldown);
}

bool ActorSkillManager::HasMissilesToCome() const {
  const ArmSkill& skill = *currentSkill_->skillData;
  if (state_ != E_SOLDIERSKILL_STATE::REALEASING || !known_->hasMissiles) return false;
  // Three missiles from 0.2 on, 0.1 apart, are due at 0.2, 0.3 and 0.4. The <= matches isDue,
  // which fires only once tickTime_ has passed the time.
  return tickTime_ <= skill.missileTime + (skill.missiles - 1) * skill.missileInterval;
}

void ActorSkillManager::UpdateCDTip() {
  // cdTime_ is fixed at the release, so buffs that come later change IsCD but not the bar. The
  // comparison also keeps a cdTime_ of 0 out of the division.
  if (!player_.hud.SkillCDTip || cdElapsed_ >= cdTime_) return;
  player_.hud.SkillCDTip.SetValue(cdElapsed_ / cdTime_);
  cdElapsed_ += host::FixedStep();
}

// ---- Frames ----

void ActorSkillManager::Update() {
  // Comes before IsCD, because READY makes the unit wait however much time has passed.
  if (state_ == E_SOLDIERSKILL_STATE::READY) ForgetDeadTarget();
  if (IsCD()) {
    if (state_ == E_SOLDIERSKILL_STATE::REALEASING) UpdateActions();
    UpdateCDTip();
  }
  if (!periodic_ || player_.avatarData.skillPeriod <= 0 || player_.IsDead()) return;
  tempTime_ += host::FixedStep();
  if (tempTime_ <= player_.avatarData.skillPeriod) return;
  tempTime_ = 0;
  ReleaseInteralTriggerSkill();
}

// Nobody goes on turning to one who has died: how long his body lies depends on the device.
void ActorSkillManager::ForgetDeadTarget() {
  const BattleActor* target = player_.battle.actors.GetActor(currentSkill_->target);
  if (target && !target->IsDead()) return;
  player_.StopRotateTurretFaceTarget();
  StopReleaseSkill();
}

// Each action is due in one frame. Its time is over when the cooldown is.
void ActorSkillManager::UpdateActions() {
  const double before = std::exchange(tickTime_, tickTime_ + host::FixedStep());
  // An action is due in the one frame whose span, from before up to but not including tickTime_,
  // holds its time. With steps of 0.02, a time of 0.03 falls in the second frame, from 0.02 to
  // 0.04; negative times count as 0 and fall in the first.
  const auto isDue = [&](double time) { return time < tickTime_ && std::max(time, 0.) >= before; };
  const ArmSkill& skill = *currentSkill_->skillData;
  if (skill.hasAnimation && isDue(skill.animationTime) && !player_.IsDead())
    player_.PlayAnimation(host::ActorAnimationType::FIRE, host::WrapMode::Once);
  if (skill.firstEffect && isDue(skill.firstEffectTime)) PlayMuzzleEffect();
  if (skill.playType == SKILLPLAYTYPE::ADDBUFF && isDue(skill.firstEffectTime)) AddBuff();
  for (int i = 0; known_->hasMissiles && i < skill.missiles; ++i)
    if (isDue(skill.missileTime + i * skill.missileInterval)) CreateMissile();
}

void ActorSkillManager::PlayMuzzleEffect() {
  const BattleEffectActor* effect = player_.battle.battleEffects.InitById(
      *currentSkill_->skillData->firstEffect, player_.firePosTransform.Position(), currentSkill_->startRot,
      E_SKILL_EFFECT_TYPE::FIRE_EFFECT);
  known_->muzzleEffect = effect ? effect->id : -1;
}

// A single one; several are given by hits alone.
void ActorSkillManager::AddBuff() {
  const auto& buffs = currentSkill_->skillData->buffs;
  if (buffs.size() != 1) return;
  const bool isForSelf = buffs[0].target == SoldierBuffEffectType::SELF;
  BattleUnitActor* holder = isForSelf ? &player_ : player_.battle.actors.GetUnit(currentSkill_->target);
  if (holder) holder->buffManager.AddBuff(buffs[0].id);
}

// Reloading waits for the magazine, whatever skills have emptied it.
void ActorSkillManager::CreateMissile() {
  const ArmSkill& skill = *currentSkill_->skillData;
  const BattleActor* target = player_.battle.actors.GetActor(currentSkill_->target);
  // Aims anew for each missile, so each gets its own error; once the target is dead or gone, the
  // last aim stays.
  if (target && !target->IsDead()) currentSkill_->endPos = currentSkill_->GetSkillEndPos(*target);
  InitMissileEffect(player_.battle, {.effectId = *skill.missileEffect,
                                     .trailType = skill.trail,
                                     .startPos = player_.firePosTransform.Position(),
                                     .endPos = currentSkill_->endPos,
                                     .startRot = player_.firePosTransform.Rotation(),
                                     .skill = *currentSkill_});
  // With a magazine of 5, the fifth missile since the last reload starts the next one. END then
  // drops what the release still had for later frames, while the cooldown runs on.
  if (++curBulletCount_ < skill.magazine) return;
  player_.SetState(RELOAD);
  curBulletCount_ = 0;
  state_ = E_SOLDIERSKILL_STATE::END;
}

// Beside the present skill, which goes on.
void ActorSkillManager::ReleaseInteralTriggerSkill() {
  // The unit itself is the target, so a skill for enemies yields none. Only Execute runs: the
  // animation, muzzle effect and timed missiles in UpdateActions belong to the current skill.
  if (auto skill = SetTarget(*periodic_, player_)) Execute(*skill);
}

}  // namespace game
