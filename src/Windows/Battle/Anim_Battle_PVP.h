#pragma once

#include "UI/Part.h"
#include "Windows/Armies/ArmyFace.h"

namespace game {

// How a battle is announced, in the arena with both armies, and the gold that a called card costs.
class Anim_Battle_PVP final : public ui::Part {
 public:
  explicit Anim_Battle_PVP(ui::View* window) : Part(window) {}

  void GoldAnim(const host::Object& card, std::int64_t gold);

 private:
  struct Banner : ui::Part {
    Banner(ui::View* window, std::string_view name) : Part(window, name) {}

    ArmyFace army{
        this, {.player = "i_name", .general = "i_General_icon", .stars = "i_star", .soldiers = "i_soldier"}};
  };

  void OnShow() override;

  ui::Object arena_{this, "m_PvPTween"}, stage_{this, "m_PvETween"};
  Banner own_{this, "m_OwnTeam"}, other_{this, "m_OtherTeam"};
  ui::Label coin_{this, "m_AnimCoin"};
  ui::PositionTween rise_{this, "m_AnimCoin"};
  ui::AlphaTween fade_{this, "m_AnimCoin"};
  ui::ScaleTween pulse_{this, "m_lbl_buji"};
};

}  // namespace game
