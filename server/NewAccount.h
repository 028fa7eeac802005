#pragma once

#include "server/Account.h"
#include "server/Tables.h"

namespace server {

// An account as it begins with its first login, or as a test asks for it.
Account NewAccount(Tables& tables, const std::string& id, const std::string& email, std::int64_t now);

}  // namespace server
