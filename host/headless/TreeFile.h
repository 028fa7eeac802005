#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The files in which the headless host has its windows, resources and scenes.
namespace host::headless {

struct TreeWord {
  std::string name;
  std::optional<std::string> value;  // behind a "="
};

struct TreeLine {
  std::string name;
  std::vector<TreeWord> words;
  std::vector<TreeLine> children;
  int number = 0;
};

struct TreeSection : TreeLine {
  std::string file;
  int layer = 0;  // of objects that name none
};

// Throws with file and line where the text breaks a rule of the format.
std::vector<TreeSection> ReadTree(std::string_view text, const std::string& file);

}  // namespace host::headless
