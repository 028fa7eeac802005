/*
 * Binds the widgets for announcing a battle and for showing the gold a card costs. Arena and stage
 * have separate objects, and the two sides share the Banner type.
 */
#pragma once

#include "UI/Common/Faces.h"
#include "UI/Part.h"

namespace game {

class BattlePlayerTeamData;

// How a battle is announced, in the arena with both armies, and the gold that a called card costs.
class Anim_Battle_PVP final : public ui::Part {
 public:
  explicit Anim_Battle_PVP(ui::View* window) : Part(window) {}

  void GoldAnim(const host::Object& card, std::int64_t gold);

 private:
  struct Soldier : ui::View {
    ui::Sprite icon{this, "_icon"}, background{this, "_bg"};
  };
  struct Banner : ui::Part {
    // Both banners use the same child names; the name given here tells the two sides apart.
    Banner(ui::View* window, std::string_view name) : Part(window, name) {}
    void Show(const BattlePlayerTeamData& side);

    ui::Label name{this, "i_name"};
    ui::Sprite general{this, "i_General_icon"};
    ui::Row<ui::Object, 5> stars{this, "i_star"};
    ui::Row<Soldier, 5> soldiers{this, "i_soldier"};
  };

  void OnShow() override;

  ui::Object arena_{this, "m_PvPTween"}, stage_{this, "m_PvETween"};
  Banner own_{this, "m_OwnTeam"}, other_{this, "m_OtherTeam"};
  // The label and the two tweens below it are handles to one widget, so the text moves and fades
  // as a whole.
  ui::Label coin_{this, "m_AnimCoin"};
  ui::PositionTween rise_{this, "m_AnimCoin"};
  ui::AlphaTween fade_{this, "m_AnimCoin"};
  ui::ScaleTween pulse_{this, "m_lbl_buji"};
};

}  // namespace game
