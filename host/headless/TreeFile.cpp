/*
 * Turns an indented text into sections with trees of objects. ReadTree takes one line at a time,
 * has it cut into words and made into a TreeLine, and hangs it below its parent by its
 * indentation. Number ranges in names are expanded only when the whole text is read, because each
 * copy needs its complete children. An error throws at once, so a caller gets either all sections
 * or none.
 */
#include "host/headless/TreeFile.h"

#include <algorithm>
#include <boost/algorithm/string/replace.hpp>
#include <cstdio>
#include <fmt/format.h>
#include <iterator>
#include <stdexcept>
#include <utility>

namespace host::headless {

namespace {

// Holds a reference, so it must not outlive the file name.
struct Place {
  const std::string& file;
  int line;
};

[[noreturn]] void Refuse(const Place& place, std::string_view why) {
  throw std::runtime_error(fmt::format("{}:{}: {}", place.file, place.line, why));
}

// Cuts a line at its blanks. Double quotes hold blanks together and are taken off.
std::vector<std::string> CutWords(std::string_view line, const Place& place) {
  std::vector<std::string> words;
  bool quoted = false, inWord = false;
  for (std::size_t i = 0; i < line.size(); ++i) {
    const char c = line[i];
    if (c == '"') {
      // A quote does not end a word: a="b c"d is one word with the text a=b cd.
      quoted = !quoted;
      // The word starts at the quote itself, so that "" gives an empty word instead of none.
      if (!inWord) words.emplace_back();
      inWord = true;
    } else if (c == ' ' && !quoted) {
      inWord = false;
    } else if (c == '#' && !inWord && !quoted) {
      // Only at the start of a word does this open a comment. Within a word or in quotes it is
      // kept, as the place for a number.
      break;
    } else {
      if (!inWord) words.emplace_back();
      inWord = true;
      words.back() += c;
    }
  }
  if (quoted) Refuse(place, "a double quote is missing");
  return words;
}

TreeLine MakeLine(std::vector<std::string> words, const Place& place) {
  // There must be at least one word; ReadTree skips lines without any.
  TreeLine line{.name = words.front(), .words = {}, .children = {}, .number = place.line};
  for (std::size_t i = 1; i < words.size(); ++i) {
    // The first "=" divides, so text=a=b has the value a=b. A word without one has no value, while
    // text= has an empty one.
    const std::size_t equals = words[i].find('=');
    TreeWord word{.name = words[i].substr(0, equals), .value = {}};
    if (equals != std::string::npos) word.value = words[i].substr(equals + 1);
    const bool isKnown = std::ranges::find(line.words, word.name, &TreeWord::name) != line.words.end();
    if (isKnown && word.name != "tween") Refuse(place, fmt::format("{} stands twice", word.name));
    line.words.push_back(std::move(word));
  }
  return line;
}

void PutNumber(const std::string& number, TreeLine& line) {
  boost::replace_all(line.name, "#", number);
  for (TreeWord& word : line.words)
    if (word.value) boost::replace_all(*word.value, "#", number);
  for (TreeLine& child : line.children) PutNumber(number, child);
}

// The objects for which "NAME{1-3}" stands.
std::vector<TreeLine> Numbered(TreeLine line, std::size_t range, const Place& place) {
  int first = 0, last = 0, length = 0;
  // The length is written only after the closing brace has matched, so 0 means that the form is
  // wrong. For "Slot{1-3}" it is 5.
  std::sscanf(&line.name[range], "{%3d-%3d}%n", &first, &last, &length);
  if (length == 0 || first < 0 || first > last)
    Refuse(place, fmt::format("\"{}\" is no NAME{{1-5}}", line.name));
  line.name.replace(range, length, "#");
  std::vector<TreeLine> objects(last - first + 1, line);
  // "Slot#" becomes Slot1, Slot2 and Slot3, each with its own copy of the children.
  for (TreeLine& object : objects) PutNumber(std::to_string(first++), object);
  return objects;
}

// From the inside out: a "#" is the number of the nearest line that has one.
void NumberChildren(TreeLine& parent, const std::string& file) {
  // The children are taken out first, since the list is refilled in the same order while they are
  // walked.
  for (TreeLine& line : std::exchange(parent.children, {})) {
    NumberChildren(line, file);
    const std::size_t range = line.name.find('{');
    if (range == line.name.npos) {
      parent.children.push_back(std::move(line));
    } else {
      std::ranges::move(Numbered(line, range, {file, line.number}), std::back_inserter(parent.children));
    }
  }
}

}  // namespace

std::vector<TreeSection> ReadTree(std::string_view text, const std::string& file) {
  std::vector<TreeSection> sections;
  Place place{file, 0};
  std::size_t depth = 0;  // of the line before, the section itself has 0
  while (!text.empty()) {
    ++place.line;
    // The last line may lack its line break; both limits keep the cut within the text.
    const std::size_t end = std::min(text.find('\n'), text.size());
    std::string_view line = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    if (line.ends_with('\r')) line.remove_suffix(1);
    if (line.find('\t') != line.npos) Refuse(place, "a tab");

    const std::size_t indent = line.find_first_not_of(' ');
    std::vector<std::string> words = CutWords(line, place);
    // The indent of an empty line is npos, so it must be skipped before the indent is used.
    if (words.empty()) continue;

    if (words.front().starts_with('[')) {
      if (indent != 0 || !words.front().ends_with(']')) Refuse(place, "a section is written [NAME]");
      words.front() = words.front().substr(1, words.front().size() - 2);
      sections.push_back({MakeLine(std::move(words), place), file});
      depth = 0;
      continue;
    }
    if (sections.empty()) Refuse(place, "an object before the first section");
    // An object may lie at most one level below the line before: after an indent of 2, an indent
    // of 4 fits and 6 does not. This also ensures that each back() in the walk below has a child.
    if (indent % 2 != 0 || indent / 2 > depth) Refuse(place, "the indentation fits nowhere");
    // Looked up anew for each line, as growing lists may move their elements.
    TreeLine* parent = &sections.back();
    for (std::size_t i = 0; i < indent / 2; ++i) parent = &parent->children.back();
    parent->children.push_back(MakeLine(std::move(words), place));
    depth = indent / 2 + 1;
  }
  for (TreeSection& section : sections) NumberChildren(section, file);
  return sections;
}

}  // namespace host::headless
