#pragma once

#include "server/Account.h"

namespace server {

struct World;

// An account as it begins with its first login, or as a test asks for it.
Account NewAccount(World& world, const std::string& id, const std::string& email);

}  // namespace server
