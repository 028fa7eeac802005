/*
 * Keeps a list of animation states for each unit and reckons by the game clock whether one is
 * still playing. AddState comes first, then AddClip on the state it returned, which lengthens that
 * state; PlayAnimation works out the end from the sum, and IsPlayingAnimation compares it with
 * GameTime. The data is found through the object, so these const handles can change it and copies
 * of them share it. Tank tracks and permitted transitions only go to the Journal.
 */
#include <algorithm>
#include <limits>

#include "host/Battlefield.h"
#include "host/Clock.h"
#include "host/headless/Components.h"
#include "host/headless/Journal.h"

// What is seen of a unit. Its animation needs no steps: a state knows when it ends.
namespace host {

using namespace headless;

namespace {

constexpr double never = std::numeric_limits<double>::infinity();
// The clock may fall short by a rounding error: with an end of 1 and a time of 0.9999999999 the
// state already counts as over.
constexpr double rest = 1e-9;  // of adding

}  // namespace

void AnimationSysytem_BattleActorAnimationState::AddClip(std::string_view clip, bool, double) const {
  auto* data = FindData<ActorAnimationData>(model_);
  const auto length = model_.GetComponent<Animation>().ClipLength(clip);
  // The clips of a state add up: 0.5 and 0.7 seconds lengthen it by 1.2. place_ is an index
  // because push_back may move the states, and after Reset an old one can lie past the end, hence
  // the check.
  if (data && length && place_ < int(data->states.size())) data->states[place_].seconds += *length;
}

void AnimationSysytem_BattleActorAnimationState::AddAccessState(
    const AnimationSysytem_BattleActorAnimationState& next) const {
  // The transition is not enforced: PlayAnimation does not ask for it.
  Journal(__func__, model_, place_, next.place_);
}

const ComponentKind& AnimationSysytem_BattleActorAnimationController::kind = kindOf<ActorAnimationData>;

void AnimationSysytem_BattleActorAnimationController::Reset() const {
  if (auto* data = FindData<ActorAnimationData>(*this)) *data = {};
}

AnimationSysytem_BattleActorAnimationState AnimationSysytem_BattleActorAnimationController::AddState(
    ActorAnimationType type) const {
  auto* data = FindData<ActorAnimationData>(*this);
  if (!data) return {{}, 0};
  data->states.push_back({type});
  return {*this, int(data->states.size()) - 1};
}

void AnimationSysytem_BattleActorAnimationController::PlayAnimation(ActorAnimationType type,
                                                                    WrapMode mode) const {
  auto* data = FindData<ActorAnimationData>(*this);
  // DEATH holds even after its end, so a late order to walk cannot raise the unit; DEATH itself
  // does not start again either.
  if (!data || data->running == ActorAnimationType::DEATH) return;
  const auto state = std::ranges::find(data->states, type, &ActorAnimationData::State::type);
  // An unknown type leaves the running one untouched. Of two states with the same type the first
  // is found.
  if (state == data->states.end()) return;
  data->running = type;
  // Playing the running type again moves its end: 1.2 seconds started at time 10 end at 11.2,
  // started anew at 11 they end at 12.2.
  data->end = mode == WrapMode::Loop ? never : GameTime() + state->seconds;
}

bool AnimationSysytem_BattleActorAnimationController::IsPlayingAnimation(ActorAnimationType type) const {
  const auto* data = FindData<ActorAnimationData>(*this);
  return data && data->running == type && GameTime() + rest < data->end;
}

const ComponentKind& BattleUnitActorComponent::kind = kindOf<UnitData>;
AnimationSysytem_BattleActorAnimationController BattleUnitActorComponent::animationController() const {
  return GetComponent<AnimationSysytem_BattleActorAnimationController>();
}

void BattleUnitActorComponent::ChangeTexture(E_BATTLE_MODEL_TEXTURE texture) const {
  Journal(__func__, *this, int(texture));
  Set(*this, &UnitData::texture, texture);
}
E_BATTLE_MODEL_TEXTURE BattleUnitActorComponent::Texture() const { return Get(*this, &UnitData::texture); }
void BattleUnitActorComponent::StartTankTrack() const { Journal(__func__, *this); }
void BattleUnitActorComponent::StopTankTrack() const { Journal(__func__, *this); }

}  // namespace host
