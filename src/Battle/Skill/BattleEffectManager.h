#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "Battle/LuaGameObjectPool.h"
#include "Battle/Skill/BattleMissileActor.h"
#include "Framework/Random.h"
#include "host/Audio.h"

namespace game {

class BattleScene;
struct Effect;

enum class E_SKILL_EFFECT_TYPE { FIRE_EFFECT = 1, FLY_EFFECT, HIT_EFFECT, EXPLODE_EFFECT, SCENE_EFFECT };

// Something that is seen on the battlefield for a while: a flash, a shell, an explosion. Where a device has
// no picture for it, an empty object flies, lasts and ends in its place: what follows is the same everywhere.
class BattleEffectActor {
 public:
  host::Object sprite() const { return resFromPool_.obj; }
  bool IsSeen() const { return isSeen_; }
  bool IsEnd() const { return state_ != E_EFFECT_STATE::PLAY; }

  void SetLifeTime(double seconds) { lifeTime_ = seconds; }  // in place of its table's
  void PlaySound();
  void InstanceBoomMark(const host::Vec3& position);  // a crater, by chance
  void Complete();                                    // each call runs onEnd

  int id = 0;
  const Effect* effectCfg = nullptr;
  std::function<void()> onEnd;
  std::function<void(BattleActor&)> onTrigger;  // somebody has entered it
  BattleMissileActor missile;                   // of one that flies

 private:
  friend class BattleEffectManager;
  enum class E_EFFECT_STATE { PLAY = 2, COMPLETE, RETURN };

  void Init(LuaGameObjectPoolItemRef item, const host::Vec3& position, const host::Quat& rotation);
  void Update();

  E_EFFECT_STATE state_ = E_EFFECT_STATE::PLAY;
  E_SKILL_EFFECT_TYPE effectType_{};
  double lifeTime_ = 0, liveTime_ = 0, countTime_ = 0;  // seconds
  LuaGameObjectPoolItemRef resFromPool_;
  bool isSeen_ = true;
  host::Sound soundObj_;
  Random* looks_ = nullptr;
};

// The effects of a battle.
class BattleEffectManager {
 public:
  explicit BattleEffectManager(BattleScene& battle) : battle_(battle) {}

  // Null, and logged, when no row tells of it. Keep its id, not the pointer: soon after its end it is gone.
  BattleEffectActor* InitById(const std::string& effectId, const host::Vec3& position,
                              const host::Quat& rotation = {1, 0, 0, 0},
                              E_SKILL_EFFECT_TYPE type = E_SKILL_EFFECT_TYPE::EXPLODE_EFFECT);
  BattleEffectActor* GetEffect(int id) const;                       // null when it is gone
  void AddBuffSkillToTargetList(int id, BattleActor& actor) const;  // who has entered it

  void Update();  // in every frame

 private:
  LuaGameObjectPoolItemRef GetUnseen(const Effect& row) const;
  BattleEffectActor& CreateEffect();

  BattleScene& battle_;
  int index_ = 10000;
  // Those that live come first, by id. The others wait to be used again.
  std::vector<std::unique_ptr<BattleEffectActor>> effectList_;
  std::size_t living_ = 0;
  Random looks_;  // craters aren't seen on every device, so they leave the battle's chance alone
};

}  // namespace game
