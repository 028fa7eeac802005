#pragma once

#include <map>
#include <string_view>

namespace google::protobuf {
class FileDescriptor;
class Message;
}  // namespace google::protobuf

namespace game {

// The ids under which messages travel, as the generated classes tell them.
int MessageId(const google::protobuf::Message& message);
std::string_view MessageName(int id);  // "protomessage.CSLogin"; empty when no message has this id

// All names of a file by their ids. Throws Fault when a message has no id, or that of another.
std::map<int, std::string_view> MessageNames(const google::protobuf::FileDescriptor& file);

}  // namespace game
