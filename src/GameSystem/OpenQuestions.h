#pragma once

#include <algorithm>
#include <utility>

namespace game {

// Questions to the server about what the player changes himself. It answers them in their order; an answer
// that he asked for before his last change would undo it and doesn't count.
class OpenQuestions {
 public:
  void Ask() { ++open_; }
  void Change() { outdated_ = open_; }
  [[nodiscard]] bool Answer() {  // whether it counts
    open_ = std::max(open_ - 1, 0);
    return std::exchange(outdated_, std::max(outdated_ - 1, 0)) == 0;
  }

 private:
  int open_ = 0, outdated_ = 0;  // the outdated ones come first
};

}  // namespace game
