#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace server {

struct Account;
struct World;

// Makes an account what a play needs, before its login. Fault for an unknown change and for a value that
// can't be.
void Change(World& world, Account& account, std::string_view change, std::int64_t value);
std::string Changes();  // their names

}  // namespace server
