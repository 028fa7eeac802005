#pragma once

#include "Battle/LuaGameObjectPool.h"
#include "UI/List.h"
#include "UI/Part.h"
#include "Windows/Battle/BattleSlots.h"

namespace game {

// The skills of the player's general. He presses one, drags it over the battlefield and lets go where it
// shall be cast; over its own button or the cancel area he calls it off.
class BattleSkills final : public ui::Part {
 public:
  explicit BattleSkills(ui::View* window) : Part(window) {}

  void Enable(bool on) const;  // all of them

 private:
  void Events() override;
  void OnShow() override;
  void OnHide() override;

  const BattleSkill* SkillOf(const host::Object& button) const;
  void BeginSkill(const BattleSkill& skill);
  void Tint(const Row& skill) const;
  void MarkArea(const std::string& sign) const;
  void StopAiming();
  void EndSkill(const BattleSkill& skill, const host::Object& button);

  ui::Row<BattleSkillSlot, 3> slots_{this, "m_skill"};
  ui::Grid grid_{this, "m_grid_skills"};
  ui::Object hud_{this, "m_hud"}, cancelSkill_{this, "m_cancelSkill"};
  LuaGameObjectPoolItemRef area_;  // of the skill that is aimed
};

}  // namespace game
