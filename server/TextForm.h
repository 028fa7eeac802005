#pragma once

#include <google/protobuf/message.h>
#include <memory>
#include <string>
#include <string_view>

namespace server {

// Who sends a message shows in the first letter of its name.
enum class Sender : char { Game = 'C', Server = 'S' };
void CheckName(std::string_view name, Sender sender);  // Fault if he sends no such message

// Messages as people write them: "CSEnterStage", "stageID: 13001". The braces may be left on. Fault if there
// is no such message or field.
std::unique_ptr<google::protobuf::Message> ReadText(std::string_view name, std::string_view fields);
std::string WriteText(const google::protobuf::Message& message);

}  // namespace server
