#pragma once

#include "Battle/BattleEvents.h"
#include "Battle/BattlePlayerData.h"
#include "UI/View.h"

namespace game {

// A card of the player on the battle screen. It is grey while there is no room for its soldiers.
struct BattleCardSlot : ui::View {
  ui::Button button{this};
  ui::Sprite icon{this, "_icon"}, quality{this, "_color"}, qualityRight{this, "_colorR"},
      cooldown{this, "_SkillCD"};
  ui::Label consume{this, "_consume"};

  void Show(const BattleCard& card);
  void CheckPopulation(const BattlePlayerData& side);
  void UpdateCD(const CooldownStep& step);
  void Enable(bool on);  // whether it takes taps
  void Lock();           // for the rest of the battle

  std::int64_t goldConsume = 0;
  bool isOn = true;

 private:
  void SetColor(const host::Color& color) const;

  double population_ = 0;
  bool isGrey_ = true;
};

// A skill of the player's general.
struct BattleSkillSlot : ui::View {
  ui::Button button{this};
  ui::Sprite icon{this, "_icon"}, cooldown{this, "_SkillCD"};

  void Show(const BattleSkill& skill) const;
  void UpdateCD(const CooldownStep& step) const;
};

}  // namespace game
