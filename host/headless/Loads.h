#pragma once

#include <functional>
#include <string_view>

// What the game has asked for and gets later.
namespace host::headless {

// An answer for the game: it comes in the next tick, in order of asking. That of a load bears the load's
// name, so that a test can hold it back.
void Answer(std::function<void()> answer, std::string_view load = {});

// What a test does to loads before it starts the game or while it runs. Names are those that the game
// asks for; the end of the game forgets all of it.
void HoldLoad(std::string_view name);  // it does not finish
void LetLoadGo(std::string_view name);
void FailLoad(std::string_view name);  // as if there were no such thing
bool IsFailing(std::string_view name);

}  // namespace host::headless
