#include <gtest/gtest.h>

#include "Framework/The.h"

namespace {

// Each test begins with managers of its own, also when another one has ended a game before it.
class FreshManagers : public testing::EmptyTestEventListener {
  void OnTestStart(const testing::TestInfo&) override { game::AllowInstances(); }
  void OnTestEnd(const testing::TestInfo&) override { game::DropInstances(); }
};

}  // namespace

int main(int count, char** arguments) {
  testing::InitGoogleTest(&count, arguments);
  testing::UnitTest::GetInstance()->listeners().Append(new FreshManagers);
  return RUN_ALL_TESTS();
}
