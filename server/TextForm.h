#pragma once

#include <google/protobuf/message.h>
#include <memory>
#include <string>
#include <string_view>

namespace server {

// Messages as people write them: "CSEnterStage", "stageID: 13001". The braces may be left on.
std::unique_ptr<google::protobuf::Message> ReadText(std::string_view name,
                                                    std::string_view fields);  // or Fault
std::string WriteText(const google::protobuf::Message& message);

}  // namespace server
