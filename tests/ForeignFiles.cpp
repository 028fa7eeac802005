/*
 * Rewrites the game's own descriptor files so that names stay while numbers and some types change.
 * ForeignFiles passes enums, structs and messages through Foreign, which parses each set, alters
 * it with the help of MakeForeign and serializes it again.
 */
#include "tests/ForeignFiles.h"

#include <google/protobuf/descriptor.pb.h>

using google::protobuf::FieldDescriptorProto;

namespace {

void MakeForeign(FieldDescriptorProto& field) {
  // Field 1 becomes 103 and field 2 becomes 106, so two fields never end up with the same number.
  field.set_number(100 + 3 * field.number());
  switch (field.type()) {
    case FieldDescriptorProto::TYPE_INT32:
    case FieldDescriptorProto::TYPE_INT64: return field.set_type(FieldDescriptorProto::TYPE_STRING);
    case FieldDescriptorProto::TYPE_BOOL: return field.set_type(FieldDescriptorProto::TYPE_UINT32);
    default: return;
  }
}

std::string Foreign(const std::string& bytes) {
  google::protobuf::FileDescriptorSet files;
  files.ParseFromString(bytes);
  for (auto& file : *files.mutable_file()) {
    file.set_syntax("proto3");
    for (auto& message : *file.mutable_message_type()) {
      message.clear_enum_type();  // ids are ours alone
      for (auto& field : *message.mutable_field()) MakeForeign(field);
    }
    // Member 3 becomes 997. Zero stays, as proto3 wants the first member of an enum to be zero.
    for (auto& type : *file.mutable_enum_type())
      for (auto& member : *type.mutable_value())
        if (member.number() != 0) member.set_number(1000 - member.number());
  }
  return files.SerializeAsString();
}

}  // namespace

game::ProtoCodec::Files ForeignFiles() {
  const auto own = game::ProtoCodec::OwnFiles();
  return {Foreign(own.enums), Foreign(own.structs), Foreign(own.messages)};
}
