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

struct Run {
  Object object;
  const ComponentKind* kind;
  int number;
  std::int64_t startFrame;
};
std::vector<Run> runs;  // in order of starting
int lastRun = 0;

// Frames added up again and again miss the end by less than this.
constexpr double nothingLeft = 1e-9;

void Start(const Node& node, TweenData& tween, bool forward) {
  TweenData::Play& play = tween.own.value;
  if (play.run == 0) play.delayLeft = tween.delay;
  play.run = ++lastRun;
  play.forward = forward;
  play.seen = true;
  runs.push_back({HandleOf(&node), tween.kind, play.run, FrameCount()});
}

// The tween if it still plays the run.
TweenData* Find(const Run& run) {
  if (!IsInScene(run.object)) return nullptr;
  for (const auto& data : NodeOf(run.object)->components) {
    if (data->kind != run.kind) continue;
    auto* tween = static_cast<TweenData*>(data.get());
    return tween->own.value.run == run.number ? tween : nullptr;
  }
  return nullptr;
}

// Past an end, a loop starts over and a ping-pong turns back.
void GoRound(TweenData& tween) {
  TweenData::Play& play = tween.own.value;
  if (tween.style == TweenStyle::Loop) {
    play.factor = play.forward ? 0 : 1;
  } else {
    play.forward = !play.forward;
  }
}

// One frame further; true at the end of the play.
bool Step(TweenData& tween) {
  TweenData::Play& play = tween.own.value;
  if (play.delayLeft > nothingLeft) {
    play.delayLeft -= UnscaledFrameTime();
    return false;
  }
  const double end = play.forward ? 1 : 0;
  const double left = std::abs(end - play.factor) * tween.duration - UnscaledFrameTime();
  if (left > nothingLeft) {
    play.factor = end + (play.forward ? -left : left) / tween.duration;
    return false;
  }
  play.factor = end;
  if (tween.style == TweenStyle::Once) return true;
  GoRound(tween);
  return false;
}

Vec3 ValueOf(const TweenData& tween) {
  const double factor = tween.own.value.factor;
  return factor == 1 ? tween.to : tween.from + (tween.to - tween.from) * factor;
}

}  // namespace

void TweenData::OnAppear(Node& node) {
  if (playsWhenSeen && !own.value.seen) Start(node, *this, true);
}

template <Tweened property>
TweenDataOf<property>::TweenDataOf(const Node& node) : TweenData(kindOf<TweenDataOf>) {
  if constexpr (property == Tweened::Position) {
    from = to = node.position;
  } else if constexpr (property == Tweened::Scale) {
    from = to = node.scale;
  } else {
    const WidgetData* widget = FindData<WidgetData>(node);
    from = to = Vec3(widget ? widget->color.a : 1);
  }
}

template <Tweened property>
void TweenDataOf<property>::Apply(Node& node) const {
  const Vec3 value = ValueOf(*this);
  if constexpr (property == Tweened::Scale) {
    node.scale = value;
  } else if constexpr (property == Tweened::Alpha) {
    if (WidgetData* widget = FindData<WidgetData>(node)) widget->color.a = value.x;
  } else if (worldSpace) {
    HandleOf(&node).SetPosition(value);
  } else {
    node.position = value;
  }
}

template struct TweenDataOf<Tweened::Position>;
template struct TweenDataOf<Tweened::Scale>;
template struct TweenDataOf<Tweened::Alpha>;

void MoveTweens() {
  // A finished function may start others; they begin with the next frame.
  for (std::size_t i = 0, present = runs.size(); i < present; ++i) {
    const Run run = runs[i];
    TweenData* tween = Find(run);
    if (!tween || run.startFrame == FrameCount()) continue;
    const bool ended = Step(*tween);
    tween->Apply(*NodeOf(run.object));
    if (!ended) continue;
    tween->own.value.run = 0;
    if (const auto finished = tween->own.value.onFinished) Guard(finished);
  }
  std::erase_if(runs, [](const Run& run) { return !Find(run); });
}

void ForgetTweens() { runs.clear(); }

}  // namespace headless

using namespace headless;

namespace {

template <Tweened property>
TweenData* DataOfTween(const Tween<property>& tween) {
  return FindData<TweenDataOf<property>>(tween);
}

template <Tweened property, class Value>
Value Read(const Tween<property>& tween, Value TweenData::*member) {
  const TweenData* data = DataOfTween(tween);
  return data ? data->*member : Value{};
}

template <Tweened property, class Value>
void Write(const Tween<property>& tween, Value TweenData::*member, const Value& value) {
  if (TweenData* data = DataOfTween(tween)) data->*member = value;
}

template <Tweened property>
typename Tween<property>::Value ReadValue(const Tween<property>& tween, Vec3 TweenData::*member) {
  const Vec3 value = Read(tween, member);
  if constexpr (property == Tweened::Alpha) {
    return value.x;
  } else {
    return value;
  }
}

template <Tweened property>
void Play(const Tween<property>& tween, bool forward) {
  if (TweenData* data = DataOfTween(tween)) Start(*NodeOf(tween), *data, forward);
}

}  // namespace

template <Tweened property>
const ComponentKind& Tween<property>::kind = kindOf<TweenDataOf<property>>;

template <Tweened property>
auto Tween<property>::From() const -> Value {
  return ReadValue(*this, &TweenData::from);
}
template <Tweened property>
void Tween<property>::SetFrom(const Value& from) const {
  Write(*this, &TweenData::from, Vec3(from));
}
template <Tweened property>
auto Tween<property>::To() const -> Value {
  return ReadValue(*this, &TweenData::to);
}
template <Tweened property>
void Tween<property>::SetTo(const Value& to) const {
  Write(*this, &TweenData::to, Vec3(to));
}
template <Tweened property>
double Tween<property>::Duration() const {
  return Read(*this, &TweenData::duration);
}
template <Tweened property>
void Tween<property>::SetDuration(double seconds) const {
  Write(*this, &TweenData::duration, seconds);
}
template <Tweened property>
double Tween<property>::Delay() const {
  return Read(*this, &TweenData::delay);
}
template <Tweened property>
void Tween<property>::SetDelay(double seconds) const {
  Write(*this, &TweenData::delay, seconds);
}
template <Tweened property>
bool Tween<property>::WorldSpace() const {
  return Read(*this, &TweenData::worldSpace);
}
template <Tweened property>
void Tween<property>::SetWorldSpace(bool on) const {
  Write(*this, &TweenData::worldSpace, on);
}
template <Tweened property>
TweenStyle Tween<property>::Style() const {
  return Read(*this, &TweenData::style);
}
template <Tweened property>
void Tween<property>::SetStyle(TweenStyle style) const {
  Write(*this, &TweenData::style, style);
}

template <Tweened property>
void Tween<property>::PlayForward() const {
  Play(*this, true);
}
template <Tweened property>
void Tween<property>::PlayReverse() const {
  Play(*this, false);
}
template <Tweened property>
void Tween<property>::ResetToBeginning() const {
  TweenData* data = DataOfTween(*this);
  if (!data) return;
  data->own.value.factor = data->own.value.forward ? 0 : 1;
  data->own.value.delayLeft = data->delay;
  data->Apply(*NodeOf(*this));
}
template <Tweened property>
void Tween<property>::Stop() const {
  TweenData* data = DataOfTween(*this);
  if (!data) return;
  data->own.value.run = 0;
  data->own.value.seen = true;
}
template <Tweened property>
bool Tween<property>::IsRunning() const {
  const TweenData* data = DataOfTween(*this);
  return data && data->own.value.run != 0;
}
template <Tweened property>
void Tween<property>::SetOnFinished(std::function<void()> function) const {
  if (TweenData* data = DataOfTween(*this)) data->own.value.onFinished = std::move(function);
}
template <Tweened property>
void Tween<property>::SetTweenerMethod(int easing) const {
  Journal("SetTweenerMethod", *this, easing);
}

template struct Tween<Tweened::Position>;
template struct Tween<Tweened::Scale>;
template struct Tween<Tweened::Alpha>;

const ComponentKind& TweenerCtrl::kind = kindOf<TweenerCtrlData>;
void TweenerCtrl::Sample(double factor, bool finished) const { Journal("Sample", *this, factor, finished); }

}  // namespace host
