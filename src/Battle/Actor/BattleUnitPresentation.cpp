/*
 * Gives a unit its textures, shadows, boss marks and sounds. Shadow objects and marks are attached
 * to the pooled model and outlive the unit, so adding one first looks for what an earlier user
 * left there. The unit itself remembers only the shadows now running, in shadowList_, and its one
 * walking loop, in walkObj_.
 */
#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/ShadowConfigData.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Global/DeviceLevel.h"
#include "UI/AudioManager.h"

// What is seen and heard of a unit.
namespace game {

void BattleUnitActor::ChangeTexture(host::E_BATTLE_MODEL_TEXTURE texture) {
  if (!IsInfantry()) actorComponent_.ChangeTexture(texture);
}

// ---- Shadows and the mark of a boss. They stay on the model and are found again when it is reused ----

void BattleUnitActor::SetShadow() {
  if (DEVICE_LEVEL() == host::DevicePropertyLevel::LOW) return;
  if (IsInfantry()) {
    // A soldier gets a shadow under each foot bone that his model has, turned like the model and
    // not like the bone.
    for (const char* bone : {"Bip001 Footsteps", "Bip002 Footsteps"})
      if (const host::Object foot = sprite.FindChild(bone)) AddShadow(foot, {0, 0, 1}, sprite.Rotation());
  } else {
    AddShadow(sprite, {0, 1, 0}, sprite.Rotation());
  }
  if (!avatarData.isBoss) return;
  Brocast(UI_Battle_Event::BOSS_SHOW, *this);
  AddMark(sprite, "shadow_boss");
  if (!battle.nightTag) return;
  for (const char* lamp : {"deng", "deng1", "deng2"}) AddMark(sprite.FindChild(lamp), "Effect_CJ_chetoudeng");
}

void BattleUnitActor::AddShadow(const host::Object& parent, const host::Vec3& place,
                                const host::Quat& rotation) {
  // The object and its component are looked up separately: when no picture was found, the object
  // stays behind without a component, and the next call tries again.
  host::Object object = parent.ChildAt("ShadowObj");
  if (!object) {
    object = host::NewObject("ShadowObj");
    object.SetParent(parent);
    object.IdentityTransform();
    object.SetLocalPosition(place);
    object.SetRotation(rotation);
  }
  auto shadow = object.GetComponent<host::BattleUnitActorShadow>();
  if (!shadow) {
    const auto& look = soliderModelData.shadow;
    const auto uv = look ? The<ShadowConfigData>().GetShadowUV(look->id) : std::nullopt;
    if (!uv) return;
    shadow = object.AddComponent<host::BattleUnitActorShadow>();
    shadow.SetShadowData("Materials/Tex_shadow", uv->from, uv->to, look->size.y, look->size.x);
  }
  shadow.BeginShadow();
  shadowList_.push_back(shadow);
}

void BattleUnitActor::AddMark(const host::Object& parent, const std::string& effect) const {
  // A copy's name ends in "(Clone)", and by this a mark from an earlier use is found, so a reused
  // model doesn't collect a second one. A lamp that the model lacks arrives here as an empty
  // parent.
  if (!parent || parent.FindChild(effect + "(Clone)")) return;
  const host::Object mark = battle.pool.GetItem(effect).obj;
  mark.SetParent(parent);
  mark.IdentityTransform();
}

void BattleUnitActor::RemoveShadow() {
  // The shadows are stopped but not removed, so AddShadow can start them again on the same model.
  for (const auto& shadow : shadowList_) shadow.StopShadow();
  shadowList_.clear();
}

// ---- Sounds ----

void BattleUnitActor::PlaySound(const std::string& sound) const {
  if (!sound.empty()) The<AudioManager>().PlayOneShotWithLimit(sound, sprite);
}

// Where he fell: his model may be another's before the sound ends.
void BattleUnitActor::PlayDeathSound() const {
  const std::string& sound = soliderModelData.deathSound;
  if (!sound.empty()) The<AudioManager>().PlayOneShotByPositionWithLimit(sound, Position());
}

void BattleUnitActor::PlayWalkSound() {
  const std::string& sound = soliderModelData.walkSound;
  // UpdateMove asks for this in every frame of following; while walkObj_ is set, no second loop
  // starts on top of the first.
  if (!sound.empty() && !walkObj_) walkObj_ = The<AudioManager>().PlayLoopSoundWithLimit(sound, sprite);
}

void BattleUnitActor::StopWalkSound() {
  // Emptied in the same step, so a second call does nothing and the next walk can start a new
  // loop.
  if (const auto sound = std::exchange(walkObj_, {})) sound->StopLoop();
}

}  // namespace game
