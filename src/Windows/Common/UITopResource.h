#pragma once

#include "UI/Part.h"

namespace game {

// An older bar of currencies, of widgets that the window has.
class UITopResource final : public ui::Part {
 public:
  explicit UITopResource(ui::View* window) : Part(window) {}

 private:
  void Events() override;
  void OnShow() override { UpdateResource(); }
  void UpdateResource();

  ui::Label supply_{this, "m_supply_number"}, gold_{this, "m_gold_number"},
      diamond_{this, "m_diamond_number"};
};

}  // namespace game
