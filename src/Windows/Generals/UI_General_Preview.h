#pragma once

#include <optional>
#include <string>

namespace game {

// A general on a card of his own: with the skills that every such general has, at this level; or, without a
// level, as the player has him.
void Show_General_Preview(std::string general, std::optional<int> level = {});

}  // namespace game
