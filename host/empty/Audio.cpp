/*
 * Accepts requests for sound and plays nothing. Volumes, mute settings and the music list aren't
 * kept, and the functions that play return an empty Sound. Only a preload has something to report,
 * its callback, through Later.
 */
#include <host/Audio.h>

#include "Host.h"

namespace host {

// False for each Sound, also for one that a play call has just returned.
Sound::operator bool() const { return false; }

void Sound::Stop() const {}
void Sound::StopLoop() const {}

const ComponentKind& AutoDestroySound::kind = noKind;
void AutoDestroySound::Stop() const {}

// The path isn't looked at, so one that doesn't exist is reported like any other, and a caller
// that counts finished preloads still reaches its total.
void AudioManager::PreloadAuido(std::string_view path, std::function<void()> callback) { Later(callback); }
void AudioManager::PlayMusic(std::string_view path) {}
void AudioManager::StopMusic() {}
void AudioManager::ClearLoopBgMusicList() {}
void AudioManager::AddBgMusicPath(std::string_view path, double volume) {}
void AudioManager::PlayLoopMusic() {}
void AudioManager::SetBgMusicRandom(bool on) {}
void AudioManager::SetMusicMute(bool on) {}
void AudioManager::SetSoundMute(bool on) {}
// Stays false even after SetMusicMute(true), because the setting isn't stored; the same goes for
// sounds below.
bool AudioManager::GetMusicMuteStatus() { return false; }
bool AudioManager::GetSoundMuteStatus() { return false; }
Sound AudioManager::PlayOneShot(std::string_view path, Object at) { return {}; }
Sound AudioManager::PlayOneShotWithLimitSoundVolume(std::string_view path, double volume, int amount,
                                                    Object at) {
  return {};
}
Sound AudioManager::PlayOneShotByPosition(std::string_view path, const Vec3& position) { return {}; }
Sound AudioManager::PlayOneShotByPositionWithLimitSoundVolume(std::string_view path, double volume,
                                                              int amount, const Vec3& position) {
  return {};
}
Sound AudioManager::PlayOneShotByDefaultPosition(std::string_view path) { return {}; }
Sound AudioManager::PlayLoopSound(std::string_view path, Object at) { return {}; }
Sound AudioManager::PlayLoopSoundWithLimitSoundVolume(std::string_view path, double volume, int amount,
                                                      Object at) {
  return {};
}
void AudioManager::StopAllLoopSound() {}
void AudioManager::SetTargetCameraTrans(Object listener) {}
void AudioManager::InitMaxCount(int number) {}

}  // namespace host
