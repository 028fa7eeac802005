/*
 * Opens a help window with the given title and text.
 */
#pragma once

#include <string>

namespace game {

void ShowHelpUI(std::string title, std::string text);

}  // namespace game
