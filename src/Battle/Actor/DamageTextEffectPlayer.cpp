/*
 * Shows the numbers that float up from actors. Init clones one root object and makes a pool from
 * each original text below it, so it must run before the first Play. Play picks the pool by kind
 * and camp, places the text by the actor's hud and hands over a callback that returns it to the
 * pool.
 */
#include "Battle/Actor/DamageTextEffectPlayer.h"

#include <fmt/format.h>

#include "Battle/BattleScene.h"
#include "host/Assets.h"
#include "host/Names.h"
#include "host/Presentation.h"

namespace game {

namespace {

// The pools of the numbers, in the order of their kinds.
constexpr const char* E_DAMAGE_TEXT_EFFECT_TYPE[] = {
    "DamageTextEffect_Damage",   "DamageTextEffect_Critic", "DamageTextEffect_Medic",
    "DamageTextEffect_Skill",    "DamageTextEffect_Tip",    "DamageTextEffect_FriendHurt",
    "DamageTextEffect_FriendTip"};

// The player's own losses look different.
DAMAGE_TYPE Shown(DAMAGE_TYPE kind, std::optional<E_CAMP> camp) {
  // An actor without a camp keeps the kind too. For the player's side NORMAL becomes FRIENDHURT
  // and MISS becomes FRIENDMISS, while a kind such as a cure passes unchanged.
  if (camp != E_CAMP::PLAYER && camp != E_CAMP::FRIEND) return kind;
  if (kind == DAMAGE_TYPE::NORMAL || kind == DAMAGE_TYPE::SPSKILL) return DAMAGE_TYPE::FRIENDHURT;
  return kind == DAMAGE_TYPE::MISS ? DAMAGE_TYPE::FRIENDMISS : kind;
}

}  // namespace

void DamageTextEffectPlayer_Init(BattleScene& battle) {
  const host::Object root = host::LoadResource(host::names::damageTexts).Clone();
  root.SetName("DamageTextEffectPlayerRoot");
  root.IdentityTransform();
  root.SetLocalScale(host::Vec3(0.025));
  for (const char* name : E_DAMAGE_TEXT_EFFECT_TYPE)
    if (const host::Object original = root.ChildAt(name)) battle.pool.CreateItem(original, 0, root);
}

void DamageTextEffectPlayer_Play(const BattleActor& actor, int amount, DAMAGE_TYPE kind) {
  BattleScene& battle = actor.battle;
  const int shown = int(Shown(kind, actor.camp));
  // The kinds count from 1 and the array from 0, so kind 1 takes the first name.
  const LuaGameObjectPoolItemRef item = battle.pool.GetItem(E_DAMAGE_TEXT_EFFECT_TYPE[shown - 1]);
  if (!item) return LogError(fmt::format("damageLabel resource is nil {}", shown));
  item.obj.SetLocalScale(host::Vec3(1));
  item.obj.SetRotation(actor.hud.Root().Rotation());
  // The callback holds its own copy of the item, since it may run after this function has
  // returned.
  item.obj.GetComponent<host::DamageTextEffectController>().PlayText(
      actor.hud.PlaceOfNumbers(), std::to_string(amount),
      battle.scope.Late([&battle, item] { battle.pool.ReturnItem(item); }));
}

}  // namespace game
