/*
 * Turns messages into protobuf's text format and back, with types found by name among those
 * compiled into the program. CheckName and ReadText both go through TypeOf, so an unknown name is
 * a Fault in either.
 */
#include "server/TextForm.h"

#include <google/protobuf/io/tokenizer.h>
#include <google/protobuf/text_format.h>

#include "Framework/Fault.h"

namespace server {

using google::protobuf::Message;
using google::protobuf::TextFormat;

namespace {

struct FirstError : google::protobuf::io::ErrorCollector {
  void AddError(int, int column, const std::string& why) override {
    // Protobuf counts columns from 0, people from 1. Only the first error is kept, as later ones
    // often follow from it.
    if (text.empty()) text = why + " (column " + std::to_string(column + 1) + ")";
  }
  std::string text;
};

const google::protobuf::Descriptor* TypeOf(std::string_view name) {
  // "CSEnterStage" is looked up as "protomessage.CSEnterStage".
  const auto* type = google::protobuf::DescriptorPool::generated_pool()->FindMessageTypeByName(
      "protomessage." + std::string(name));
  if (!type) throw game::Fault("there is no message " + std::string(name));
  return type;
}

}  // namespace

void CheckName(std::string_view name, Sender sender) {
  // The value of the enum is the letter itself: "SCTaskList" fails for Sender::Game, as S is not
  // C.
  if (TypeOf(name)->name().front() == char(sender)) return;
  throw game::Fault((sender == Sender::Game ? "the game sends no " : "the server sends no ") +
                    std::string(name));
}

std::unique_ptr<Message> ReadText(std::string_view name, std::string_view fields) {
  std::unique_ptr<Message> message(
      google::protobuf::MessageFactory::generated_factory()->GetPrototype(TypeOf(name))->New());

  if (fields.starts_with('{') && fields.ends_with('}')) fields = fields.substr(1, fields.size() - 2);
  FirstError error;
  TextFormat::Parser parser;
  // Has to come before the parsing, or the Fault below would have no text.
  parser.RecordErrorsTo(&error);
  if (!parser.ParseFromString(std::string(fields), message.get())) throw game::Fault(error.text);
  return message;
}

std::string WriteText(const Message& message) {
  TextFormat::Printer printer;
  printer.SetSingleLineMode(true);
  printer.SetUseUtf8StringEscaping(true);
  std::string text;
  printer.PrintToString(message, &text);
  // Single-line mode leaves a space at the end.
  if (text.ends_with(' ')) text.pop_back();
  return text;
}

}  // namespace server
