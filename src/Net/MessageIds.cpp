#include "Net/MessageIds.h"

#include <map>

#include "message.pb.h"

namespace game {

namespace {

struct Ids {
  std::map<int, std::string_view> names;
  std::map<std::string_view, int> ids;

  Ids() {
    const auto& file = *protomessage::CSLogin::descriptor()->file();
    for (int i = 0; i < file.message_type_count(); ++i) {
      const auto& message = *file.message_type(i);
      const int id = message.FindEnumTypeByName("Id")->FindValueByName("ID")->number();
      names.emplace(id, message.full_name());
      ids.emplace(message.full_name(), id);
    }
  }
};

const Ids& All() {
  static const Ids all;
  return all;
}

}  // namespace

std::string_view MessageName(int id) {
  const auto found = All().names.find(id);
  return found == All().names.end() ? std::string_view() : found->second;
}

int MessageId(std::string_view name) {
  const auto found = All().ids.find(name);
  return found == All().ids.end() ? -1 : found->second;
}

}  // namespace game
