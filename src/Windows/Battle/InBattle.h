#pragma once

#include "Battle/BattleScene.h"

namespace game {

// What a button does in the present battle. Without one it does nothing.
template <class Act>
auto InBattle(Act act) {
  return [act = std::move(act)] {
    if (BattleScene* battle = The<SceneManager>().Battle()) act(*battle);
  };
}

}  // namespace game
