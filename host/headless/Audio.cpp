/*
 * Stands in for a sound system without making a sound: calls are written to the journal, and
 * sounds are kept as entries that count as playing for a while. A Sound is just an id, looked up
 * among these entries when asked. Nothing ticks here; whether an entry has ended is worked out
 * from the frame count and its object. Music and listener calls leave no entry at all.
 */
#include "host/Audio.h"

#include <algorithm>
#include <limits>
#include <vector>

#include "host/Clock.h"
#include "host/headless/Components.h"
#include "host/headless/Device.h"
#include "host/headless/Headless.h"
#include "host/headless/Journal.h"
#include "host/headless/Loads.h"
#include "host/headless/Steps.h"

namespace host {

namespace headless {

namespace {

// The largest frame number doubles as the mark of a loop, by which StopAllLoopSound picks its
// entries.
constexpr std::int64_t oneShotFrames = 50, never = std::numeric_limits<std::int64_t>::max();

struct Playing {
  int id;
  Object at;  // ends with it, if it is at one
  // An empty handle alone could mean that there was no object or that it has gone; this tells the
  // two apart.
  bool isAtObject;
  std::int64_t endFrame;
};
std::vector<Playing> playing;
int lastSound = 0;

// A one-shot started in frame 100 still plays in frame 149 and has ended in frame 150.
bool HasEnded(const Playing& sound) {
  return FrameCount() >= sound.endFrame || (sound.isAtObject && !sound.at);
}

Sound Add(const Object& at, std::int64_t endFrame) {
  // Ended sounds are cleared out here, when a new one comes, which keeps the list from growing
  // without end.
  std::erase_if(playing, HasEnded);
  // Counting up first makes 1 the first id, so 0 names no sound.
  playing.push_back({++lastSound, at, bool(at), endFrame});
  return Sound(lastSound);
}

Sound Start(const Object& at) { return Add(at, FrameCount() + oneShotFrames); }

Sound StartLoop(const Object& at) {
  // Gives the object the component through which its sounds can be stopped without a Sound at
  // hand.
  at.AddComponent<AutoDestroySound>();
  return Add(at, never);
}

}  // namespace

void ForgetAudio() {
  playing.clear();
  // The ids start over, so the same calls in the next game leave the same journal.
  lastSound = 0;
}

}  // namespace headless

using namespace headless;

Sound::operator bool() const {
  const auto found = std::ranges::find(playing, id_, &Playing::id);
  return found != playing.end() && !HasEnded(*found);
}
void Sound::Stop() const {
  // Recorded even if the sound is long over; the removal then finds nothing.
  Journal(__func__, id_);
  std::erase_if(playing, [&](const Playing& sound) { return sound.id == id_; });
}
// The journal shows this as Stop, because __func__ is taken there.
void Sound::StopLoop() const { Stop(); }

const ComponentKind& AutoDestroySound::kind = kindOf<Bare<AutoDestroySound>>;
void AutoDestroySound::Stop() const {
  Journal(__func__, *this);
  // Ends one-shots at this object as well as loops.
  std::erase_if(playing, [&](const Playing& sound) { return sound.at == *this; });
}

namespace AudioManager {

// Loads nothing; the callback goes to Answer under the path.
void PreloadAuido(std::string_view path, std::function<void()> callback) {
  Journal(__func__, path);
  Answer(std::move(callback), path);
}

void PlayMusic(std::string_view path) { Journal(__func__, path); }
void StopMusic() { Journal(__func__); }
void ClearLoopBgMusicList() { Journal(__func__); }
void AddBgMusicPath(std::string_view path, double volume) { Journal(__func__, path, volume); }
void PlayLoopMusic() { Journal(__func__); }
void SetBgMusicRandom(bool on) { Journal(__func__, on); }

// Muting changes the settings alone: sounds still get their entries, and this call is not
// journaled.
void SetMusicMute(bool on) { settings().isMusicMute = on; }
void SetSoundMute(bool on) { settings().isSoundMute = on; }
bool GetMusicMuteStatus() { return settings().isMusicMute; }
bool GetSoundMuteStatus() { return settings().isSoundMute; }

Sound PlayOneShot(std::string_view path, Object at) {
  // Written here and not in Start, as __func__ must give the name the game called.
  Journal(__func__, path, at);
  return Start(at);
}
// Volume and amount go to the journal only; the number of sounds is not limited.
Sound PlayOneShotWithLimitSoundVolume(std::string_view path, double volume, int amount, Object at) {
  Journal(__func__, path, volume, amount, at);
  return Start(at);
}
Sound PlayOneShotByPosition(std::string_view path, const Vec3& position) {
  Journal(__func__, path, position);
  // The position is not kept. Without an object, the sound ends by its frames or by Stop.
  return Start({});
}
Sound PlayOneShotByPositionWithLimitSoundVolume(std::string_view path, double volume, int amount,
                                                const Vec3& position) {
  Journal(__func__, path, volume, amount, position);
  return Start({});
}
Sound PlayOneShotByDefaultPosition(std::string_view path) {
  Journal(__func__, path);
  return Start({});
}
Sound PlayLoopSound(std::string_view path, Object at) {
  Journal(__func__, path, at);
  return StartLoop(at);
}
Sound PlayLoopSoundWithLimitSoundVolume(std::string_view path, double volume, int amount, Object at) {
  Journal(__func__, path, volume, amount, at);
  return StartLoop(at);
}
void StopAllLoopSound() {
  Journal(__func__);
  std::erase_if(playing, [](const Playing& sound) { return sound.endFrame == never; });
}

void SetTargetCameraTrans(Object listener) { Journal(__func__, listener); }
void InitMaxCount(int number) { Journal(__func__, number); }

}  // namespace AudioManager

}  // namespace host
