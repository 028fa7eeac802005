/*
 * Checks how messages are named, written and read when the server's protocol files differ from the
 * game's own. The codec is built from three serialized descriptor files; Encode writes a game
 * message in the server's form and Decode reads the server's bytes back into the game's type.
 * Whole messages go through and must return unchanged, then single fields whose type differs on
 * the two sides are converted by a table of cases. The rest is about refusal: unknown or broken
 * messages give a reason, unusable descriptor files throw a Fault, and damaged bytes must neither
 * crash nor leak.
 */
#include <fmt/format.h>
#include <google/protobuf/descriptor.pb.h>
#include <google/protobuf/dynamic_message.h>
#include <google/protobuf/text_format.h>
#include <gtest/gtest.h>
#include <sstream>

#include "Framework/Fault.h"
#include "Net/MessageIds.h"
#include "Net/ProtoCodec.h"
#include "message.pb.h"
#include "tests/Damage.h"
#include "tests/ForeignFiles.h"

namespace game {

namespace {

using google::protobuf::FieldDescriptor;
using google::protobuf::Message;
using google::protobuf::TextFormat;

TEST(MessageIds, BothWays) {
  EXPECT_EQ(MessageName(101), "protomessage.CSLogin");
  EXPECT_EQ(MessageId(protomessage::CSLogin()), 101);
  EXPECT_EQ(MessageName(-5), "");
}

TEST(MessageIds, EachMessageNeedsOneOfItsOwn) {
  const std::pair<const char*, const char*> cases[] = {
      {"name: 'CSNew' enum_type {name: 'Id' value {name: 'ID' number: 102}}", ""},
      {"name: 'CSNew'", "new.proto: CSNew lacks its enum Id { ID = ...; }"},
      {"name: 'CSNew' enum_type {name: 'Id' value {name: 'ID' number: 101}}",
       "new.proto: CSOld and CSNew have the same ID 101"},
  };
  // Each case puts its CSNew beside a CSOld with ID 101. So 102 is accepted, a missing enum is a
  // fault and a second 101 is a clash.
  for (const auto& [message, why] : cases) {
    google::protobuf::FileDescriptorProto file;
    ASSERT_TRUE(TextFormat::ParseFromString(
        fmt::format(
            "name: 'new.proto' message_type {{name: 'CSOld' enum_type {{name: 'Id' value {{name: 'ID' "
            "number: 101}}}}}} message_type {{{}}}",
            message),
        &file));
    // A pool of its own keeps new.proto apart from the descriptors compiled into the program.
    google::protobuf::DescriptorPool pool;
    // Stays empty when nothing is thrown, which is what the valid case expects.
    std::string fault;
    try {
      MessageNames(*pool.BuildFile(file));
    } catch (const Fault& thrown) {
      fault = thrown.what();
    }
    EXPECT_EQ(fault, why);
  }
}

// ---- Whole messages ----

std::unique_ptr<Message> New(const google::protobuf::Descriptor* type) {
  // The prototype belongs to the factory; New makes an empty message that the caller owns.
  return std::unique_ptr<Message>(
      google::protobuf::MessageFactory::generated_factory()->GetPrototype(type)->New());
}

// Declared ahead because FilledText and Value call each other, once for each level of nested
// messages. A message type that contained itself would never come to an end.
std::string Value(const FieldDescriptor* field);

// Every field holds something, lists two things.
std::string FilledText(const google::protobuf::Descriptor* type) {
  // A number a and a list of strings b give "a:1 b:'text' b:'text' ".
  std::string text;
  for (int i = 0; i < type->field_count(); ++i)
    for (int count = type->field(i)->is_repeated() ? 2 : 1; count > 0; --count)
      text += type->field(i)->name() + Value(type->field(i));
  return text;
}

std::string Value(const FieldDescriptor* field) {
  switch (field->cpp_type()) {
    case FieldDescriptor::CPPTYPE_MESSAGE: return "{" + FilledText(field->message_type()) + "} ";
    // The second value, since the first is the default and its loss could go unnoticed. An enum
    // with a single value would break this.
    case FieldDescriptor::CPPTYPE_ENUM: return ":" + field->enum_type()->value(1)->name() + " ";
    case FieldDescriptor::CPPTYPE_STRING: return ":'text' ";
    case FieldDescriptor::CPPTYPE_DOUBLE: return ":0.1 ";
    case FieldDescriptor::CPPTYPE_INT64: return ":9007199254740993 ";  // no double holds it
    default: return ":1 ";
  }
}

TEST(ProtoCodec, EveryMessageComesBackWhole) {
  const auto& file = *protomessage::CSLogin::descriptor()->file();
  for (const auto& files : {ProtoCodec::OwnFiles(), ForeignFiles()}) {
    ProtoCodec codec(files);
    for (int i = 0; i < file.message_type_count(); ++i) {
      const auto message = New(file.message_type(i));
      ASSERT_TRUE(TextFormat::ParseFromString(FilledText(file.message_type(i)), message.get()));
      const auto body = codec.Encode(*message);
      // Encode may return nothing, and value() then throws, which fails the test.
      const auto decoded = codec.Decode(message->GetTypeName(), body.value());
      ASSERT_TRUE(decoded.message) << message->GetTypeName() << ": " << decoded.refusal;
      EXPECT_EQ(decoded.message->DebugString(), message->DebugString());
    }
  }
}

// ---- Single fields ----

// A server's file with one message of one field.
google::protobuf::FileDescriptorProto FileWith(const std::string& message, const std::string& field,
                                               const std::string& type) {
  // The field has number 9 whatever its name, and SUCCESS is 7 here, so the codec must match
  // fields and enum values by name and not trust the numbers to agree.
  google::protobuf::FileDescriptorProto file;
  TextFormat::ParseFromString("name: 'message.proto' package: 'protomessage' message_type { name: '" +
                                  message + "' field { number: 9 name: '" + field + "' " + type + R"(}
                                  enum_type { name: 'Result'
                                              value { name: 'LOST' number: 0 }
                                              value { name: 'SUCCESS' number: 7 }
                                              value { name: 'ONLY_THERE' number: 1 } } })",
                              &file);
  return file;
}

ProtoCodec::Files FilesWith(const google::protobuf::FileDescriptorProto& file) {
  google::protobuf::FileDescriptorSet files;
  *files.add_file() = file;
  // Enums and structs stay the game's own; the messages are replaced by the one file, so the
  // server knows a single message.
  auto supplied = ProtoCodec::OwnFiles();
  supplied.messages = files.SerializeAsString();
  return supplied;
}

// Both checks reading and writing, Here only reading into the game's type, There only writing for
// the server. The last two are for values that would not survive the way back, such as 59.98 sent
// as 59.
enum Way { Both, Here, There };

struct FieldCase {
  Way way;
  const char* message;
  const char* field;
  const char* type;   // in the server's file
  const char* there;  // the values of the field; none: left out
  const char* here;
};

// "1 3" for techTemplateId gives "techTemplateId: 1 techTemplateId: 3 ", and an empty string gives
// no field at all. Words are split at spaces, so no value in the table may contain one.
std::string Fields(const char* name, std::string_view values) {
  std::istringstream words{std::string(values)};
  std::string text;
  for (std::string word; words >> word;) text += fmt::format("{}: {} ", name, word);
  return text;
}

const FieldCase fieldCases[] = {
    {Both, "SCHeartBeat", "serverCurrentTime", "type: TYPE_STRING", "'1767268800000123457'",
     "1767268800000123457"},
    {Both, "SCRandomName", "roleName", "type: TYPE_SINT64", "-42", "'-42'"},
    {Both, "SCRandomName", "roleName", "type: TYPE_DOUBLE", "2.5", "'2.5'"},
    {Both, "SCRandomName", "roleName", "type: TYPE_BYTES", "'Ada'", "'Ada'"},
    {Both, "SCReconnect", "isSuccessful", "type: TYPE_INT32", "1", "true"},
    {Both, "SCReconnect", "isSuccessful", "type: TYPE_STRING", "'0'", "false"},
    {Both, "SCCreateRole", "status", "type_name: 'Result'", "SUCCESS", "SUCCESS"},
    {Both, "SCCreateRole", "status", "type: TYPE_STRING", "'SUCCESS'", "SUCCESS"},
    {Both, "SCGetTechIdList", "techTemplateId", "type: TYPE_STRING label: LABEL_REPEATED", "'1' '2'", "1 2"},

    {Here, "SCHeartBeat", "serverCurrentTime", "type: TYPE_DOUBLE", "-12.9", "-12"},
    {Here, "SCHeartBeat", "serverCurrentTime", "type: TYPE_STRING", "'12.9'", "12"},
    {Here, "SCHeartBeat", "serverCurrentTime", "type: TYPE_STRING", "''", ""},
    {Here, "SCHeartBeat", "serverCurrentTime", "type: TYPE_STRING", "'12s'", ""},
    {Here, "SCHeartBeat", "serverCurrentTime", "type: TYPE_DOUBLE", "1e300", ""},
    {Here, "SCHeartBeat", "serverCurrentTime", "type: TYPE_DOUBLE", "nan", ""},
    {Here, "SCHeartBeat", "serverCurrentTime", "type: TYPE_UINT64", "18446744073709551615", ""},
    {Here, "SCHeartBeat", "serverCurrentTime", "type: TYPE_INT64 label: LABEL_REPEATED", "5", ""},
    {Here, "SCEctypeCount", "arenaCount", "type: TYPE_INT64", "2147483647", "2147483647"},
    {Here, "SCEctypeCount", "arenaCount", "type: TYPE_INT64", "2147483648", ""},
    {Here, "SCReconnect", "isSuccessful", "type: TYPE_INT32", "2", ""},
    {Here, "SCCreateRole", "status", "type_name: 'Result'", "ONLY_THERE", ""},
    {Here, "SCCreateRole", "status", "type: TYPE_INT32", "1", ""},
    {Here, "SCGetTechIdList", "techTemplateId", "type: TYPE_STRING label: LABEL_REPEATED", "'1' 'x' '3'",
     "1 3"},

    {There, "SCRefreshPlayer", "playerData", "type: TYPE_STRING", "", "{id:'1'}"},
    {There, "CSStageClear", "minTime", "type: TYPE_INT32", "59", "59.98"},
    {There, "CSStageClear", "minTime", "type: TYPE_STRING", "'60'", "60"},
    {There, "SCRandomName", "roleName", "type: TYPE_INT64", "", "'Ada'"},
    {There, "SCRandomName", "roleName", "type: TYPE_STRING label: LABEL_REPEATED", "", "'Ada'"},
    {There, "SCEctypeCount", "arenaCount", "type: TYPE_UINT32", "", "-1"},
    {There, "SCCreateRole", "status", "type_name: 'Result'", "", "ALREADY_ONLINE"},
};

TEST(ProtoCodec, FieldsOfOtherTypes) {
  for (const auto& [way, message, field, type, thereValues, hereValues] : fieldCases) {
    SCOPED_TRACE(fmt::format("{} there: {} here: {}", message, thereValues, hereValues));
    const auto file = FileWith(message, field, type);
    // The order of these three matters: they are destroyed in reverse, the message before the
    // factory that made its type, and that before the pool with the descriptors.
    google::protobuf::DescriptorPool pool;
    google::protobuf::DynamicMessageFactory factory;
    const std::unique_ptr<Message> there(factory.GetPrototype(pool.BuildFile(file)->message_type(0))->New());
    const auto here = New(protomessage::CSLogin::descriptor()->file()->FindMessageTypeByName(message));
    ASSERT_TRUE(TextFormat::ParseFromString(Fields(field, thereValues), there.get()));
    ASSERT_TRUE(TextFormat::ParseFromString(Fields(field, hereValues), here.get()));

    ProtoCodec codec(FilesWith(file));
    if (way != There) {
      const auto decoded = codec.Decode(here->GetTypeName(), there->SerializeAsString());
      // Compared as text, so a field that should have been left out shows up even if it holds its
      // default.
      EXPECT_EQ(decoded.message->ShortDebugString(), here->ShortDebugString());
    }
    if (way != Here) {
      // Compared as bytes. A value that can't be sent leaves an empty body, which differs from
      // Encode returning nothing.
      EXPECT_EQ(codec.Encode(*here), there->SerializeAsString());
    }
  }
}

TEST(ProtoCodec, Proto3LeavesDefaultsOffTheWire) {
  auto file = FileWith("SCCreateRole", "status", "type_name: 'Result'");
  // Proto3 wants the first enum value to be 0, which it is. Swapping the names makes that one
  // SUCCESS and turns LOST into 7.
  file.set_syntax("proto3");
  std::swap(*file.mutable_message_type(0)->mutable_enum_type(0)->mutable_value(0)->mutable_name(),
            *file.mutable_message_type(0)->mutable_enum_type(0)->mutable_value(1)->mutable_name());
  // A proto3 sender omits a 0, so an empty body means SUCCESS and the codec has to fill it in. The
  // codec is gone after this line, so the message must be able to outlive it.
  const auto decoded = ProtoCodec(FilesWith(file)).Decode("protomessage.SCCreateRole", "");
  EXPECT_EQ(decoded.message->ShortDebugString(), "status: SUCCESS");
}

// ---- What is refused ----

TEST(ProtoCodec, RefusesWithAReason) {
  protomessage::SCRandomName name;
  // This byte occurs nowhere in valid UTF-8.
  name.set_rolename("\xff");
  for (const auto& files : {ProtoCodec::OwnFiles(), ForeignFiles()}) {
    ProtoCodec codec(files);
    EXPECT_EQ(codec.Decode("protomessage.SCNothing", "").refusal, "unknown message");
    // The body announces field 1 with five bytes, but three follow. The literal is split because
    // A, d and a are hex digits and would be read as part of \x05.
    EXPECT_EQ(codec
                  .Decode("protomessage.SCRandomName",
                          "\x0a\x05"
                          "Ada")
                  .refusal,
              "unreadable message");
  }
  // Proto3 takes nothing but UTF-8.
  ProtoCodec foreign(ForeignFiles());
  // Encode still writes the bad text, as value() shows; the refusal comes on reading.
  EXPECT_EQ(foreign.Decode("protomessage.SCRandomName", foreign.Encode(name).value()).refusal,
            "unreadable message");

  ProtoCodec small(FilesWith(FileWith("SCHeartBeat", "serverCurrentTime", "type: TYPE_INT64")));
  EXPECT_EQ(small.Decode("protomessage.SCRandomName", "").refusal, "unknown message");
  // The server's file has no SCRandomName, so there is no form to write it in and Encode returns
  // nothing.
  EXPECT_FALSE(small.Encode(name));
}

TEST(ProtoCodec, UnreadableFilesAreAFault) {
  const auto own = ProtoCodec::OwnFiles();
  EXPECT_THROW(ProtoCodec({"", own.structs, own.messages}), Fault);
  EXPECT_THROW(ProtoCodec({own.enums, "no descriptors", own.messages}), Fault);
  EXPECT_THROW(ProtoCodec({own.enums, own.messages, own.structs}), Fault);  // each needs the ones before it
}

TEST(ProtoCodec, DamagedMessagesAreReadOrRefused) {
  // The fixed seed repeats the same damage in each run, so a failure can be found again.
  std::mt19937 random(4);
  const auto& file = *protomessage::CSLogin::descriptor()->file();
  ProtoCodec own(ProtoCodec::OwnFiles()), foreign(ForeignFiles());
  std::size_t memory = 0;
  for (int i = 0; i < 10000; ++i) {
    // By now both codecs have handled 5000 messages and hold what they keep for good; growth after
    // this counts as a leak.
    if (i == 5000) memory = UsedMemory();
    ProtoCodec& codec = i % 2 ? own : foreign;
    const auto message = New(file.message_type(i % file.message_type_count()));
    TextFormat::ParseFromString(FilledText(message->GetDescriptor()), message.get());
    const auto decoded =
        codec.Decode(message->GetTypeName(), Damaged(codec.Encode(*message).value(), random));
    // Exactly one of the two must be there: a message without a refusal, or a refusal without a
    // message.
    ASSERT_EQ(decoded.message != nullptr, decoded.refusal.empty());
    // The result doesn't matter. What was read from damaged bytes must still be fit to be written.
    if (decoded.message) codec.Encode(*decoded.message);
  }
  EXPECT_LT(UsedMemory(), memory + 5000);  // a byte for each message of the second half
}

}  // namespace

}  // namespace game
