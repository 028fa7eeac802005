#include <algorithm>
#include <cmath>

#include "host/Clock.h"
#include "host/headless/Components.h"
#include "host/headless/Headless.h"
#include "host/headless/Steps.h"

namespace host {

namespace headless {

namespace {

struct AnimationEventsData : DataOf<AnimationEventsData> {
  struct Event {
    std::string clip;
    double second;
    std::function<void()> function;
  };
  Own<std::vector<Event>> own;
};

struct Playing {
  Object object;
  std::string clip;
  double length;
  bool loops;
  int frames = 0;  // played so far
};
std::vector<Playing> playing;  // in order of starting

bool IsOver(const Playing& clip) {
  return !IsInScene(clip.object) || (!clip.loops && clip.frames * FixedStep() > clip.length);
}

// Whether the clip passes the second in this frame; its first frame passes its beginning, too.
bool Passes(const Playing& clip, double second) {
  constexpr double rest = 1e-9;  // of adding and dividing
  if (second > clip.length + rest) return false;
  const double before = clip.frames == 0 ? -1 : clip.frames * FixedStep(),
               now = (clip.frames + 1) * FixedStep();
  if (clip.loops) second += std::max(0.0, std::floor((now - second) / clip.length + rest)) * clip.length;
  return second > before + rest && second <= now + rest;
}

}  // namespace

void MoveClips() {
  if (TimeScale() == 0) return;
  std::erase_if(playing, IsOver);
  std::vector<std::function<void()>> due;
  for (Playing& clip : playing) {
    if (const auto* events = FindData<AnimationEventsData>(clip.object))
      for (const auto& event : events->own)
        if (event.clip == clip.clip && Passes(clip, event.second)) due.push_back(event.function);
    ++clip.frames;
  }
  for (const auto& function : due) Guard(function);
}

void ForgetClips() { playing.clear(); }

}  // namespace headless

using namespace headless;

const ComponentKind& Animation::kind = kindOf<AnimationData>;

std::optional<double> Animation::ClipLength(std::string_view clip) const {
  const AnimationData* data = FindData<AnimationData>(*this);
  if (!data) return std::nullopt;
  const auto found = data->clips.find(clip);
  return found == data->clips.end() ? std::nullopt : std::optional(found->second);
}

void Animation::Play(std::string_view clip, WrapMode mode) const {
  std::erase_if(playing, [&](const Playing& other) { return other.object == *this; });
  const double length = ClipLength(clip).value_or(0);
  if (length > 0) playing.push_back({*this, std::string(clip), length, mode == WrapMode::Loop});
}

void Animation::AddClip(std::string_view clip, Animation from) const {
  AnimationData* data = FindData<AnimationData>(*this);
  const auto length = from.ClipLength(clip);
  if (data && length) data->clips.insert_or_assign(std::string(clip), *length);
}

const ComponentKind& AnimationEvtLua::kind = kindOf<AnimationEventsData>;

void AnimationEvtLua::RegisterEvent(std::string_view clip, double second,
                                    std::function<void()> function) const {
  if (auto* data = FindData<AnimationEventsData>(*this))
    data->own.push_back({std::string(clip), second, std::move(function)});
}

}  // namespace host
