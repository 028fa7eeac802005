/*
 * Cuts a text once, at construction, and answers each query from the stored pieces. Id, Flag,
 * Number and Cut go through Text and so share its treatment of "null", while From joins the raw
 * pieces.
 */
#include "Scenes/SceneFields.h"

#include <fmt/ranges.h>

#include "Global/Texts.h"

namespace game {

SceneFields::SceneFields(std::string_view text, char separator)
    : separator_(separator), fields_(lua_string_split(text, separator)) {}

std::string SceneFields::Text(std::size_t position) const {
  if (position > fields_.size() || fields_[position - 1] == "null") return "";
  return fields_[position - 1];
}

std::string SceneFields::Id(std::size_t position) const {
  const std::string id = Text(position);
  return id == "-1" ? "" : id;
}

bool SceneFields::Flag(std::size_t position) const {
  // The comparison is exact, so "false" and "0" count as set.
  const std::string flag = Text(position);
  return !flag.empty() && flag != "False";
}

std::optional<double> SceneFields::Number(std::size_t position) const { return ToNumber(Text(position)); }

SceneFields SceneFields::Cut(std::size_t position, char separator) const {
  return {Text(position), separator};
}

std::string SceneFields::From(std::size_t position) const {
  if (position > fields_.size()) return "";
  // For "a:null:c" cut at ':', From(2) gives "null:c", since the pieces are joined as they were.
  return fmt::to_string(
      fmt::join(begin() + std::ptrdiff_t(position) - 1, end(), std::string_view(&separator_, 1)));
}

}  // namespace game
