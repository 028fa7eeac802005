/*
 * Drives an FSMControl with three states that write down each entry, exit and update, and compares
 * the record. State 4 stays where it is, 5 wants to go to 6, and 6 stays.
 */
#include <gtest/gtest.h>

#include "GameSystem/Base/FSMControl.h"

namespace game {

namespace {

// Writes down what happens to it. It goes to its goal as soon as it is asked.
struct State final : FSMState {
  State(int id, std::string& told, int goal) : FSMState(id), told(told), goal(goal) {}

  int CheckNewStateId() override { return goal; }
  void EnterState() override { told += "enter " + Id(); }
  void ExitState() override { told += "exit " + Id(); }
  void Update(double) override { told += "update " + Id(); }
  std::string Id() const { return std::to_string(GetStateId()) + ", "; }

  std::string& told;
  int goal;
};

struct FSMControlTest : testing::Test {
  FSMControlTest() {
    for (const auto& [id, goal] : {std::pair(4, 4), std::pair(5, 6), std::pair(6, 6)})
      machine.AddState(std::make_shared<State>(id, told, goal));
  }

  std::string Update() {
    told.clear();
    machine.Update(0.02);
    return told;
  }

  // The states hold a reference to it, so it is declared before the machine and outlives them.
  std::string told;
  FSMControl machine;
};

TEST_F(FSMControlTest, StaysOrGoesAsItsStateDecides) {
  EXPECT_EQ(Update(), "");  // it has no default state yet
  machine.SetDefaultStateById(5);
  EXPECT_EQ(machine.GetCurrentStateId(), std::nullopt);
  // The default state is entered by the first update and may be left within it. Only the state
  // arrived at is updated.
  EXPECT_EQ(Update(), "enter 5, exit 5, enter 6, update 6, ");
  EXPECT_EQ(Update(), "update 6, ");
  EXPECT_EQ(machine.GetCurrentStateId(), 6);
}

TEST_F(FSMControlTest, IsForcedNowOrWithTheNextUpdate) {
  machine.SetDefaultStateById(4);
  machine.ForceToStateIdImmdiate(5);  // too early
  // Kept until the next update, which still enters the default state first.
  machine.ForceToStateId(6);
  EXPECT_EQ(Update(), "enter 4, exit 4, enter 6, update 6, ");
  told.clear();
  // Changes at once, without an update of the new state.
  machine.ForceToStateIdImmdiate(4);
  EXPECT_EQ(told, "exit 6, enter 4, ");
  machine.ForceToStateId(7);  // there is none
  EXPECT_EQ(Update(), "update 4, ");
  EXPECT_EQ(Update(), "update 4, ");
}

}  // namespace

}  // namespace game
