/*
 * Converts between the plain numbers and texts of server records, where special values mean none,
 * and the optionals and enums that the game uses.
 */
#pragma once

#include <charconv>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "Global/Whole.h"
#include "enum.pb.h"

// How the server's records write what the game's own have a type for.
namespace game {

inline std::optional<std::string> OptionalId(const std::string& id) {
  return id.empty() || id == "0" || id == "-1" ? std::nullopt : std::optional(id);
}
inline std::optional<std::string> OptionalId(std::int64_t id) {
  return id == 0 ? std::nullopt : std::optional(std::to_string(id));
}

// 0 for none.
inline std::int64_t ServerId(const std::optional<std::string>& id) {
  // Stays 0 when the text doesn't begin with a number or the number doesn't fit; "12a" gives 12.
  std::int64_t number = 0;
  if (id) std::from_chars(id->data(), id->data() + id->size(), number);
  return number;
}

// Zero and negative numbers both mean no army.
inline std::optional<int> OptionalArmy(int army) { return army > 0 ? std::optional(army) : std::nullopt; }

template <class Numbers>
std::vector<protomessage::ProtoBattleType> BattleTypes(const Numbers& types) {
  std::vector<protomessage::ProtoBattleType> all;
  // A plain cast: order and duplicates are kept, and a number without an enumerator passes
  // through.
  for (const int type : types) all.push_back(protomessage::ProtoBattleType(type));
  return all;
}

}  // namespace game
