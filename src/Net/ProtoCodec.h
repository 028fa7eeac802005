#pragma once

#include <google/protobuf/message.h>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace game {

// Whoever runs the server supplies the descriptor files, and with them the numbers and types of all
// fields on the wire. The codec copies between such messages and our generated classes, by field name;
// what one side doesn't know or can't hold is left out.
class ProtoCodec {
 public:
  // The contents of the files; each needs the ones before it.
  struct Files {
    std::string enums, structs, messages;
  };
  static Files OwnFiles();  // those that lie beside the game; throws Fault when one is missing
  // Throws Fault when a file can't be read, or a message of ours has no id of its own.
  explicit ProtoCodec(const Files& files);
  ~ProtoCodec();

  // None when the files have no message of this name.
  std::optional<std::string> Encode(const google::protobuf::Message& message);

  struct Decoded {
    std::unique_ptr<google::protobuf::Message> message;  // of the generated class
    std::string_view refusal;                            // why there is none
  };
  Decoded Decode(std::string_view name, std::string_view body);  // "protomessage.SCLogin"

 private:
  struct Supplied;
  const std::unique_ptr<Supplied> supplied_;
};

}  // namespace game
