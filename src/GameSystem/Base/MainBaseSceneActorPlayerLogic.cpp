/*
 * Plays the people of the base. InitLogic pairs each row of the table with the object named by its
 * model, and each ScenceActorPlayer then drives itself: a clip starts together with a timer, and
 * when the timer runs out the next clip starts. Sounds and effects hang on moments of the clips
 * and stay quiet while the timer is stopped. Stop and Restart reach each actor through the list.
 */
#include "GameSystem/Base/MainBaseSceneActorPlayerLogic.h"

#include "Data/ConfigData/BaseTables.h"
#include "Framework/Random.h"
#include "Framework/Scope.h"
#include "Framework/TouchManagerBridge.h"
#include "Global/DeviceLevel.h"
#include "Global/Texts.h"
#include "UI/AudioManager.h"
#include "UI/Common/WidgetEffects.h"

namespace game {

namespace {

constexpr std::string_view attack = "Attack";
constexpr const char* soundColumns[] = {"action1_sound", "action2_sound"};  // of the first two actions

}  // namespace

// One person with his object, his table row and his place in the order of actions. His callbacks
// hold this, so he must not be moved or copied; the list keeps him behind a unique_ptr.
class ScenceActorPlayer {
 public:
  ScenceActorPlayer(const Row& row, host::Object object);

  void Stop();
  void Restart();

 private:
  void PlayNextAction();
  void Play(std::string_view clip, host::WrapMode mode, double seconds);
  double LengthOf(std::string_view clip) const { return actorObjAnimation_.ClipLength(clip).value_or(0); }
  void OnClick();

  void RegisterEvents();
  void At(double percent, std::string_view clip, std::function<void()> function);
  void PlaySound(const std::string& sound, bool isLooping);
  void PlayAttackFx();

  Row actorLogic_;
  host::Object actorObj_;
  host::Animation actorObjAnimation_;
  std::vector<std::string> actions_;  // with the first one he stands by
  std::size_t nextAction_ = 0;
  std::string currentName_;
  SimpleTimer timer_;  // runs unless he rests
  host::Sound audioHandle_;
  host::EffectPlayer attackFx_;
  // Declared last and so destroyed first, while the members that its callbacks use still exist.
  Scope scope_;
};

ScenceActorPlayer::ScenceActorPlayer(const Row& row, host::Object object)
    : actorLogic_(row),
      actorObj_(object),
      actorObjAnimation_(object.GetComponent<host::Animation>()),
      actions_(GlobalFunction_String_split(row.Text("action_order"), ":")) {
  PlayNextAction();
  scope_.On(ObjectTouchEvent(actorObj_, host::E_TouchType::FingerUp), [this] { OnClick(); });
  RegisterEvents();
}

// For "Idle:Wave" he loops Idle for a random time drawn from time_mix and time_max, plays Wave
// once for its length, and comes back to Idle, as (1 + 1) % 2 is 0.
void ScenceActorPlayer::PlayNextAction() {
  const std::string& clip = actions_[nextAction_];
  const bool isStandby = clip == actions_[0];
  nextAction_ = (nextAction_ + 1) % actions_.size();
  if (!isStandby) return Play(clip, host::WrapMode::Clamp, LengthOf(clip));
  Play(clip, host::WrapMode::Loop,
       The<Random>().Whole(actorLogic_.Whole("time_mix"), actorLogic_.Whole("time_max")));
}

void ScenceActorPlayer::Play(std::string_view clip, host::WrapMode mode, double seconds) {
  currentName_ = clip;
  actorObjAnimation_.Play(clip, mode);
  timer_.Reset([this] { PlayNextAction(); }, seconds);
  timer_.Start();
}

void ScenceActorPlayer::OnClick() {
  if (currentName_ == attack) return;
  // The standby follows the attack, wherever the touch broke the order.
  nextAction_ = 0;
  Play(attack, host::WrapMode::Clamp, LengthOf(attack));
}

void ScenceActorPlayer::Stop() {
  // Halts the sequence and also mutes the clip's events, which ask whether the timer runs.
  timer_.Stop();
  for (const auto& sound : actorObj_.FindAllChildWithComponent<host::AutoDestroySound>()) sound.Stop();
}

void ScenceActorPlayer::Restart() {
  nextAction_ = 0;
  PlayNextAction();
}

void ScenceActorPlayer::RegisterEvents() {
  for (std::size_t i = 0; i < actions_.size(); ++i) {
    // Only the first two actions have a sound column. An entry is a percentage of the clip, a
    // sound and 1 for a loop.
    if (i < std::size(soundColumns))
      for (const auto& sound : actorLogic_.Entries(soundColumns[i], 3))
        At(ToNumber(sound[0]).value_or(0), actions_[i],
           [this, id = sound[1], isLooping = sound[2] == "1"] { PlaySound(id, isLooping); });
    if (actions_[i] == attack) At(actorLogic_.Number("effect_time"), attack, [this] { PlayAttackFx(); });
  }
}

// His clip goes on while he rests, but in silence.
void ScenceActorPlayer::At(double percent, std::string_view clip, std::function<void()> function) {
  // A clip that the object lacks gets no event. Otherwise 25 percent of a 4 second clip fires at 1
  // second.
  const auto length = actorObjAnimation_.ClipLength(clip);
  if (!length) return;
  actorObj_.AddComponent<host::AnimationEvtLua>().RegisterEvent(
      clip, percent / 100 * *length, scope_.Late([this, function = std::move(function)] {
        if (timer_.IsRunning()) function();
      }));
}

void ScenceActorPlayer::PlaySound(const std::string& sound, bool isLooping) {
  AudioManager& audio = The<AudioManager>();
  if (!isLooping) {
    audio.PlayOneShot(sound, actorObj_);
    return;
  }
  // The loop before is stopped first, or two would sound at once and the older handle would be
  // lost.
  if (audioHandle_) audioHandle_.StopLoop();
  audioHandle_ = audio.PlayLoopSound(sound, actorObj_);
}

void ScenceActorPlayer::PlayAttackFx() {
  if (!attackFx_) {
    attackFx_ = InstanceEffect(actorLogic_.Text("effect_name"), actorObj_.FindChild("qiangkou"));
    const bool isTurned = actorLogic_.Key() == "1003";
    attackFx_.SetLocalEuler(isTurned ? host::Vec3(0, -90, 0) : host::Vec3(90, 0, 0));
  }
  attackFx_.PlayEffect();
}

// Defined here, where ScenceActorPlayer is complete, as the unique_ptrs in the list need it to
// delete.
MainBaseSceneActorPlayerLogic::MainBaseSceneActorPlayerLogic() = default;
MainBaseSceneActorPlayerLogic::~MainBaseSceneActorPlayerLogic() = default;

void MainBaseSceneActorPlayerLogic::InitLogic() {
  if (DEVICE_LEVEL() == host::DevicePropertyLevel::LOW) return;
  ClearLogic();
  for (const Row& row : The<MainScenceConfigData>()) {
    const std::string model = row.Text("model");
    if (const host::Object object = host::FindObject(model)) {
      actorLogicList_.push_back(std::make_unique<ScenceActorPlayer>(row, object));
    } else {
      LogError("ScenceActorPlayer Miss actorName:" + model);
    }
  }
}

void MainBaseSceneActorPlayerLogic::ClearLogic() { actorLogicList_.clear(); }

void MainBaseSceneActorPlayerLogic::Stop() {
  for (const auto& actor : actorLogicList_) actor->Stop();
}

void MainBaseSceneActorPlayerLogic::Restart() {
  for (const auto& actor : actorLogicList_) actor->Restart();
}

}  // namespace game
