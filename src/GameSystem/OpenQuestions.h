#pragma once

#include <algorithm>
#include <vector>

namespace game {

// Questions to the server about what the player changes himself. It answers questions and changes in their
// order; an answer that he asked for before his last change would undo it and doesn't count.
class OpenQuestions {
 public:
  void Ask() { open_.push_back(question); }
  void Change() { open_.push_back(change); }
  [[nodiscard]] bool Answer() {  // whether it counts
    Close(question);
    return std::ranges::count(open_, change) == 0;
  }
  // False when it answers no change of these. Not every change gets an answer.
  [[nodiscard]] bool AnswerChange() { return Close(change); }

 private:
  enum Kind { question, change };

  // What was sent before it gets no answer any more.
  bool Close(Kind answered) {
    const auto found = std::ranges::find(open_, answered);
    if (found == open_.end()) return false;
    open_.erase(open_.begin(), found + 1);
    return true;
  }

  std::vector<Kind> open_;
};

}  // namespace game
