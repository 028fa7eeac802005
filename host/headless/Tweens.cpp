/*
 * Moves the position, scale or alpha of nodes between two values, one fixed step per tick. Start
 * enters a run in the list and writes its number into the tween; MoveTweens advances the tweens
 * whose number still matches. Stopping or restarting therefore only changes the number, and the
 * outdated run is swept out at the end of the next tick. The Tween methods look their data up on
 * each call and do nothing, or return an empty value, when it is gone.
 */
#include <algorithm>
#include <cmath>

#include "host/Clock.h"
#include "host/headless/Components.h"
#include "host/headless/Headless.h"
#include "host/headless/Journal.h"
#include "host/headless/Steps.h"

namespace host {

namespace headless {

namespace {

// A new tween leads from where its object stands to the same place.
struct PositionTweenData : DataOf<PositionTweenData, TweenData> {
  explicit PositionTweenData(const Node& node) { from = to = node.position; }
  void Apply(Node& node) const override {
    if (worldSpace) {
      HandleOf(&node).SetPosition(Value());
    } else {
      node.position = Value();
    }
  }
};

struct ScaleTweenData : DataOf<ScaleTweenData, TweenData> {
  explicit ScaleTweenData(const Node& node) { from = to = node.scale; }
  void Apply(Node& node) const override { node.scale = Value(); }
};

struct AlphaTweenData : DataOf<AlphaTweenData, TweenData> {
  explicit AlphaTweenData(const Node& node) {
    const WidgetData* widget = FindData<WidgetData>(node);
    // The alpha fills all three components, but only x is read back. Without a widget it starts at
    // 1 and Apply changes nothing.
    from = to = Vec3(widget ? widget->color.a : 1);
  }
  void Apply(Node& node) const override {
    if (WidgetData* widget = FindData<WidgetData>(node)) widget->color.a = Value().x;
  }
};

struct Run {
  Tween tween;
  int number;
  std::int64_t startFrame;
};
std::vector<Run> runs;  // in order of starting
// Counts on even after ForgetTweens. The first run gets 1, because 0 marks a tween that is not
// running.
int lastRun = 0;

// Frames added up again and again miss the end by less than this.
constexpr double nothingLeft = 1e-9;

TweenData* Find(const Tween& tween) {
  const Node* node = NodeOf(tween);
  return node ? static_cast<TweenData*>(FindData(*node, *tween.which)) : nullptr;
}

// The tween if it still plays the run.
TweenData* Find(const Run& run) {
  TweenData* tween = IsInScene(run.tween) ? Find(run.tween) : nullptr;
  return tween && tween->own.run == run.number ? tween : nullptr;
}

void Start(const Tween& tween, bool forward) {
  TweenData* data = Find(tween);
  if (!data) return;
  TweenData::Play& play = data->own;
  // A tween turned around in mid-play keeps what is left of its delay instead of waiting anew.
  if (play.run == 0) play.delayLeft = data->delay;
  // The new number outdates an earlier run, so a tween is not moved twice in a frame. The factor
  // stays: a tween that already stands at its end finishes with its next step unless it is reset
  // first.
  play.run = ++lastRun;
  play.forward = forward;
  play.seen = true;
  runs.push_back({tween, play.run, FrameCount()});
}

// Past an end, a loop starts over and a ping-pong turns back.
void GoRound(TweenData& tween) {
  TweenData::Play& play = tween.own;
  if (tween.style == TweenStyle::Loop) {
    play.factor = play.forward ? 0 : 1;
  } else {
    play.forward = !play.forward;
  }
}

// One frame further; true at the end of the play.
bool Step(TweenData& tween) {
  TweenData::Play& play = tween.own;
  if (play.delayLeft > nothingLeft) {
    play.delayLeft -= FixedStep();
    return false;
  }
  const double end = play.forward ? 1 : 0;
  // Seconds left after this frame. With a duration of 2, a factor of 0.25 and a step of 0.05, 1.45
  // are left and the factor becomes 1 - 1.45 / 2 = 0.275. A duration of 0 leaves nothing, so it
  // goes straight to the end without a division.
  const double left = std::abs(end - play.factor) * tween.duration - FixedStep();
  if (left > nothingLeft) {
    play.factor = end + (play.forward ? -left : left) / tween.duration;
    return false;
  }
  // What a frame overshoots is dropped, not carried into the next round.
  play.factor = end;
  if (tween.style == TweenStyle::Once) return true;
  // This comes before the caller applies the value, so a loop shows its start in this frame and a
  // ping-pong its end.
  GoRound(tween);
  return false;
}

}  // namespace

void TweenData::OnAppear(Node& node) {
  // Start and Stop both mark the tween as seen, so one that was played or stopped by hand does not
  // start by itself, nor does it start again when it reappears.
  if (playsWhenSeen && !own.seen) Start(Tween(*kind, HandleOf(&node)), true);
}

// The end is returned as it is, since the sum could miss it by rounding.
Vec3 TweenData::Value() const { return own.factor == 1 ? to : from + (to - from) * own.factor; }

void MoveTweens() {
  // A finished function may start others; they begin with the next frame.
  for (std::size_t i = 0, present = runs.size(); i < present; ++i) {
    // A copy, because a finished function may start a tween and make the list move.
    const Run run = runs[i];
    TweenData* tween = Find(run);
    if (!tween || run.startFrame == FrameCount()) continue;
    const bool ended = Step(*tween);
    tween->Apply(*NodeOf(run.tween));
    if (!ended) continue;
    // Cleared before the function is told: it may restart this very tween, and clearing afterwards
    // would wipe out the new run.
    tween->own.run = 0;
    Tell(tween->own.onFinished);
  }
  std::erase_if(runs, [](const Run& run) { return !Find(run); });
}

void ForgetTweens() { runs.clear(); }

}  // namespace headless

using namespace headless;

namespace {

template <class Value>
Value Read(const Tween& tween, Value TweenData::*member) {
  const TweenData* data = Find(tween);
  return data ? data->*member : Value{};
}

template <class Value>
void Write(const Tween& tween, Value TweenData::*member, const Value& value) {
  if (TweenData* data = Find(tween)) data->*member = value;
}

}  // namespace

const ComponentKind& PositionTween::kind = kindOf<PositionTweenData>;
const ComponentKind& ScaleTween::kind = kindOf<ScaleTweenData>;
const ComponentKind& AlphaTween::kind = kindOf<AlphaTweenData>;

Vec3 Tween::From() const { return Read(*this, &TweenData::from); }
void Tween::SetFrom(const Vec3& from) const { Write(*this, &TweenData::from, from); }
Vec3 Tween::To() const { return Read(*this, &TweenData::to); }
void Tween::SetTo(const Vec3& to) const { Write(*this, &TweenData::to, to); }
double Tween::Duration() const { return Read(*this, &TweenData::duration); }
void Tween::SetDuration(double seconds) const { Write(*this, &TweenData::duration, seconds); }
double Tween::Delay() const { return Read(*this, &TweenData::delay); }
// A delay already being waited for is not changed; the new one counts from the next fresh start or
// reset.
void Tween::SetDelay(double seconds) const { Write(*this, &TweenData::delay, seconds); }
bool Tween::WorldSpace() const { return Read(*this, &TweenData::worldSpace); }
void Tween::SetWorldSpace(bool on) const { Write(*this, &TweenData::worldSpace, on); }
TweenStyle Tween::Style() const { return Read(*this, &TweenData::style); }
void Tween::SetStyle(TweenStyle style) const { Write(*this, &TweenData::style, style); }

void Tween::PlayForward() const { Start(*this, true); }
void Tween::PlayReverse() const { Start(*this, false); }
// The beginning depends on the last direction: after PlayReverse it is the "to" value. The object
// jumps there at once, and a run under way continues from there.
void Tween::ResetToBeginning() const {
  TweenData* data = Find(*this);
  if (!data) return;
  data->own.factor = data->own.forward ? 0 : 1;
  data->own.delayLeft = data->delay;
  data->Apply(*NodeOf(*this));
}
// The factor stays, so a later play continues from here, and the finished function is not called.
void Tween::Stop() const {
  TweenData* data = Find(*this);
  if (!data) return;
  data->own.run = 0;
  data->own.seen = true;
}
bool Tween::IsRunning() const {
  const TweenData* data = Find(*this);
  return data && data->own.run != 0;
}
void Tween::SetOnFinished(std::function<void()> function) const {
  if (TweenData* data = Find(*this)) data->own.onFinished = std::move(function);
}
// The easing is only noted in the journal; values still move evenly.
void Tween::SetTweenerMethod(int easing) const { Journal(__func__, *this, easing); }

const ComponentKind& TweenerCtrl::kind = kindOf<Bare<TweenerCtrl>>;
void TweenerCtrl::Sample(double factor, bool finished) const { Journal(__func__, *this, factor, finished); }

}  // namespace host
