#pragma once

namespace server {

class Requests;

// The areas of the game. Each has a file of its own, which ends with the requests that it answers.
using Area = void(Requests&);
Area Role;  // the player's own data

}  // namespace server
