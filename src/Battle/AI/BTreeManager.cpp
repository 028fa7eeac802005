#include "Battle/AI/BTreeManager.h"

#include <algorithm>

#include "Battle/AI/BTree.h"

namespace game {

namespace {
constexpr int travelStep = 4;  // trees in one update
}

void BTreeManager::AddTree(BTreeBase& tree) {
  trees_.insert(std::ranges::upper_bound(trees_, tree.weight, {}, &BTreeBase::weight), &tree);
}

void BTreeManager::RemoveTree(BTreeBase& tree) { std::erase(trees_, &tree); }

// The end of the list ends the update too.
void BTreeManager::Update() {
  if (travelIndex_ >= trees_.size()) travelIndex_ = 0;
  for (int i = 0; i < travelStep && travelIndex_ < trees_.size(); ++i) trees_[travelIndex_++]->Update();
}

}  // namespace game
