#pragma once

#include "server/Items.h"

namespace server {

// Puts a letter into the account, with whatever may be taken out of it.
void AddMail(Account& account, std::int64_t now, const std::string& title, const std::string& content,
             const std::vector<Item>& gifts = {});

}  // namespace server
