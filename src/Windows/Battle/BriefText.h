#pragma once

#include "Battle/BattleScene.h"
#include "UI/Part.h"
#include "host/Clock.h"

namespace game {

// A line over the battle. It goes after a second of fighting, or with the end of the fight.
class BriefText final : public ui::Part {
 public:
  explicit BriefText(ui::View* window) : Part(window) {}

  ui::Label label{this, "m_lable"};

 private:
  void OnShow() override { shown_ = 0; }

  void Update() override {
    shown_ += host::FrameTime();
    const BattleScene* battle = The<SceneManager>().Battle();
    if (shown_ >= 1 || !battle || battle->gameState != E_BATTLE_STATE::Run) Hide();
  }

  double shown_ = 0;  // seconds
};

}  // namespace game
