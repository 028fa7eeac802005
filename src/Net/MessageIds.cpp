/*
 * Finds message ids by reflection: each message class carries a nested enum value called ID, whose
 * number is the id. MessageNames builds the reverse table and checks it.
 */
#include "Net/MessageIds.h"

#include <fmt/format.h>

#include "Framework/Fault.h"
#include "message.pb.h"

namespace game {

namespace {

const google::protobuf::EnumValueDescriptor* FindId(const google::protobuf::Descriptor& type) {
  return type.FindEnumValueByName("ID");
}

}  // namespace

// The class must have an ID, for a missing one would be a null pointer here.
int MessageId(const google::protobuf::Message& message) { return FindId(*message.GetDescriptor())->number(); }

std::string_view MessageName(int id) {
  // Built at the first call, from the file that defines CSLogin. The views point into descriptors
  // of the generated code, which last as long as the program.
  static const auto names = MessageNames(*protomessage::CSLogin::descriptor()->file());
  const auto found = names.find(id);
  return found == names.end() ? std::string_view() : found->second;
}

std::map<int, std::string_view> MessageNames(const google::protobuf::FileDescriptor& file) {
  std::map<int, std::string_view> names;
  for (int i = 0; i < file.message_type_count(); ++i) {
    const auto& type = *file.message_type(i);
    const auto* id = FindId(type);
    if (!id) throw Fault(fmt::format("{}: {} lacks its enum Id {{ ID = ...; }}", file.name(), type.name()));
    // emplace leaves an existing entry alone, so first still names the earlier message for the
    // error text.
    const auto [first, isNew] = names.emplace(id->number(), type.full_name());
    if (!isNew)
      throw Fault(fmt::format("{}: {} and {} have the same ID {}", file.name(), first->second,
                              type.full_name(), id->number()));
  }
  return names;
}

}  // namespace game
