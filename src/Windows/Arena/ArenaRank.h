#pragma once

#include "UI/Part.h"

namespace game {

// The tier that the player has reached in the arena, and his points.
class ArenaRank final : public ui::Part {
 public:
  explicit ArenaRank(ui::View* window) : Part(window) {}

 private:
  void Events() override;
  void OnShow() override;

  ui::Sprite icon_{this, "m_Rank_Icon"};
  ui::Label name_{this, "m_Rank_Name"}, integral_{this, "m_Rank_Current"};
};

}  // namespace game
