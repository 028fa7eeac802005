#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

// A text of a scene's description, cut into fields. Positions count from 1. A field that says "null" and
// one behind the end are empty.
class SceneFields {
 public:
  SceneFields(std::string_view text, char separator);

  std::string Text(std::size_t position) const;
  std::string Id(std::size_t position) const;  // empty for "-1", too
  bool Flag(std::size_t position) const;       // neither empty nor "False"
  std::optional<double> Number(std::size_t position) const;
  SceneFields Cut(std::size_t position, char separator) const;  // the fields of a field
  std::string From(std::size_t position) const;                 // all from there on, uncut

  std::size_t size() const { return fields_.size(); }
  auto begin() const { return fields_.begin(); }
  auto end() const { return fields_.end(); }

 private:
  char separator_;
  std::vector<std::string> fields_;
};

}  // namespace game
