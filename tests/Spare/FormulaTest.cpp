/*
 * Checks the formula evaluator's results, with precedence and order from left to right, and the
 * texts it refuses with a Fault.
 */
#include <gtest/gtest.h>

#include "Framework/Fault.h"
#include "Spare/Formula.h"

namespace game {
namespace {

TEST(Formula, Evaluates) {
  const std::pair<const char*, double> cases[] = {
      {" 2 * (3 + 4) - 10 / 4 ", 11.5}, {"2--3", 5}, {".5*4", 2}, {"10 - 2 - 3", 5}, {"1.25\n", 1.25}};
  for (const auto& [text, value] : cases) EXPECT_EQ(FormulaevalExp(text), value) << text;
}

TEST(Formula, RefusesWhatIsNone) {
  for (const char* text : {"", "1.5e3", "-1.5", "1.", "- 5", "(1", "1)", "2 3", "1 +", "a"})
    EXPECT_THROW(FormulaevalExp(text), Fault) << text;
  const auto nested = [](int depth) { return std::string(depth, '(') + "7" + std::string(depth, ')'); };
  // The limit is on depth and not on the number of brackets: two groups of 100 side by side pass,
  // while a single one of 101 fails.
  EXPECT_EQ(FormulaevalExp(nested(100) + "-" + nested(100)), 0);
  EXPECT_THROW(FormulaevalExp(nested(101)), Fault);
}

}  // namespace
}  // namespace game
