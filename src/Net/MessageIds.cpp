#include "Net/MessageIds.h"

#include <map>

#include "message.pb.h"

namespace game {

namespace {

int IdOf(const google::protobuf::Descriptor& type) {
  return type.FindEnumTypeByName("Id")->FindValueByName("ID")->number();
}

std::map<int, std::string_view> AllNames() {
  std::map<int, std::string_view> names;
  const auto& file = *protomessage::CSLogin::descriptor()->file();
  for (int i = 0; i < file.message_type_count(); ++i) {
    const auto& type = *file.message_type(i);
    names.emplace(IdOf(type), type.full_name());
  }
  return names;
}

}  // namespace

int MessageId(const google::protobuf::Message& message) { return IdOf(*message.GetDescriptor()); }

std::string_view MessageName(int id) {
  static const auto names = AllNames();
  const auto found = names.find(id);
  return found == names.end() ? std::string_view() : found->second;
}

}  // namespace game
