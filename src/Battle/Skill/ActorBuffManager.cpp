#include "Battle/Skill/ActorBuffManager.h"

namespace game {

void ActorBuffManager::AddBuff(const std::string&) {}
void ActorBuffManager::RemoveBuff(const std::string&) {}
void ActorBuffManager::ClearAllBuff() { sums_ = {}; }
void ActorBuffManager::Update() {}

}  // namespace game
