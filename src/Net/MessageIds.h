#pragma once

#include <string_view>

namespace game {

// The ids under which messages travel, as the generated classes tell them. Names are full:
// "protomessage.CSLogin".

std::string_view MessageName(int id);  // empty when no message has this id
int MessageId(std::string_view name);  // -1 when there is no such message

}  // namespace game
