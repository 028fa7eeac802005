#pragma once

#include <string_view>

namespace google::protobuf {
class Message;
}

namespace game {

// The ids under which messages travel, as the generated classes tell them.
int MessageId(const google::protobuf::Message& message);
std::string_view MessageName(int id);  // "protomessage.CSLogin"; empty when no message has this id

}  // namespace game
