#include "host/Audio.h"

#include <fmt/format.h>

#include "host/headless/Headless.h"
#include "host/headless/Journal.h"
#include "host/headless/Steps.h"

namespace host {

using headless::Journal;

namespace {

struct Mute {
  bool music = false, sound = false;
};
Mute mute;  // kept until the program ends
int lastSound = 0;

template <class... Arguments>
Sound Play(std::string_view operation, const Arguments&... arguments) {
  Journal(operation, arguments...);
  return Sound(++lastSound);
}

std::string Where(const Vec3& position) {
  return fmt::format("{},{},{}", position.x, position.y, position.z);
}

}  // namespace

Sound::operator bool() const { return _id != 0; }
void Sound::Stop() const { Journal("Stop", _id); }
void Sound::StopLoop() const { Journal("StopLoop", _id); }

namespace AudioManager {

void PreloadAuido(std::string_view path, std::function<void()> callback) {
  Journal("PreloadAuido", path);
  headless::Answer(std::move(callback));
}

void PlayMusic(std::string_view path) { Journal("PlayMusic", path); }
void StopMusic() { Journal("StopMusic"); }
void ClearLoopBgMusicList() { Journal("ClearLoopBgMusicList"); }
void AddBgMusicPath(std::string_view path, double volume) { Journal("AddBgMusicPath", path, volume); }
void PlayLoopMusic() { Journal("PlayLoopMusic"); }
void SetBgMusicRandom(bool on) { Journal("SetBgMusicRandom", on); }

void SetMusicMute(bool on) { mute.music = on; }
void SetSoundMute(bool on) { mute.sound = on; }
bool GetMusicMuteStatus() { return mute.music; }
bool GetSoundMuteStatus() { return mute.sound; }

Sound PlayOneShot(std::string_view path, Object at) { return Play("PlayOneShot", path, at.Name()); }
Sound PlayOneShotWithLimitSoundVolume(std::string_view path, double volume, int amount, Object at) {
  return Play("PlayOneShotWithLimitSoundVolume", path, volume, amount, at.Name());
}
Sound PlayOneShotByPosition(std::string_view path, const Vec3& position) {
  return Play("PlayOneShotByPosition", path, Where(position));
}
Sound PlayOneShotByPositionWithLimitSoundVolume(std::string_view path, double volume, int amount,
                                                const Vec3& position) {
  return Play("PlayOneShotByPositionWithLimitSoundVolume", path, volume, amount, Where(position));
}
Sound PlayOneShotByDefaultPosition(std::string_view path) {
  return Play("PlayOneShotByDefaultPosition", path);
}
Sound PlayLoopSound(std::string_view path, Object at) { return Play("PlayLoopSound", path, at.Name()); }
Sound PlayLoopSoundWithLimitSoundVolume(std::string_view path, double volume, int amount, Object at) {
  return Play("PlayLoopSoundWithLimitSoundVolume", path, volume, amount, at.Name());
}
void StopAllLoopSound() { Journal("StopAllLoopSound"); }

void SetTargetCameraTrans(Object listener) { Journal("SetTargetCameraTrans", listener.Name()); }
void InitMaxCount(int number) { Journal("InitMaxCount", number); }

}  // namespace AudioManager

}  // namespace host
