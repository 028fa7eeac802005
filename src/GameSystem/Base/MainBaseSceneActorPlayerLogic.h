#pragma once

#include <memory>
#include <vector>

namespace game {

class ScenceActorPlayer;

// Those who live in the base: each goes through his actions over and over, and fires when he is touched. On a
// slow device there are none.
class MainBaseSceneActorPlayerLogic {
 public:
  MainBaseSceneActorPlayerLogic();
  ~MainBaseSceneActorPlayerLogic();

  void InitLogic();
  void ClearLogic();

  // While the player looks at something else.
  void Stop();
  void Restart();

 private:
  std::vector<std::unique_ptr<ScenceActorPlayer>> actorLogicList_;
};

}  // namespace game
