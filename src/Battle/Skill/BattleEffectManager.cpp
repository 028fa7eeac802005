/*
 * Creates, ages and clears away the effects of a battle on pooled objects. InitById gives an
 * effect the next id and a picture or an empty object; Update ages it until its time is over or
 * somebody calls Complete, and later hands the object back to the pool. Ids only rise and the list
 * keeps the living in their order, which GetEffect's binary search relies on.
 */
#include "Battle/Skill/BattleEffectManager.h"

#include <algorithm>
#include <fmt/format.h>

#include "Battle/BattleScene.h"
#include "Data/ConfigData/EffectConfigData.h"
#include "Global/DeviceLevel.h"
#include "UI/AudioManager.h"
#include "host/Clock.h"
#include "host/Presentation.h"

namespace game {

void BattleEffectActor::Init(LuaGameObjectPoolItemRef item, const host::Vec3& position,
                             const host::Quat& rotation) {
  resFromPool_ = item;
  item.obj.SetActive(false);
  item.obj.SetActive(true);
  item.obj.SetName(fmt::format("Effect{}", id));
  if (effectType_ == E_SKILL_EFFECT_TYPE::HIT_EFFECT) {
    item.obj.SetLocalRotation(rotation);
  } else {
    item.obj.SetRotation(rotation);
  }
  item.obj.SetPosition(position);
  item.trailRander.time(0.6);
  // Its box would only be in the way of others.
  for (const char* box : {"hurt_box", "alert_box"}) item.obj.ChildAt(box).SetActive(false);
}

void BattleEffectActor::PlaySound() {
  const auto& sound = missile.soundId ? missile.soundId : effectCfg->sound;
  if (sound) soundObj_ = The<AudioManager>().PlayAudio(*sound, sprite());
}

void BattleEffectActor::InstanceBoomMark(const host::Vec3& position) {
  const auto& crater = effectCfg->crater;
  if (!crater || DEVICE_LEVEL() == host::DevicePropertyLevel::LOW) return;
  // With a probability of 30, a draw of 31 or more leaves no crater.
  if (looks_->Between(1, 100) > crater->probability) return;
  host::BoomMark::InstanceBoomMark(position, crater->size, crater->size, crater->fadeIn, crater->time,
                                   crater->fadeOut)
      .BeginBoomMark();
}

void BattleEffectActor::Complete() {
  state_ = E_EFFECT_STATE::COMPLETE;
  // Runs after the state has changed, so the handler finds IsEnd true, and from a copy, so it may
  // replace onEnd meanwhile.
  if (const auto handler = onEnd) handler();
  resFromPool_.Hide();
  resFromPool_.trailRander.time(0);
  onTrigger = nullptr;
  if (soundObj_) soundObj_.Stop();
}

// A trail needs a second to fade.
void BattleEffectActor::Update() {
  constexpr double fading = 1;
  if (effectType_ == E_SKILL_EFFECT_TYPE::SCENE_EFFECT) return;
  if (state_ == E_EFFECT_STATE::PLAY) {
    liveTime_ += host::FixedStep();
    if (liveTime_ > lifeTime_) Complete();
  } else if (resFromPool_.type == LuaPoolResourceTypeEnum::trailRanderer && countTime_ < fading) {
    countTime_ += host::FixedStep();
  } else {
    state_ = E_EFFECT_STATE::RETURN;
  }
}

BattleEffectActor* BattleEffectManager::InitById(const std::string& effectId, const host::Vec3& position,
                                                 const host::Quat& rotation, E_SKILL_EFFECT_TYPE type) {
  ++index_;
  const Effect* row = The<EffectConfigData>().Get(effectId);
  if (!row) {
    Log(effectId + "is not exist in effectlist");
    return nullptr;
  }
  const LuaGameObjectPoolItemRef picture = battle_.pool.GetItem(row->Asset());
  if (!picture && !row->Asset().empty()) LogError("BattleEffectActor:InitById effectNot found " + row->name);
  BattleEffectActor& effect = CreateEffect();
  effect.id = index_;
  effect.effectCfg = row;
  effect.effectType_ = type;
  effect.lifeTime_ = row->lifeTime;
  effect.looks_ = &looks_;
  effect.isSeen_ = bool(picture);
  effect.Init(picture ? picture : GetUnseen(*row), position, rotation);
  return &effect;
}

LuaGameObjectPoolItemRef BattleEffectManager::GetUnseen(const Effect& row) const {
  if (const auto item = battle_.pool.GetItem(row.id)) return item;
  // Goes into the pool under the row's id first and is then taken out, so that it can be returned
  // and used again like a picture.
  battle_.pool.CreateItem(host::NewObject(row.id));
  return battle_.pool.GetItem(row.id);
}

BattleEffectActor& BattleEffectManager::CreateEffect() {
  if (living_ == effectList_.size()) effectList_.push_back(std::make_unique<BattleEffectActor>());
  // Resets what an earlier use left behind. The list holds pointers, so an effect stays at its
  // address when the vector grows.
  return *effectList_[living_++] = {};
}

BattleEffectActor* BattleEffectManager::GetEffect(int id) const {
  const auto end = effectList_.begin() + std::ptrdiff_t(living_);
  const auto found = std::lower_bound(effectList_.begin(), end, id,
                                      [](const auto& effect, int number) { return effect->id < number; });
  return found != end && (*found)->id == id ? found->get() : nullptr;
}

void BattleEffectManager::AddBuffSkillToTargetList(int id, BattleActor& actor) const {
  const BattleEffectActor* effect = GetEffect(id);
  // Calls a copy, because the handler may complete the effect, which clears onTrigger.
  if (const auto handler = effect ? effect->onTrigger : nullptr) handler(actor);
}

void BattleEffectManager::Update() {
  std::size_t kept = 0;
  for (std::size_t i = 0; i < living_; ++i) {
    if (effectList_[i]->state_ != BattleEffectActor::E_EFFECT_STATE::RETURN) {
      // Swapping keeps the living in order: of 1, 2, 3 with 2 to be returned, the list becomes 1,
      // 3, 2 with two living.
      std::swap(effectList_[kept++], effectList_[i]);
    } else {
      battle_.pool.ReturnItem(effectList_[i]->resFromPool_);
    }
  }
  living_ = kept;
  // living_ is set by now and the loop ends at kept: an effect that an onEnd creates here goes
  // behind the living and ages from the next frame on.
  for (std::size_t i = 0; i < kept; ++i) effectList_[i]->Update();
}

}  // namespace game
