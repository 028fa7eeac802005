#pragma once

#include <functional>
#include <string_view>

#include "Objects.h"

namespace host {

// A sound that may still play. Stopping one that has ended does nothing.
class Sound {
 public:
  Sound() = default;
  explicit Sound(int id) : id_(id) {}
  explicit operator bool() const;
  void Stop() const;
  void StopLoop() const;

 private:
  int id_ = 0;
};

// On an object that has a looping sound.
struct AutoDestroySound : Object {
  static const ComponentKind& kind;
  void Stop() const;
};

// Paths name clips; an amount is how many copies of a clip may sound at once. The game waits for nothing here
// but the callback of PreloadAuido.
namespace AudioManager {

void PreloadAuido(std::string_view path, std::function<void()> callback);

void PlayMusic(std::string_view path);
void StopMusic();
void ClearLoopBgMusicList();
void AddBgMusicPath(std::string_view path, double volume);
void PlayLoopMusic();
void SetBgMusicRandom(bool on);

void SetMusicMute(bool on);
void SetSoundMute(bool on);
bool GetMusicMuteStatus();
bool GetSoundMuteStatus();

Sound PlayOneShot(std::string_view path, Object at);
Sound PlayOneShotWithLimitSoundVolume(std::string_view path, double volume, int amount, Object at);
Sound PlayOneShotByPosition(std::string_view path, const Vec3& position);
Sound PlayOneShotByPositionWithLimitSoundVolume(std::string_view path, double volume, int amount,
                                                const Vec3& position);
Sound PlayOneShotByDefaultPosition(std::string_view path);
Sound PlayLoopSound(std::string_view path, Object at);
Sound PlayLoopSoundWithLimitSoundVolume(std::string_view path, double volume, int amount, Object at);
void StopAllLoopSound();

void SetTargetCameraTrans(Object listener);
void InitMaxCount(int number);

}  // namespace AudioManager

}  // namespace host
