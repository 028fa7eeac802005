/*
 * Turns messages of the generated classes into bytes laid out as the supplied descriptor files
 * say, and back. The constructor builds a pool from the files; Encode and Decode look a type up
 * there by its full name, make a dynamic message of it and let Copy carry the fields across. Copy
 * follows a Plan, worked out once for a pair of types and a direction. Single values pass through
 * Read, a neutral Value and Write, so a field may have another type on the other side.
 */
#include "Net/ProtoCodec.h"

#include <charconv>
#include <cmath>
#include <fmt/format.h>
#include <google/protobuf/descriptor.pb.h>
#include <google/protobuf/dynamic_message.h>
#include <limits>
#include <map>
#include <utility>
#include <variant>
#include <vector>

#include "Framework/Fault.h"
#include "Global/Texts.h"
#include "Net/MessageIds.h"
#include "host/Assets.h"
#include "host/Names.h"
#include "message.pb.h"

namespace game {

namespace {

using google::protobuf::Descriptor;
using google::protobuf::DescriptorPool;
using google::protobuf::FieldDescriptor;
using google::protobuf::Message;
using google::protobuf::Reflection;

// A single value on its way from one type to another. A boolean is 0 or 1, an enum the name of its
// member. Whole numbers are no double, or long ids would lose digits.
using Value = std::variant<std::int64_t, std::uint64_t, double, std::string_view>;

// ---- Fit<T>: the same as a T, or none when a T can't hold it ----

template <class T, std::integral Whole>
std::optional<T> Fit(Whole number) {
  using Limits = std::numeric_limits<T>;
  // Compares without converting the sign, so -1 is refused for an unsigned type instead of
  // becoming a huge number, and 2 is refused for a bool, whose limits are 0 and 1. Floating types
  // can take every 64-bit number, if rounded.
  if constexpr (!std::is_floating_point_v<T>) {
    if (std::cmp_less(number, std::int64_t(Limits::min())) ||
        std::cmp_greater(number, std::uint64_t(Limits::max())))
      return {};
  }
  return T(number);
}

template <class T>
std::optional<T> Fit(double number) {
  using Limits = std::numeric_limits<T>;
  if constexpr (std::is_floating_point_v<T>) {
    if (std::abs(number) <= Limits::max()) return T(number);
  } else {
    // Cuts off the fraction: 2.9 gives 2. The upper bound is a power of two and excluded, because
    // the largest int64 rounds up to 2^63 as a double and would let that through. NaN fails the
    // comparisons and gives none.
    const double whole = std::trunc(number);
    if (whole >= double(Limits::min()) && whole < std::ldexp(1.0, Limits::digits)) return T(whole);
  }
  return {};
}

template <std::integral Number>
std::optional<Number> Parse(std::string_view text) {
  Number number;
  const char* end = text.data() + text.size();
  const auto parsed = std::from_chars(text.data(), end, number);
  // The whole text has to be a number: "12a" stops before the end, and an empty or too large one
  // sets an error.
  if (parsed.ec != std::errc() || parsed.ptr != end) return {};
  return number;
}

template <class T>
std::optional<T> Fit(std::string_view text) {
  // In this order long ids keep their digits. A text that parses but doesn't fit ends here: "-1"
  // for a uint32 gives none and isn't tried as a fraction.
  if (const auto number = Parse<std::int64_t>(text)) return Fit<T>(*number);
  if (const auto number = Parse<std::uint64_t>(text)) return Fit<T>(*number);
  if (const auto number = ToFraction(text)) return Fit<T>(*number);
  return {};
}

std::string Text(auto number) { return fmt::format("{}", number); }
std::string Text(std::string_view text) { return std::string(text); }

// ---- Fields. Of a list one element is read at a time, and to write is to add one ----

std::optional<Value> Read(const Message& message, const FieldDescriptor* field, int index,
                          std::string& scratch) {
  const Reflection& reflection = *message.GetReflection();
  // Calls the getter for lists or for single fields. decltype(auto) keeps the reference that the
  // string getters return; a copy would die at once and leave the string_view dangling. The view
  // holds only until the scratch or the message changes.
  const auto get = [&](auto single, auto element, auto... more) -> decltype(auto) {
    return field->is_repeated() ? (reflection.*element)(message, field, index, more...)
                                : (reflection.*single)(message, field, more...);
  };
  switch (field->cpp_type()) {
    case FieldDescriptor::CPPTYPE_INT32:
      return std::int64_t{get(&Reflection::GetInt32, &Reflection::GetRepeatedInt32)};
    case FieldDescriptor::CPPTYPE_INT64:
      return std::int64_t{get(&Reflection::GetInt64, &Reflection::GetRepeatedInt64)};
    case FieldDescriptor::CPPTYPE_UINT32:
      return std::uint64_t{get(&Reflection::GetUInt32, &Reflection::GetRepeatedUInt32)};
    case FieldDescriptor::CPPTYPE_UINT64:
      return std::uint64_t{get(&Reflection::GetUInt64, &Reflection::GetRepeatedUInt64)};
    case FieldDescriptor::CPPTYPE_BOOL:
      return std::int64_t{get(&Reflection::GetBool, &Reflection::GetRepeatedBool)};
    case FieldDescriptor::CPPTYPE_FLOAT:
      return double{get(&Reflection::GetFloat, &Reflection::GetRepeatedFloat)};
    case FieldDescriptor::CPPTYPE_DOUBLE:
      return double{get(&Reflection::GetDouble, &Reflection::GetRepeatedDouble)};
    case FieldDescriptor::CPPTYPE_STRING:
      return std::string_view{
          get(&Reflection::GetStringReference, &Reflection::GetRepeatedStringReference, &scratch)};
    case FieldDescriptor::CPPTYPE_ENUM: {
      // The number may be one without a member; then there is no name to carry over.
      const int number = get(&Reflection::GetEnumValue, &Reflection::GetRepeatedEnumValue);
      if (const auto* member = field->enum_type()->FindValueByNumber(number))
        return std::string_view{member->name()};
      return {};
    }
    case FieldDescriptor::CPPTYPE_MESSAGE: return {};
  }
  return {};
}

void Write(Message& message, const FieldDescriptor* field, const Value& value) {
  const Reflection& reflection = *message.GetReflection();
  // None means that the value doesn't fit: a single field keeps what it had, a list gets no
  // element.
  const auto put = [&](auto set, auto add, auto content) {
    if (!content) return;
    if (field->is_repeated())
      (reflection.*add)(&message, field, *std::move(content));
    else
      (reflection.*set)(&message, field, *std::move(content));
  };
  // T comes from the setter's signature, so the limits are those of the target field: 5000000000
  // is dropped for an int32 but arrives in an int64.
  const auto number = [&]<class T>(void (Reflection::*set)(Message*, const FieldDescriptor*, T) const,
                                   void (Reflection::*add)(Message*, const FieldDescriptor*, T) const) {
    put(set, add, std::visit([](auto content) { return Fit<T>(content); }, value));
  };
  switch (field->cpp_type()) {
    case FieldDescriptor::CPPTYPE_INT32: return number(&Reflection::SetInt32, &Reflection::AddInt32);
    case FieldDescriptor::CPPTYPE_INT64: return number(&Reflection::SetInt64, &Reflection::AddInt64);
    case FieldDescriptor::CPPTYPE_UINT32: return number(&Reflection::SetUInt32, &Reflection::AddUInt32);
    case FieldDescriptor::CPPTYPE_UINT64: return number(&Reflection::SetUInt64, &Reflection::AddUInt64);
    case FieldDescriptor::CPPTYPE_BOOL: return number(&Reflection::SetBool, &Reflection::AddBool);
    case FieldDescriptor::CPPTYPE_FLOAT: return number(&Reflection::SetFloat, &Reflection::AddFloat);
    case FieldDescriptor::CPPTYPE_DOUBLE: return number(&Reflection::SetDouble, &Reflection::AddDouble);
    case FieldDescriptor::CPPTYPE_STRING:
      return put(&Reflection::SetString, &Reflection::AddString,
                 std::optional(std::visit([](auto content) { return Text(content); }, value)));
    case FieldDescriptor::CPPTYPE_ENUM: {
      // Only a name finds a member, and its number is taken from the target's enum, so the two
      // sides may number it differently. A number from an integer field sets nothing.
      const auto* name = std::get_if<std::string_view>(&value);
      const auto* member = name ? field->enum_type()->FindValueByName(std::string(*name)) : nullptr;
      return put(&Reflection::SetEnumValue, &Reflection::AddEnumValue,
                 member ? std::optional(member->number()) : std::nullopt);
    }
    case FieldDescriptor::CPPTYPE_MESSAGE: return;
  }
}

// ---- Messages ----

// The fields that two types have in common.
struct Plan {
  struct Step {
    const FieldDescriptor* from;
    const FieldDescriptor* to;
    const Plan* record;  // null for single values
  };
  std::vector<Step> steps;
};

class Plans {
 public:
  const Plan& Get(const Descriptor* from, const Descriptor* to) {
    // The entry exists before it is filled, so a type that contains itself finds it and the
    // recursion ends. That plan may still be incomplete, but only its address is taken.
    const auto [found, isNew] = plans_.try_emplace({from, to});
    if (isNew) Fill(found->second, from, to);
    return found->second;
  }

 private:
  void Fill(Plan& plan, const Descriptor* from, const Descriptor* to) {
    for (int i = 0; i < from->field_count(); ++i) {
      const FieldDescriptor* field = from->field(i);
      const FieldDescriptor* other = to->FindFieldByName(field->name());
      // A list matches only a list, and below a record only a record. Types of single values may
      // differ, as Read and Write convert them.
      if (!other || other->is_repeated() != field->is_repeated()) continue;
      const Descriptor* record = field->message_type();
      if (!record != !other->message_type()) continue;
      plan.steps.push_back({field, other, record ? &Get(record, other->message_type()) : nullptr});
    }
  }

  // Entries of a std::map don't move when others are added, which the pointers in the steps and a
  // running Fill rely on.
  std::map<std::pair<const Descriptor*, const Descriptor*>, Plan> plans_;
};

// A field without presence is not on the wire when it holds the default, so it always counts as given.
int Count(const Message& message, const FieldDescriptor* field) {
  const Reflection& reflection = *message.GetReflection();
  if (field->is_repeated()) return reflection.FieldSize(message, field);
  return !field->has_presence() || reflection.HasField(message, field);
}

const Message& ReadRecord(const Message& message, const FieldDescriptor* field, int index) {
  const Reflection& reflection = *message.GetReflection();
  return field->is_repeated() ? reflection.GetRepeatedMessage(message, field, index)
                              : reflection.GetMessage(message, field);
}

// Marks a single record as set even if nothing is written into it later, and an empty list element
// keeps its place.
Message& WriteRecord(Message& message, const FieldDescriptor* field) {
  const Reflection& reflection = *message.GetReflection();
  return field->is_repeated() ? *reflection.AddMessage(&message, field)
                              : *reflection.MutableMessage(&message, field);
}

// Expects a new message as the target, since lists are appended to. Unset fields have the count 0
// and stay unset. A list element that doesn't fit is left out and later ones move up: 1,
// 5000000000, 3 become 1, 3 in an int32 list.
void Copy(const Plan& plan, const Message& from, Message& to) {
  std::string scratch;
  for (const Plan::Step& step : plan.steps) {
    const int count = Count(from, step.from);
    for (int i = 0; i < count; ++i) {
      if (step.record)
        Copy(*step.record, ReadRecord(from, step.from, i), WriteRecord(to, step.to));
      else if (const auto value = Read(from, step.from, i, scratch))
        Write(to, step.to, *value);
    }
  }
}

// ---- Descriptor files ----

struct FirstError : DescriptorPool::ErrorCollector {
  std::string text;
  void AddError(const std::string&, const std::string& element, const Message*, ErrorLocation,
                const std::string& message) override {
    if (text.empty()) text = element + ": " + message;
  }
};

void AddFile(DescriptorPool& pool, const char* name, const std::string& bytes) {
  google::protobuf::FileDescriptorSet files;
  // Empty bytes parse without error as a set of no files, hence the second question.
  if (!files.ParseFromString(bytes) || files.file().empty())
    throw Fault(fmt::format("{} holds no protocol descriptors", name));
  // The pool has to know a file's imports before the file itself, so the order within the set
  // counts.
  for (const auto& file : files.file()) {
    FirstError error;
    if (!pool.BuildFileCollectingErrors(file, &error)) throw Fault(fmt::format("{}: {}", name, error.text));
  }
}

}  // namespace

// Members are destroyed from last to first. The factory's messages refer to descriptors in the
// pool, so the pool has to come before it.
struct ProtoCodec::Supplied {
  DescriptorPool pool;
  google::protobuf::DynamicMessageFactory factory;
  Plans plans;
};

ProtoCodec::Files ProtoCodec::OwnFiles() {
  const auto read = [](const std::string& name) {
    auto bytes = host::ReadFile(host::names::descriptorFolder + name);
    if (!bytes) throw Fault(fmt::format("{} is missing", name));
    return *std::move(bytes);
  };
  return {read("enum.proto.pb"), read("struct.proto.pb"), read("message.proto.pb")};
}

ProtoCodec::ProtoCodec(const Files& files) : supplied_(new Supplied) {
  // So a wrong id ends the start, not the first message.
  MessageNames(*protomessage::CSLogin::descriptor()->file());
  // The names given here serve only the error texts; imports are found by the names inside the
  // descriptors.
  AddFile(supplied_->pool, "enum.proto.pb", files.enums);
  AddFile(supplied_->pool, "struct.proto.pb", files.structs);
  AddFile(supplied_->pool, "message.proto.pb", files.messages);
}

// Has to stand where Supplied is complete, or the unique_ptr couldn't delete it.
ProtoCodec::~ProtoCodec() = default;

std::optional<std::string> ProtoCodec::Encode(const Message& message) {
  const Descriptor* type = message.GetDescriptor();
  const Descriptor* theirs = supplied_->pool.FindMessageTypeByName(type->full_name());
  if (!theirs) return {};
  google::protobuf::Arena arena;
  Message& onWire = *supplied_->factory.GetPrototype(theirs)->New(&arena);
  Copy(supplied_->plans.Get(type, theirs), message, onWire);
  // Partial, so a required field that is unset doesn't make it fail. The bytes are a copy and
  // outlive the arena.
  return onWire.SerializePartialAsString();
}

ProtoCodec::Decoded ProtoCodec::Decode(std::string_view name, std::string_view body) {
  const Descriptor* type = DescriptorPool::generated_pool()->FindMessageTypeByName(std::string(name));
  const Descriptor* theirs = supplied_->pool.FindMessageTypeByName(std::string(name));
  if (!type || !theirs) return {nullptr, "unknown message"};
  google::protobuf::Arena arena;
  Message& onWire = *supplied_->factory.GetPrototype(theirs)->New(&arena);
  if (!onWire.ParsePartialFromArray(body.data(), int(body.size()))) return {nullptr, "unreadable message"};
  const auto* prototype = google::protobuf::MessageFactory::generated_factory()->GetPrototype(type);
  // Made outside the arena, because the caller takes it over.
  Decoded decoded{std::unique_ptr<Message>(prototype->New()), {}};
  Copy(supplied_->plans.Get(theirs, type), onWire, *decoded.message);
  return decoded;
}

}  // namespace game
