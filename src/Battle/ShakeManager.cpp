/*
 * Adds a shake component to the main camera for each call and plays it; without a main camera
 * nothing happens.
 */
#include "Battle/ShakeManager.h"

#include "host/Presentation.h"

namespace game {

void ShakeManager_PlayBomb() {
  if (const host::Camera camera = host::MainCamera()) camera.AddComponent<host::CameraShake>().DefaultPlay();
}

void ShakeManager_Play(const std::array<double, 8>& values) {
  if (const host::Camera camera = host::MainCamera())
    camera.AddComponent<host::CameraShake>().ShakePlay(values);
}

}  // namespace game
