/*
 * Moves the playing clips on by fixed steps and calls the functions registered for moments in
 * them. Play puts a clip into the shared list, one per object; each MoveClips drops the clips that
 * are over, finds the events passed in this step, counts the step and only then calls the
 * functions. A clip advances by one FixedStep a call whatever the TimeScale, except that 0 halts
 * it.
 */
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
  // A looping clip stays until its object leaves the scene, or until Play or ForgetClips removes
  // it.
  return !IsInScene(clip.object) || (!clip.loops && clip.frames * FixedStep() > clip.length);
}

// How often the clip has passed the second after so many frames. Its first one passes its beginning, too.
int TimesPassed(const Playing& clip, double second, int frames) {
  constexpr double rest = 1e-9;  // of adding
  // In steps of 0.02 an event at 0.5 in a looping clip of 1 second is passed 0 times after 24
  // frames, once after 25 and twice after 75. Without rest a rounding error could put it off to
  // the 26th.
  const double since = frames * FixedStep() - second + rest;
  // An event behind the end of the clip is never passed, not even in a loop.
  if (frames == 0 || since < 0 || second > clip.length + rest) return 0;
  return clip.loops ? 1 + int(since / clip.length) : 1;
}

bool PassesNow(const Playing& clip, double second) {
  return TimesPassed(clip, second, clip.frames + 1) > TimesPassed(clip, second, clip.frames);
}

}  // namespace

void MoveClips() {
  if (TimeScale() == 0) return;
  std::erase_if(playing, IsOver);
  std::vector<std::function<void()>> due;
  for (Playing& clip : playing) {
    if (const auto* events = FindData<AnimationEventsData>(clip.object))
      for (const auto& event : events->own)
        if (event.clip == clip.clip && PassesNow(clip, event.second)) due.push_back(event.function);
    ++clip.frames;
  }
  // Called after the loop and from copies, because a function may call Play or RegisterEvent,
  // which change the very vectors the loop runs over.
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
  // The old clip stops even when the new one is unknown and nothing starts in its place.
  std::erase_if(playing, [&](const Playing& other) { return other.object == *this; });
  const double length = ClipLength(clip).value_or(0);
  // Length 0 must stay out of the list, as TimesPassed divides by it.
  if (length > 0) playing.push_back({*this, std::string(clip), length, mode == WrapMode::Loop});
}

void Animation::AddClip(std::string_view clip, Animation from) const {
  AnimationData* data = FindData<AnimationData>(*this);
  const auto length = from.ClipLength(clip);
  // Only the length goes over, replacing one of the same name; a clip already playing keeps the
  // length it started with.
  if (data && length) data->clips.insert_or_assign(std::string(clip), *length);
}

const ComponentKind& AnimationEvtLua::kind = kindOf<AnimationEventsData>;

void AnimationEvtLua::RegisterEvent(std::string_view clip, double second,
                                    std::function<void()> function) const {
  // An event registered twice is called twice. It also counts for a clip that is already playing,
  // from its next step on.
  if (auto* data = FindData<AnimationEventsData>(*this))
    data->own.push_back({std::string(clip), second, std::move(function)});
}

}  // namespace host
