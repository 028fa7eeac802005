#pragma once

#include <map>

#include "UI/Part.h"

namespace game {

class BattleActor;

// A strip with everybody of the battle at his place along the field. Nobody starts it so far.
class BattleRadar final : public ui::Part {
 public:
  explicit BattleRadar(ui::View* window) : Part(window) {}

  void Start();  // shows whoever appears from now on

 private:
  struct Icon {
    host::Object actor, widget;
    bool isOwn;
  };

  void OnHide() override { Clear(); }
  void Update() override;

  void Clear();
  void Add(const BattleActor& actor);
  void Place(const Icon& icon);
  double ShareOfField(double x) const;  // 0 at the enemy's end, 1 at the player's

  ui::Object panel_{this, "m_radar"};
  ui::Sprite own_{this, "m_progress_self"}, strip_{this, "m_progress_enemy"}, template_{this, "m_go"};

  double enemyEnd_ = 0, playerEnd_ = 0;
  double furthest_ = 0;        // place of the player's soldiers
  std::map<int, Icon> icons_;  // by the actor's id
};

}  // namespace game
