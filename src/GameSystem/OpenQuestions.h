#pragma once

namespace game {

// Questions to the server about what the player changes himself. Answers come in the order of the questions;
// one that he asked for before his last change would undo it and doesn't count.
class OpenQuestions {
 public:
  void Ask() { ++asked_; }
  void Change() { askedBefore_ = asked_; }
  [[nodiscard]] bool Answer() { return ++answered_ > askedBefore_; }  // whether it counts

 private:
  int asked_ = 0, answered_ = 0;
  int askedBefore_ = 0;  // the last change
};

}  // namespace game
