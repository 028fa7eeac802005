/*
 * Hangs the display of one actor under a root that follows an anchor on the screen. Follow has to
 * come first: it fetches the root that Hang makes the parent of every other panel, and stores the
 * place that the bar and the numbers use. After that, health changes come in through UpdateHealth,
 * while Update counts down the emote and turns the open numbers to the camera. Return gives the
 * panels back and leaves their references empty, which other methods read as "not there".
 */
#include "Battle/Actor/ActorHud.h"

#include <cmath>
#include <fmt/format.h>

#include "Battle/BattleScene.h"
#include "Data/AtlasManager.h"
#include "host/Clock.h"
#include "host/Presentation.h"

namespace game {

void ActorHud::Follow(const host::Object& anchor, const host::Vec3& place) {
  place_ = place;
  root_ = owner_.battle.pool.GetItem(E_HUDPANEL_NAME::HUDROOT);
  if (!root_) return LogError(fmt::format("{} can not be found", E_HUDPANEL_NAME::HUDROOT));
  root_.obj.SetName(E_HUDPANEL_NAME::HUDROOT);
  root_.obj.IdentityTransform();
  const auto follower = root_.obj.AddComponent<host::BattleUnitActorHudComponent>();
  follower.SetTargetTransform(anchor, host::MainCamera());
  follower.EnableUpdate(true);
}

void ActorHud::Hang(const host::Object& panel, const host::Vec3& place, double scale) const {
  panel.SetParent(root_.obj);
  panel.IdentityTransform();
  panel.SetLocalPosition(place);
  panel.SetLocalScale(host::Vec3(scale));
}

host::Object ActorHud::AddHealthBar(std::string_view kind, double scale) {
  constexpr double standard = 0.05;
  bar_ = owner_.battle.pool.GetItem(kind);
  // The scale is relative to the usual 0.05, so 2 gives 0.1.
  Hang(bar_.obj, place_, standard * scale);
  bar_.obj.SetActive(true);
  hpProgressBar_ = bar_.obj.FindChild("hpProgressBar").GetComponent<host::ProgressBar>();
  UpdateHealth();
  return bar_.obj;
}

void ActorHud::AddEmote(const host::Vec3& place) {
  emote_ = owner_.battle.pool.GetItem(E_HUDPANEL_NAME::EMO);
  if (!emote_) return LogError("EmoResource get failed!");
  Hang(emote_.obj, place, 1);
  emote_.obj.SetActive(false);
}

void ActorHud::InitDebugTip() {
  if (!owner_.battle.DEBUG_ON) return;
  tip_ = owner_.battle.pool.GetItem(E_HUDPANEL_NAME::GMTIP);
  Hang(tip_.obj, place_, 0.015);
  CloseDebugTip();
  UpdateHealth();
}

void ActorHud::Return() {
  // The root goes last, after what hangs from it.
  for (LuaGameObjectPoolItemRef* item : {&tip_, &emote_, &bar_, &root_})
    owner_.battle.pool.ReturnItem(std::exchange(*item, {}));
  hpProgressBar_ = SkillCDTip = {};
}

void ActorHud::UpdateHealth() {
  const double now = owner_.currhealth, most = owner_.health;
  if (hpProgressBar_) hpProgressBar_.SetValue(now / most);
  // At exactly 0 the bar still stands.
  if (now < 0) bar_.obj.SetActive(false);
  if (!tip_) return;
  // Rounded up, so a remaining 0.3 reads 1 and not 0.
  tip_.obj.FindChild("HPLabel").GetComponent<host::Label>().SetText(
      fmt::format("{}/{}[{}]", std::ceil(now), std::ceil(most), std::ceil(owner_.attack)));
}

void ActorHud::ShowEmo(const IconPair& icon) {
  if (!emote_) return;
  SetIconWithAtlasResourceMapping(emote_.obj.FindChild("EmoIcon").GetComponent<host::Sprite>(), icon);
  emote_.obj.SetRotation(host::MainCamera().Rotation());
  emote_.obj.SetActive(true);
  // Another emote within this second starts the count again.
  emoteTime_ = 1;
}

void ActorHud::OpenDebugTip() {
  isTipShown_ = bool(tip_);
  tip_.obj.SetActive(true);
}

void ActorHud::CloseDebugTip() {
  isTipShown_ = false;
  tip_.obj.SetActive(false);
}

void ActorHud::SetDebugTipText(std::string_view text) {
  tip_.obj.FindChild("HurtLabel").GetComponent<host::Label>().SetText(text);
}

void ActorHud::Update() {
  if (isTipShown_) tip_.obj.SetRotation(host::MainCamera().Rotation());
  // Below 0 nothing is shown, so the emote is hidden once, in the update that takes the count past
  // 0.
  if (emoteTime_ < 0) return;
  emoteTime_ -= host::FixedStep();
  if (emoteTime_ < 0) emote_.obj.SetActive(false);
}

// Without a bar, the place it would have is turned from the root's frame into the world.
host::Vec3 ActorHud::PlaceOfNumbers() const { return bar_ ? bar_.obj.Position() : root_.obj.ToWorld(place_); }

}  // namespace game
