#pragma once

#include <string>

namespace game {

// The rules of anything, in as many lines as they take.
void Show_UI_Arena_Rules(std::string title, std::string text);
void ShowRules(const char* titleId, const char* textId);

}  // namespace game
