#pragma once

#include <array>

namespace game {

// The camera trembles, as for an explosion or as the host's component takes its values.
void ShakeManager_PlayBomb();
void ShakeManager_Play(const std::array<double, 8>& values);

}  // namespace game
