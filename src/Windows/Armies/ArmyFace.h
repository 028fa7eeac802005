#pragma once

#include "UI/List.h"

namespace game {

class BattlePlayerTeamData;

// An army at a glance: its player, its general and its soldiers. The names are those of the window's widgets,
// as in Faces.h.
struct ArmyFace {
  struct Names {
    std::string_view player, general;
    std::string_view stars, soldiers;  // "i_star" for i_star1 to i_star5
  };
  struct Soldier : ui::View {
    ui::Sprite icon{this, "_icon"}, background{this, "_bg"};
  };

  ui::View* in;
  Names names;
  ui::Label player{in, names.player};
  ui::Sprite general{in, names.general};
  ui::Row<ui::Object, 5> stars{in, names.stars};
  ui::Row<Soldier, 5> soldiers{in, names.soldiers};

  void Show(const BattlePlayerTeamData& army);
};

}  // namespace game
