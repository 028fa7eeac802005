#include "Battle/ShakeManager.h"

#include "host/Presentation.h"

namespace game {

void ShakeManager_PlayBomb() {
  if (const host::Camera camera = host::MainCamera()) camera.AddComponent<host::CameraShake>().DefaultPlay();
}

}  // namespace game
