#pragma once

#include <optional>

#include "UI/List.h"
#include "UI/Part.h"

namespace game {

// What the stage asks for its stars, on a panel that a tap opens and closes. A condition that the battle has
// broken turns red, except the first one.
class BattleStars final : public ui::Part {
 public:
  explicit BattleStars(ui::View* window) : Part(window) {}

 private:
  void Events() override;
  void OnShow() override;
  void Update() override;

  void Mark(int star, bool isKept);

  ui::Object panel_{this, "m_LevelStars"};
  ui::PositionTween slide_{this, "m_LevelStars"};
  ui::Row<ui::Object, 3> stars_{this, "m_star"};
  ui::Row<ui::Label, 3> texts_{this, "m_starText"};

  struct Condition {
    int star;  // from 0
    double most;
  };
  std::optional<Condition> time_, gold_;  // the last one of each
  bool isOpen_ = false;
};

}  // namespace game
