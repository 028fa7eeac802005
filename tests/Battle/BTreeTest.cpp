/*
 * Checks how the nodes of a behaviour tree combine the results of their children, and in what
 * portions and order a manager updates its trees. Leaves write their letter into a guard, so one
 * string tells which of them ran and in what order. Single nodes are ticked once in a tree of
 * their own. A fixture keeps one tree over several ticks, because a running leaf has to be
 * remembered between them, and for the manager the trees are replaced by ones that only log their
 * update.
 */
#include <deque>
#include <gtest/gtest.h>
#include <map>
#include <string>

#include "Battle/AI/BTree.h"
#include "Battle/AI/BTreeManager.h"

namespace game {

namespace {

// Leaves bear letters. They succeed unless told otherwise.
struct Guard {
  std::map<char, BTreeNodeStatus> answers;
  std::string called, shown;
};
using Shape = BTreeShape<Guard>;

template <char letter>
BTreeNodeStatus Leaf(Guard& guard) {
  // The letter is written before the answer is looked up, so leaves that fail or run leave their
  // trace too.
  guard.called += letter;
  const auto answer = guard.answers.find(letter);
  return answer == guard.answers.end() ? BTree_Success : answer->second;
}

const auto a = ActionNode("a", Leaf<'a'>), b = ActionNode("b", Leaf<'b'>), c = ActionNode("c", Leaf<'c'>),
           d = ActionNode("d", Leaf<'d'>), e = ConditionNode("e", Leaf<'e'>);

// The guard's last letter tells the result of the whole: "+" or "-".
std::string Tick(const BTreeNode<Guard>& node, std::map<char, BTreeNodeStatus> answers) {
  // A success of the node leads on to "+", a failure makes the selection try "-", and while the
  // node runs neither is reached. So "a" without a sign means that a is still running.
  const Shape shape =
      SelectNode("", {SequenceNode("", {node, ActionNode("", Leaf<'+'>)}), ActionNode("", Leaf<'-'>)});
  Guard guard{std::move(answers)};
  BTree<Guard>(shape, guard).Update();
  return guard.called;
}

TEST(BTree, NodesGoOnOrStopByTheirKind) {
  // A selection without children fails. Between a and b in a sequence it stops the way before b,
  // and the not around them turns that failure into "a+".
  const auto none = SelectNode<Guard>("", {});
  const struct {
    const char* name;
    BTreeNode<Guard> node;
    std::map<char, BTreeNodeStatus> answers;
    const char* called;
  } cases[] = {
      {"select, first succeeds", SelectNode("", {a, b}), {}, "a+"},
      {"select, second succeeds", SelectNode("", {a, b, c}), {{'a', BTree_Failed}}, "ab+"},
      {"select, all fail", SelectNode("", {a, b}), {{'a', BTree_Failed}, {'b', BTree_Failed}}, "ab-"},
      {"select, one runs", SelectNode("", {a, b}), {{'a', BTree_Running}}, "a"},
      {"select, empty", none, {}, "-"},
      {"sequence, all succeed", SequenceNode("", {a, b}), {}, "ab+"},
      {"sequence, one fails", SequenceNode("", {a, b, c}), {{'b', BTree_Failed}}, "ab-"},
      {"sequence, one runs", SequenceNode("", {a, b}), {{'a', BTree_Running}}, "a"},
      {"sequence, empty", SequenceNode<Guard>("", {}), {}, "+"},
      {"parallel, all fail", ParallelNode("", {a, b}), {{'a', BTree_Failed}, {'b', BTree_Failed}}, "ab+"},
      {"parallel, one runs", ParallelNode("", {a, b}), {{'a', BTree_Running}}, "a"},
      {"not, over success", DecorateNot("", e), {}, "e-"},
      {"not, over failure", DecorateNot("", e), {{'e', BTree_Failed}}, "e+"},
      {"not, over a branch", DecorateNot("", SequenceNode("", {a, none, b})), {}, "a+"},
      {"a branch that the shape has", SelectNode("", {OnlyIf(true, SequenceNode("", {a})), b}), {}, "a+"},
      {"a branch that it lacks", SelectNode("", {OnlyIf(false, SequenceNode("", {a})), b}), {}, "b+"},
  };
  for (const auto& [name, node, answers, called] : cases) EXPECT_EQ(Tick(node, answers), called) << name;
  // A not accepts only a finished child: one that still runs can't be inverted and raises a Fault.
  EXPECT_THROW(Tick(DecorateNot("", e), {{'e', BTree_Running}}), Fault);
}

struct BTreeTest : testing::Test {
  std::string Tick(std::map<char, BTreeNodeStatus> answers) {
    // A whole new guard is assigned, which empties the letters of the tick before as well. The
    // tree keeps its own memory of the running leaf, as it isn't built anew.
    guard = {std::move(answers)};
    tree.Update();
    return guard.called;
  }

  // Shape and guard stand before the tree because members are built in this order and the tree is
  // made from both.
  const Shape shape = SelectNode("", {SequenceNode("", {e, a, b, c}), d});
  Guard guard;
  BTree<Guard> tree{shape, guard};
};

TEST_F(BTreeTest, ARunningLeafIsTheOnlyOneCalledUntilItHasAResult) {
  EXPECT_EQ(Tick({{'a', BTree_Running}}), "ea");
  EXPECT_EQ(Tick({{'a', BTree_Running}}), "a");
  EXPECT_EQ(Tick({{'b', BTree_Running}}), "ab");  // from one to the next
  EXPECT_EQ(Tick({{'b', BTree_Failed}}), "bd");   // as if it had failed at once
  // The tick before ended with a result, so this one starts at the top again, with the condition
  // e.
  EXPECT_EQ(Tick({}), "eabc");
}

TEST_F(BTreeTest, SomebodyMayWatchItsActions) {
  tree.onAction = [](Guard& guard, std::string_view node, BTreeNodeStatus status) {
    guard.shown += node;
    guard.shown += status == BTree_Success ? '+' : '-';
  };
  // The condition e succeeds but isn't reported; only actions are.
  Tick({{'b', BTree_Failed}});
  EXPECT_EQ(guard.shown, "a+b-d+");
}

// Its trees write their letters: "a" for the first that was made.
struct BTreeManagerTest : testing::Test {
  struct Letter : BTreeBase {
    Letter(std::string& called, char letter, int weight)
        : BTreeBase(weight), called(called), letter(letter) {}
    void Update() override { called += letter; }
    std::string& called;
    const char letter;
  };

  void Add(int count, int weight = 1) {
    // A deque leaves its elements in place as it grows, so the references given to the manager
    // stay valid. The letter comes from the number of trees made before: none gives 'a', ten give
    // 'k'.
    for (int i = 0; i < count; ++i)
      manager.AddTree(trees.emplace_back(called, char('a' + trees.size()), weight));
  }
  std::string Updates(int count) {
    called.clear();
    for (int i = 0; i < count; ++i) {
      manager.Update();
      called += ' ';
    }
    return called;
  }

  std::string called;
  std::deque<Letter> trees;
  BTreeManager manager;
};

TEST_F(BTreeManagerTest, FourThinkAtATime) {
  // A round's rest isn't filled up from the next round: five trees give "abcd", then "e" alone,
  // then "abcd" again. Each update adds a blank, even with no trees.
  const std::pair<int, const char*> cases[] = {
      {0, "    "}, {4, "abcd abcd abcd abcd "}, {5, "abcd e abcd e "}, {10, "abcd efgh ij abcd "}};
  for (const auto& [count, expected] : cases) {
    manager.ClearTree();
    trees.clear();
    Add(count);
    EXPECT_EQ(manager.GetTreeCount(), count);
    EXPECT_EQ(Updates(4), expected);
    manager = {};
  }
}

TEST_F(BTreeManagerTest, TheLighterComeFirstThenTheOlder) {
  // The weights are a3 b3 c1 d1 e2 f2 g1. Sorted, with the older first among equals, that is c d g
  // e f a b, of which the first four make one update.
  Add(2, 3);
  Add(2, 1);
  Add(2, 2);
  Add(1, 1);
  EXPECT_EQ(Updates(2), "cdge fab ");
}

TEST_F(BTreeManagerTest, ARemovalCostsTheNextOneItsTurnOnce) {
  Add(10);
  EXPECT_EQ(Updates(1), "abcd ");
  // Four trees have had their turn. Without b the list is a c d e f g h i j, and its fifth place
  // now belongs to f, so e is passed over until the next round.
  manager.RemoveTree(trees[1]);
  EXPECT_EQ(Updates(4), "fghi j acde fghi ");
  manager.ClearTree();
  Add(1);
  // The trees made before still count for the letters though the manager has dropped them, so the
  // eleventh is "k".
  EXPECT_EQ(Updates(1), "k ");
}

}  // namespace

}  // namespace game
