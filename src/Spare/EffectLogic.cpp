/*
 * Shows effects in the scene, moves them frame by frame and gives their objects back to a pool.
 * Add hands out a number and asks for the asset; when that arrives, Set_Effect takes an object
 * from the pool and enters it in effects_. UpdateEffect then moves each entry along its track
 * until it is marked complete, and DeleteCompleted alone removes entries. The number is the key by
 * which SetEffectComplete finds an effect.
 */
#include "Spare/EffectLogic.h"

#include <glm/geometric.hpp>

#include "Data/ConfigData/EffectConfigData.h"
#include "Spare/Layers.h"
#include "Spare/Movement.h"
#include "host/Assets.h"
#include "host/Clock.h"

namespace game {

using host::Vec3;

int EffectLogic::Add(const SceneEffect& effect) {
  // The number is fixed now, though the asset may come later; until then SetEffectComplete finds
  // nothing under it. Owner and target are tested on arrival because they may have vanished
  // meanwhile.
  const auto start = [this, number = ++last_, effect](host::Object asset) {
    if (asset && effect.owner && effect.target) Set_Effect(number, effect, asset);
  };
  host::GameObjectNeedCallback(effect.sourceName, scope_.Late(start));
  return last_;
}

auto EffectLogic::TrackOf(const std::string& type) -> Track {
  constexpr std::pair<const char*, Track> tracks[] = {{"straight", Track::Straight},
                                                      {"fly", Track::Fly},
                                                      {"parabola", Track::Parabola},
                                                      {"fixedpoint", Track::FixedPoint},
                                                      {"fire", Track::Fire}};
  for (const auto& [name, track] : tracks) {
    if (name == type) return track;
  }
  // An unknown type doesn't fail: the effect stays in place until its time is over.
  return Track::Still;
}

void EffectLogic::Set_Effect(int number, const SceneEffect& effect, host::Object asset) {
  const Effect* row = The<EffectConfigData>().Get(effect.effect);
  if (!row) return;
  // The first use of an asset gives the pool a clone as its original, named by the sourceName
  // under which the pool is asked below.
  if (!pool_.GetResource(effect.sourceName, 1)) {
    const host::Object original = asset.Clone();
    original.SetName(effect.sourceName);
    pool_.CreatResource(original);
  }
  const int pooled = *pool_.FindResources(effect.sourceName);
  const host::Object sprite = pool_.GetResource(effect.sourceName, pooled);
  sprite.SetName(effect.spriteName);
  if (const host::Object alertBox = sprite.ChildAt(effect.spriteName + "/alert_box")) {
    const auto layer = effect.ofPlayer ? E_GAMEOBJECT_LAYER::SELFBULLET : E_GAMEOBJECT_LAYER::ENEMYBULLET;
    // Setting a layer doesn't reach children, so the box needs a call of its own.
    GlobalFunction_SetLayer(sprite, layer);
    GlobalFunction_SetLayer(alertBox, layer);
  }
  // Both positions are taken once, so a target that moves later isn't followed.
  const Playing& playing = effects_[number] = {.effect = effect,
                                               .track = TrackOf(row->type),
                                               .lifeTime = row->lifeTime,
                                               .speed = row->speed,
                                               .pooled = pooled,
                                               .sprite = sprite,
                                               .startPos = effect.owner.Position(),
                                               .endPos = effect.target.Position()};
  // Without a muzzle the sprite is neither placed nor turned.
  if (FollowMuzzle(playing)) sprite.SetLocalRotation(effect.owner.LocalRotation());
}

bool EffectLogic::FollowMuzzle(const Playing& playing) {
  const host::Object muzzle = playing.effect.owner.ChildAt(playing.effect.ownerID + "/firePos");
  if (muzzle) playing.sprite.SetPosition(muzzle.Position());
  return bool(muzzle);
}

void EffectLogic::Move(Playing& playing) {
  const host::Object& sprite = playing.sprite;
  const double seconds = host::FrameTime();
  switch (playing.track) {
    case Track::Still: break;
    case Track::Straight:
    // Sinks slightly on its way: a speed of 20 in a frame of 0.05 seconds moves it 1 along z and
    // 0.005 down.
    case Track::Fly: sprite.Move({0, -0.1 * seconds, playing.speed * seconds}); break;
    case Track::Parabola:
      // The speed is that of the effect passed to Add, not that of the row.
      playing.complete = SetEffectFlyParabola(sprite, playing.startPos, playing.endPos, playing.effect.speed,
                                              playing.effect.elevation);
      break;
    case Track::FixedPoint: {
      const Vec3 point = playing.endPos - Vec3(0, 1.2, 0);
      // Tested before the step, so the effect ends in the frame after it has come within 0.2 of
      // the point.
      playing.complete = glm::distance(sprite.Position(), point) <= 0.2;
      if (playing.complete) break;
      sprite.LookAt(point);
      sprite.Move({0, 0, playing.speed * seconds});
      break;
    }
    case Track::Fire:
      // Sticks to the muzzle in each frame and ends as soon as the muzzle is gone.
      if (playing.effect.owner && !playing.effect.ownerID.empty()) playing.complete = !FollowMuzzle(playing);
      break;
  }
}

void EffectLogic::UpdateEffect() {
  std::vector<std::function<void()>> hits;
  for (auto& [number, playing] : effects_) {
    if (playing.complete) continue;
    // An effect that runs out of time ends without onHit, even a parabola still in the air.
    if (playing.curtime >= playing.lifeTime) {
      playing.complete = true;
      continue;
    }
    playing.curtime += host::FrameTime();
    Move(playing);
    // The callback is copied because its entry is erased before it runs. It runs outside the loop,
    // so it may itself add or clear effects without upsetting the iteration.
    if (playing.complete && playing.track == Track::Parabola) hits.push_back(playing.effect.onHit);
  }
  DeleteCompleted();
  for (const auto& hit : hits) {
    if (hit) hit();
  }
}

void EffectLogic::SetEffectComplete(int number) {
  const auto found = effects_.find(number);
  if (found != effects_.end() && found->second.track == Track::Fly) found->second.complete = true;
}

void EffectLogic::ClearEffectTable() {
  // Ends the scope of pending assets first, then marks all entries complete so that their objects
  // go back to the pool; no onHit is called.
  scope_.End();
  for (auto& [number, playing] : effects_) playing.complete = true;
  DeleteCompleted();
}

void EffectLogic::DeleteCompleted() {
  std::erase_if(effects_, [this](const auto& entry) {
    const Playing& playing = entry.second;
    // The pooled index is lost with the entry, so the object has to go back before the erasure.
    if (playing.complete) pool_.DeleteResource(playing.effect.sourceName, playing.pooled);
    return playing.complete;
  });
}

}  // namespace game
