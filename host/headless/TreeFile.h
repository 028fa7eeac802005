#pragma once

#include <string>
#include <string_view>
#include <vector>

// The files in which the headless host has its windows, resources and scenes.
namespace host::headless {

struct TreeWord {
  std::string name, value;  // "at=1,2" and "label" alike
};

struct TreeLine {
  std::string name;
  std::vector<TreeWord> words;
  std::vector<TreeLine> children;
  int number = 0;
};

struct TreeSection : TreeLine {
  std::string file;
};

// Throws with file and line where the text breaks a rule of the format.
std::vector<TreeSection> ReadTree(std::string_view text, const std::string& file);

}  // namespace host::headless
