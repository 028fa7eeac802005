#pragma once

#include <initializer_list>
#include <ranges>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "Framework/Fault.h"

// A behaviour tree decides what somebody does next. Its leaves are plain functions that ask or act; what
// stands above them says which one comes after which result. The shape is made once, for all who behave
// alike:
//
//   static const BTreeShape<Dog> dog = SelectNode("rootNode", {
//       SequenceNode("guard", {ConditionNode("isStranger", IsStrangerNear), ActionNode("bark", Bark)}),
//       ActionNode("sleep", Sleep)});
//   BTree<Dog> tree{dog, bello};
namespace game {

enum class BTreeNodeStatus { BTree_Failed, BTree_Success, BTree_Running };
using enum BTreeNodeStatus;

constexpr BTreeNodeStatus If(bool holds) { return holds ? BTree_Success : BTree_Failed; }

enum class BTreeNodeType { SelectNode, SequenceNode, ParallelNode, ActionNode, ConditionNode, DecorateNot };

template <class Context>
using BTreeNodeFunc = BTreeNodeStatus (*)(Context&);

template <class Context>
struct BTreeNode {
  BTreeNodeType type;
  std::string_view name;  // a literal
  BTreeNodeFunc<Context> function;
  std::vector<BTreeNode> children;
};

// Succeeds with the first child that does.
template <class Context>
BTreeNode<Context> SelectNode(std::string_view name, std::initializer_list<BTreeNode<Context>> children) {
  return {BTreeNodeType::SelectNode, name, nullptr, children};
}
// Fails with the first child that does.
template <class Context>
BTreeNode<Context> SequenceNode(std::string_view name, std::initializer_list<BTreeNode<Context>> children) {
  return {BTreeNodeType::SequenceNode, name, nullptr, children};
}
// Runs all its children and succeeds.
template <class Context>
BTreeNode<Context> ParallelNode(std::string_view name, std::initializer_list<BTreeNode<Context>> children) {
  return {BTreeNodeType::ParallelNode, name, nullptr, children};
}
// Succeeds when its child fails, and the reverse. The child must have a result at once.
template <class Context>
BTreeNode<Context> DecorateNot(std::string_view name, BTreeNode<Context> child) {
  return {BTreeNodeType::DecorateNot, name, nullptr, {std::move(child)}};
}
template <class Context>
BTreeNode<Context> ActionNode(std::string_view name, BTreeNodeFunc<Context> function) {
  return {BTreeNodeType::ActionNode, name, function, {}};
}
// Like an action, but who watches the tree doesn't see it.
template <class Context>
BTreeNode<Context> ConditionNode(std::string_view name, BTreeNodeFunc<Context> function) {
  return {BTreeNodeType::ConditionNode, name, function, {}};
}
// For a select: a branch that only some shapes have.
template <class Context>
BTreeNode<Context> OnlyIf(bool wanted, BTreeNode<Context> branch) {
  return wanted ? std::move(branch) : SelectNode<Context>(branch.name, {});
}

// What remains of the nodes is a table of the leaves: each knows which one comes after its success and which
// after its failure. So a walk calls functions and does nothing else.
template <class Context>
class BTreeShape {
 public:
  static constexpr int end = -1;  // of a walk

  struct Leaf {
    std::string_view name;
    BTreeNodeFunc<Context> function;
    int afterSuccess, afterFailure;
    bool isAction, mayRun;  // below a DecorateNot none may go on running
  };

  BTreeShape(const BTreeNode<Context>& root) : start_(Add(root, end, end, true)) {}

  int Start() const { return start_; }
  const Leaf& At(int leaf) const { return leaves_[leaf]; }
  std::string Names() const {  // of the leaves, as they are written
    std::string names;
    for (const Leaf& leaf : leaves_ | std::views::reverse)
      names.append(names.empty() ? "" : " ").append(leaf.name);
    return names;
  }

 private:
  // From back to front, since a leaf has to know those behind it. Gives the leaf with which the node begins.
  int Add(const BTreeNode<Context>& node, int afterSuccess, int afterFailure, bool mayRun) {
    const auto backwards = node.children | std::views::reverse;
    switch (node.type) {
      case BTreeNodeType::SelectNode:
        for (const auto& child : backwards) afterFailure = Add(child, afterSuccess, afterFailure, mayRun);
        return afterFailure;
      case BTreeNodeType::SequenceNode:
        for (const auto& child : backwards) afterSuccess = Add(child, afterSuccess, afterFailure, mayRun);
        return afterSuccess;
      case BTreeNodeType::ParallelNode:
        for (const auto& child : backwards) afterSuccess = Add(child, afterSuccess, afterSuccess, mayRun);
        return afterSuccess;
      case BTreeNodeType::DecorateNot: return Add(node.children[0], afterFailure, afterSuccess, false);
      case BTreeNodeType::ActionNode:
      case BTreeNodeType::ConditionNode: break;
    }
    const bool isAction = node.type == BTreeNodeType::ActionNode;
    leaves_.push_back({node.name, node.function, afterSuccess, afterFailure, isAction, mayRun});
    return int(leaves_.size()) - 1;
  }

  std::vector<Leaf> leaves_;
  int start_;
};

// A tree as its manager sees it.
class BTreeBase {
 public:
  explicit BTreeBase(int weight) : weight(weight) {}
  BTreeBase(const BTreeBase&) = delete;
  BTreeBase& operator=(const BTreeBase&) = delete;

  virtual void Update() = 0;  // one tick

  const int weight;  // the lighter think first

 protected:
  ~BTreeBase() = default;
};

// The tree of one who thinks. Shape and context outlive it. A leaf that returns BTree_Running is the only one
// called until it comes to a result; then the walk goes on behind it, in the same tick.
template <class Context>
class BTree final : public BTreeBase {
 public:
  BTree(const BTreeShape<Context>& shape, Context& context, int weight = 1)
      : BTreeBase(weight), shape_(shape), context_(context), next_(shape.Start()) {}

  void Update() override {
    int next = std::exchange(next_, shape_.Start());
    while (next != shape_.end) {
      const auto& leaf = shape_.At(next);
      const BTreeNodeStatus status = leaf.function(context_);
      if (onAction && leaf.isAction) onAction(context_, leaf.name, status);
      if (status == BTree_Running) {
        if (!leaf.mayRun) throw Fault(" BTreeNodeDecorateNot excute rtn wrong");
        next_ = next;
        return;
      }
      next = status == BTree_Success ? leaf.afterSuccess : leaf.afterFailure;
    }
  }

  // Watches the actions, for debugging.
  void (*onAction)(Context& context, std::string_view node, BTreeNodeStatus status) = nullptr;

 private:
  const BTreeShape<Context>& shape_;
  Context& context_;
  int next_;  // the leaf with which the next tick begins
};

}  // namespace game
