/*
 * Asks the AudioManager for sounds by id and compares the requests that reach the host with the
 * expected text. Asked picks journal entries by name, and Journal() is called between checks so
 * that earlier sounds don't count twice. Delayed sounds are followed over waits on both sides of
 * their delay.
 */
#include "Scenes/LoginScene.h"
#include "UI/AudioManager.h"
#include "tests/Play.h"

namespace game {

namespace {

using Audio = Play;

TEST_F(Audio, ASoundPlaysAsItsRowSays) {
  AudioManager& audio = The<AudioManager>();
  const host::Object gate = host::NewObject("gate");
  // A missing row is tried with id 7, which must ask nothing of the host. The music entry comes
  // without the gate, though PlayAudio is given it.
  const std::pair<int, const char*> sounds[] = {{1000001, "PlayMusic music/base_1"},
                                                {2000074, "PlayOneShot sound/battle_fail gate"},
                                                {2000093, "PlayLoopSound sound/experience gate"},
                                                {7, ""}};
  for (const auto& [id, asked] : sounds) {
    audio.PlayAudio(id, gate);
    EXPECT_EQ(Asked("Play"), asked);
    Journal();
  }
}

TEST_F(Audio, AMusicListEndsAtAMissingId) {
  AudioManager& audio = The<AudioManager>();
  // Id 7 has no row, so the list stops there and 1000005 isn't added.
  audio.PlayMusicList({1000003, 7, 1000005});
  EXPECT_EQ(Asked(""), "ClearLoopBgMusicList, AddBgMusicPath music/battle_1 0.8");
}

TEST_F(Audio, ADelayedSoundComesOnceAndOnlyInItsScene) {
  AudioManager& audio = The<AudioManager>();
  audio.PlayOneShotByDefaultPositionWithDelayTime(AudioResourceMapping::SoldierAppear, 2.2,
                                                  The<SceneManager>().GetCurScene()->scope);
  // 2.18 is just short of the delay of 2.2.
  Wait(2.18);
  EXPECT_EQ(Asked("Play"), "");
  Wait(3);
  EXPECT_EQ(Asked("Play"), "PlayOneShotByDefaultPosition sound/soldier_appear");
  Journal();
  audio.PlayOneShotByDefaultPositionWithDelayTime(AudioResourceMapping::SoldierAppear, 2.2,
                                                  The<SceneManager>().GetCurScene()->scope);
  // The delay hangs on the scope of the scene left here, so it must lapse with it.
  The<SceneManager>().SwitchToScene(std::make_unique<LoginScene>());
  Wait(3);
  EXPECT_EQ(Asked("PlayOneShot"), "");
}

}  // namespace

}  // namespace game
