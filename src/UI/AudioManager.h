#pragma once

#include <functional>
#include <vector>

#include "Data/Table.h"
#include "Framework/Scope.h"
#include "host/Audio.h"

namespace game {

// The sounds that code plays, by name.
namespace AudioResourceMapping {
inline constexpr int BtnClick = 2000001;
inline constexpr int EnterBattle = 2000069;
inline constexpr int UseCard = 2000070;
inline constexpr int SoldierAppear = 2000071;
inline constexpr int BattleFail = 2000074;
inline constexpr int GainCard = 2000075;
inline constexpr int GainRareCard = 2000076;
inline constexpr int EnterMainBase = 2000089;
inline constexpr int ExpIncrease = 2000093;
inline constexpr int GainCoin = 2000095;
inline constexpr int BuySuccess = 2000097;
inline constexpr int GridScroll = 2000104;
inline constexpr int Tips = 2000113;
inline constexpr int Select = 2000114;
inline constexpr int Upgrade = 2000115;
inline constexpr int BattlePass = 2000116;
inline constexpr int TimeLess = 2000117;
inline constexpr int Fail = 2000118;
}  // namespace AudioResourceMapping

// Plays sounds by their id; an id without a row is silent. Calls with a limit use the row's volume and the
// number of copies that may sound at once.
class AudioManager {
 public:
  void PlayMusic(const RowId& id);
  void PlayMusicList(const std::vector<int>& ids);  // over and over; a missing id ends the list unplayed
  void StopMusic();
  void SetLoopMode(bool random);
  void SetMusicMute(bool on);
  void SetSoundMute(bool on);
  bool GetMusicMuteStatus() const;
  bool GetSoundMuteStatus() const;

  host::Sound PlayAudio(const RowId& id, host::Object at);  // as its row says
  host::Sound PlayOneShot(const RowId& id, host::Object at);
  host::Sound PlayOneShotWithLimit(const RowId& id, host::Object at);
  host::Sound PlayOneShotByPosition(const RowId& id, const host::Vec3& position);
  host::Sound PlayOneShotByPositionWithLimit(const RowId& id, const host::Vec3& position);
  host::Sound PlayOneShotByDefaultPosition(const RowId& id);
  void PlayOneShotByDefaultPositionWithDelayTime(const RowId& id, double seconds, Scope& scope);
  host::Sound PlayLoopSound(const RowId& id, host::Object at);
  host::Sound PlayLoopSoundWithLimit(const RowId& id, host::Object at);
  void StopAllLoopSound();

  void PreloadAudio(std::string_view path, std::function<void()> onLoaded);
  void SetTargetCameraTrans(host::Object listener);
};

}  // namespace game
