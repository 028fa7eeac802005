#pragma once

#include <string_view>

// What a test does to loads before it starts the game or while it runs. Names are those that the game
// asks for; the end of the game forgets all of it.
namespace host::headless {

void HoldLoad(std::string_view name);  // it does not finish
void LetLoadGo(std::string_view name);
void FailLoad(std::string_view name);  // as if there were no such thing
bool IsFailing(std::string_view name);

// Further sections as in the files of that folder.
void AddLayouts(std::string_view text);
void AddScenes(std::string_view text);
void AddFile(std::string_view name, std::string_view text);  // in place of one with this name

}  // namespace host::headless
