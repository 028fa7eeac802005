/*
 * Draws the card and skill buttons of the battle screen and keeps the state that decides whether a
 * card answers a tap. Show resets a slot for its card or skill; after that, cooldown steps fill
 * its overlay, and for cards the population decides the tint. Both kinds share ShowCooldown, but
 * only the skill slot switches its button off during the rest.
 */
#include "Windows/Battle/BattleSlots.h"

#include "Battle/BattleEvents.h"
#include "Data/AtlasManager.h"
#include "Data/AtlasResourceMapping.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/PlayerData/CardData.h"

namespace game {

namespace {

constexpr host::Color white, grey{128 / 255., 128 / 255., 128 / 255.};
constexpr host::Color red{1, 32 / 255., 40 / 255.}, yellow{234 / 255., 238 / 255., 8 / 255.};

struct Frame {
  AtlasResourceMapping::Icon left, right;
};
constexpr Frame frames[] = {{AtlasResourceMapping::Sbg_1, AtlasResourceMapping::Sbg_1_},
                            {AtlasResourceMapping::Sbg_2, AtlasResourceMapping::Sbg_2_},
                            {AtlasResourceMapping::Sbg_3, AtlasResourceMapping::Sbg_3_},
                            {AtlasResourceMapping::Sbg_4, AtlasResourceMapping::Sbg_4_},
                            {AtlasResourceMapping::Sbg_5, AtlasResourceMapping::Sbg_5_}};

// True while the rest lasts.
bool ShowCooldown(const host::Sprite& sprite, const CooldownStep& step) {
  const bool isResting = step.CDtotal > step.time;
  sprite.SetActive(isResting);
  // What is left to wait stays covered: 3 of 12 gives a fill of 0.75.
  if (isResting) sprite.SetFillAmount(1 - step.time / step.CDtotal);
  return isResting;
}

}  // namespace

void BattleCardSlot::Show(const BattleCard& card) {
  const CardData& data = *card.soldierDynamic;
  goldConsume = card.goldConsume;
  population_ = card.TotalePopulation;
  // Starting as grey makes the first check that finds room paint the card white, which also clears
  // the grey left by Lock.
  isOn = isGrey_ = true;
  cooldown.SetActive(false);
  consume.SetText(ToText(population_));
  // Stars 1 to 5 pick frames 0 to 4; a number outside that range falls back to the first frame.
  const Frame& frame = frames[data.Star >= 1 && data.Star <= 5 ? data.Star - 1 : 0];
  SetIconWithAtlasResourceMapping(quality, frame.left);
  SetIconWithAtlasResourceMapping(qualityRight, frame.right);
  if (const auto star = The<CardConfigData>().GetStar(data.CardID, data.Star)) {
    button.SetNormalSprite(star->icon.sprite);
    SetIconWithAtlasResourceMapping(icon, star->icon);
  }
}

void BattleCardSlot::CheckPopulation(const BattlePlayerData& side) {
  // Without this a change of population could paint a locked card white again.
  if (!isOn || !root.IsActive()) return;
  // With 17 of 20 places taken, a card that needs 3 still fits and one that needs 4 is short.
  const bool isShort = side.maxPopulation - side.population < population_;
  consume.SetColor(isShort ? red : yellow);
  // Stores the new state and repaints only when it differs from the old one.
  if (std::exchange(isGrey_, isShort) != isShort) SetColor(isShort ? grey : white);
}

void BattleCardSlot::SetColor(const host::Color& color) const {
  button.SetDefaultColor(color);
  icon.SetColor(color);
  quality.SetColor(color);
}

void BattleCardSlot::UpdateCD(const CooldownStep& step) { ShowCooldown(cooldown, step); }

void BattleCardSlot::Enable(bool on) {
  button.SetEnabled(on);
  isOn = on;
}

void BattleCardSlot::Lock() {
  isOn = false;
  SetColor(grey);
}

void BattleSkillSlot::Show(const BattleSkill& skill) const {
  cooldown.SetActive(false);
  SetIconWithAtlasResourceMapping(icon, skill.SkillConfig.Icon("skillicon"));
  button.SetEnabled(true);
}

void BattleSkillSlot::UpdateCD(const CooldownStep& step) const {
  button.SetEnabled(!ShowCooldown(cooldown, step));
}

}  // namespace game
