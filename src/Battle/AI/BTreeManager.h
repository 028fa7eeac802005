#pragma once

#include <cstddef>
#include <vector>

namespace game {

class BTreeBase;

// Lets the trees of a battle think in turn, a few at each step, so that a step costs the same however many
// there are. They come by weight, those of one weight as they were added.
class BTreeManager {
 public:
  void AddTree(BTreeBase& tree);     // it stays until it is removed
  void RemoveTree(BTreeBase& tree);  // one that has had its turn costs the next in line its own, once
  void ClearTree() { *this = {}; }
  int GetTreeCount() const { return int(trees_.size()); }

  void Update();

 private:
  std::vector<BTreeBase*> trees_;
  std::size_t travelIndex_ = 0;  // whose turn it is
};

}  // namespace game
