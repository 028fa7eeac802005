#pragma once

namespace game {

void ShakeManager_PlayBomb();  // the camera trembles, as for an explosion

}  // namespace game
