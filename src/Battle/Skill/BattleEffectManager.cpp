#include "Battle/Skill/BattleEffectManager.h"

namespace game {

void BattleEffectActor::PlaySound() {}
void BattleEffectActor::InstanceBoomMark(const host::Vec3&) {}
void BattleEffectActor::Complete() {}

BattleEffectActor* BattleEffectManager::InitById(const std::string&, const host::Vec3&, const host::Quat&,
                                                 E_SKILL_EFFECT_TYPE) {
  return nullptr;
}
BattleEffectActor* BattleEffectManager::GetEffect(int) const { return nullptr; }
void BattleEffectManager::Update() {}

}  // namespace game
