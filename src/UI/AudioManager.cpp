/*
 * Turns sound ids into calls of the host's audio player. A method looks up the id's row in
 * AudioConfigData and passes on its path, with volume and amount where the call has a limit; the
 * mute, stop and loop mode calls go straight through. Nothing is stored here, so the state of
 * music and mutes is the host's.
 */
#include "UI/AudioManager.h"

#include "Data/ConfigData/AudioConfigData.h"
#include "Data/ConfigData/PublicConstVariable.h"

namespace game {

namespace {

Row Find(const RowId& id) { return The<AudioConfigData>().Get(id); }

// Plays a row's clip with one of the host's calls.
template <class... Arguments>
host::Sound Play(const RowId& id, host::Sound (*play)(std::string_view, Arguments...),
                 std::type_identity_t<Arguments>... arguments) {
  // The argument types are deduced from the host function alone, because type_identity_t keeps the
  // passed values out of deduction; they then convert to what the host expects. Without a row the
  // result is an empty Sound.
  const Row row = Find(id);
  return row ? play(row.Text("Path"), arguments...) : host::Sound();
}

// The same lookup for host calls that also take the row's volume and amount, in that order, before
// the place or object.
template <class Where>
host::Sound PlayLimited(const RowId& id, host::Sound (*play)(std::string_view, double, int, Where),
                        std::type_identity_t<Where> where) {
  const Row row = Find(id);
  return row ? play(row.Text("Path"), row.Number("volume"), row.Whole("amount"), where) : host::Sound();
}

}  // namespace

void AudioManager::PlayMusic(const RowId& id) {
  // Passes the path alone; the row's volume is used for lists, not here.
  if (const Row row = Find(id)) host::AudioManager::PlayMusic(row.Text("Path"));
}

void AudioManager::PlayMusicList(const std::vector<int>& ids) {
  // The host keeps the list between calls, so the old one has to go before new paths are added.
  host::AudioManager::ClearLoopBgMusicList();
  for (int id : ids) {
    const Row row = Find(id);
    // With ids 1, 2 and 3 and no row for 2, the path of 1 has been added, 3 is not reached and
    // PlayLoopMusic is not called.
    if (!row) return;
    host::AudioManager::AddBgMusicPath(row.Text("Path"), row.Number("volume"));
  }
  host::AudioManager::PlayLoopMusic();
}

void AudioManager::StopMusic() { host::AudioManager::StopMusic(); }
void AudioManager::SetLoopMode(bool random) { host::AudioManager::SetBgMusicRandom(random); }
void AudioManager::SetMusicMute(bool on) { host::AudioManager::SetMusicMute(on); }
void AudioManager::SetSoundMute(bool on) { host::AudioManager::SetSoundMute(on); }
bool AudioManager::GetMusicMuteStatus() const { return host::AudioManager::GetMusicMuteStatus(); }
bool AudioManager::GetSoundMuteStatus() const { return host::AudioManager::GetSoundMuteStatus(); }

host::Sound AudioManager::PlayAudio(const RowId& id, host::Object at) {
  const Row row = Find(id);
  if (!row) return {};
  const std::string type = row.Text("Type");
  // "1" is music, which has no object and no Sound to return; "3" loops, and any other type plays
  // once.
  if (type == "1") {
    PlayMusic(id);
    return {};
  }
  return type == "3" ? PlayLoopSound(id, at) : PlayOneShot(id, at);
}

host::Sound AudioManager::PlayOneShot(const RowId& id, host::Object at) {
  return Play(id, host::AudioManager::PlayOneShot, at);
}
host::Sound AudioManager::PlayOneShotWithLimit(const RowId& id, host::Object at) {
  return PlayLimited(id, host::AudioManager::PlayOneShotWithLimitSoundVolume, at);
}
host::Sound AudioManager::PlayOneShotByPosition(const RowId& id, const host::Vec3& position) {
  return Play(id, host::AudioManager::PlayOneShotByPosition, position);
}
host::Sound AudioManager::PlayOneShotByPositionWithLimit(const RowId& id, const host::Vec3& position) {
  return PlayLimited(id, host::AudioManager::PlayOneShotByPositionWithLimitSoundVolume, position);
}
host::Sound AudioManager::PlayOneShotByDefaultPosition(const RowId& id) {
  return Play(id, host::AudioManager::PlayOneShotByDefaultPosition);
}
void AudioManager::PlayOneShotByDefaultPositionWithDelayTime(const RowId& id, double seconds, Scope& scope) {
  // The lambda copies the id, as the caller's reference may be gone when the delay ends. The row
  // is looked up at that time, and the resulting Sound is dropped.
  scope.After(seconds, [this, id] { PlayOneShotByDefaultPosition(id); });
}
host::Sound AudioManager::PlayLoopSound(const RowId& id, host::Object at) {
  return Play(id, host::AudioManager::PlayLoopSound, at);
}
host::Sound AudioManager::PlayLoopSoundWithLimit(const RowId& id, host::Object at) {
  return PlayLimited(id, host::AudioManager::PlayLoopSoundWithLimitSoundVolume, at);
}
void AudioManager::StopAllLoopSound() { host::AudioManager::StopAllLoopSound(); }

void AudioManager::PreloadAudio(std::string_view path, std::function<void()> onLoaded) {
  host::AudioManager::PreloadAuido(path, std::move(onLoaded));
}

void AudioManager::SetTargetCameraTrans(host::Object listener) {
  host::AudioManager::SetTargetCameraTrans(listener);
  // The limit comes from the public constants, so their table has to be read before the listener
  // is set.
  host::AudioManager::InitMaxCount(ToWhole(getPublicVariable("audio_amount")));
}

}  // namespace game
