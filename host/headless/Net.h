#pragma once

#include <string>

namespace host::headless {

// Where connections to an address go instead. An empty host means every one that has no redirection of its
// own. It outlives the game.
void RedirectAddress(const std::string& host, int port, const std::string& toHost, int toPort);

}  // namespace host::headless
