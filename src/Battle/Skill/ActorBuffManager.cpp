/*
 * Holds the buffs of one unit, with their timers, visible effects and summed values. AddBuff
 * starts or renews a buff, Update repeats those with an interval and ends those whose time is up,
 * and RemoveBuff and ClearAllBuff end them early. The list and the sums must change together: a
 * buff is held once on entry and released once on leaving, or the type's sum would outlive it.
 */
#include "Battle/Skill/ActorBuffManager.h"

#include <algorithm>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Battle/Skill/Skill_Damage.h"
#include "Data/ConfigData/EffectConfigData.h"
#include "host/Clock.h"

namespace game {

void ActorBuffManager::AddBuff(const std::string& id) {
  const Buff* data = player_.IsDead() ? nullptr : The<BuffConfigData>().Get(id);
  if (!data) return;
  // The effects of all buffs go back to the pool first, so the newest one alone is seen.
  for (ActorBuff& other : buffList_) DestroyEffect(other);
  auto held = std::ranges::find(buffList_, data, &ActorBuff::buffData);
  const bool isNew = held == buffList_.end();
  if (isNew) {
    held = buffList_.insert(held, {data});
    buffValueWithType_.Hold(*data);
  }
  held->startTime = held->lastEffectTime = host::GameTime();
  InitEffect(*held);
  // Renewing a buff without an interval just restarts its time; adding its values again would
  // leave a rest, as Release subtracts them once. With an interval the sum is replaced, so it may
  // act again.
  if (isNew || data->interval) EffectAttributeOnPlayer(*held);
  ShowBuffs();
}

void ActorBuffManager::InitEffect(ActorBuff& buff) const {
  const Effect* row = buff.buffData->effect ? The<EffectConfigData>().Get(*buff.buffData->effect) : nullptr;
  if (!row || row->Asset().empty()) return;
  buff.effect = player_.battle.pool.GetItem(row->Asset());
  if (!buff.effect) return LogError("特效创建失败!" + row->Asset());
  buff.particle = buff.effect.obj.FindChild(row->particle).GetComponent<host::ParticleSystem>();
  buff.effect.obj.SetParent(player_.sprite);
  buff.effect.obj.SetLocalPosition(host::Vec3(0));
}

void ActorBuffManager::DestroyEffect(ActorBuff& buff) const {
  player_.battle.pool.ReturnItem(buff.effect);
  buff.effect = {};
  buff.particle = {};
}

void ActorBuffManager::EffectAttributeOnPlayer(ActorBuff& buff) {
  buff.lastEffectTime = host::GameTime();
  buffValueWithType_.Effect(*buff.buffData);
  switch (buff.buffData->type) {
    case buffType::subHp:
    case buffType::addHp: return SetActorHp(*buff.buffData);
    case buffType::vertigo: return player_.SetVertigo();
    default: return;
  }
}

void ActorBuffManager::SetActorHp(const Buff& buff) const {
  if (player_.IsDead()) return;
  // Healing is a negative amount of damage, and the sign then picks the damage type.
  const double amount = buff.hurtpercent * buff.hurtValue * (buff.type == buffType::subHp ? 1 : -1);
  Skill_Damage_SetCurrHealth(player_, amount, amount > 0 ? DAMAGE_TYPE::NORMAL : DAMAGE_TYPE::MEDIC);
  if (player_.currhealth <= 0) Dead_Nomal(player_);
}

bool ActorBuffManager::IsEnd(const ActorBuff& buff) const {
  return SecondsSince(buff.startTime) >= buff.buffData->duration;
}

void ActorBuffManager::Update() {
  if (buffList_.empty() || player_.IsDead()) return;
  for (ActorBuff& buff : buffList_) {
    const auto& interval = buff.buffData->interval;
    // The end is tested before the interval: with duration 3 and interval 1, a buff checked at 3
    // seconds goes without acting again.
    if (IsEnd(buff)) {
      Remove(buff);
    } else if (interval && SecondsSince(buff.lastEffectTime) >= *interval) {
      buff.effect.obj.SetActive(true);
      EffectAttributeOnPlayer(buff);
    } else if (buff.particle && !buff.particle.isPlaying()) {
      buff.effect.obj.SetActive(false);
    }
  }
  // Remove left a null buffData as a mark; erasing waits until here so that the loop's iterators
  // stay valid.
  if (std::erase_if(buffList_, [](const ActorBuff& buff) { return !buff.buffData; }) > 0) ShowBuffs();
}

void ActorBuffManager::Remove(ActorBuff& buff) {
  DestroyEffect(buff);
  buffValueWithType_.Release(*std::exchange(buff.buffData, nullptr));
}

void ActorBuffManager::AddAreaBuff(const std::string& id) {
  ++areas_[id];
  AddBuff(id);
}

void ActorBuffManager::RemoveBuff(const std::string& id) {
  // Counts the areas that give this buff. Leaving one of two overlapping areas lowers 2 to 1 and
  // the buff stays; leaving the second removes it. The count falls even if the buff has run out or
  // the unit is dead.
  int& areas = areas_[id];
  if (areas > 0) --areas;
  const auto held = std::ranges::find(buffList_, id, [](const ActorBuff& buff) { return buff.buffData->id; });
  if (areas > 0 || player_.IsDead() || held == buffList_.end()) return;
  Remove(*held);
  buffList_.erase(held);
  ShowBuffs();
}

void ActorBuffManager::ClearAllBuff() {
  for (ActorBuff& buff : buffList_) DestroyEffect(buff);
  buffList_.clear();
  // Resets all sums at once instead of releasing buff by buff. The area counts stay, as the unit
  // may still stand in those areas.
  buffValueWithType_ = {};
  ShowBuffs();
}

void ActorBuffManager::ShowBuffs() const {
  if (!player_.battle.DEBUG_ON) return;
  std::string ids;
  for (const ActorBuff& buff : buffList_) ids.append(ids.empty() ? "" : " ").append(buff.buffData->id);
  player_.sprite.GetComponent<host::BattleActorDebug>().InitPropertyItem(ids);
}

}  // namespace game
