#pragma once

#include "server/Account.h"

namespace server {

struct World;

// Puts a letter into the account, with whatever may be taken out of it.
void AddLetter(World& world, Account& account, const std::string& title, const std::string& content,
               std::vector<Item> gifts = {});

}  // namespace server
