/*
 * Compares the game's own sine, cosine and arc tangent with those of the standard library and
 * checks the numbers that Random draws. The first test also folds the bits of each result into one
 * number, which has to come out the same on every platform.
 */
#include <bit>
#include <cmath>
#include <gtest/gtest.h>

#include "Framework/Random.h"
#include "host/Numbers.h"

namespace game {
namespace {

double Error(double value, double expected) {
  // Relative, except where zero is expected and can't be divided by.
  return expected == 0 ? std::abs(value) : std::abs(value / expected - 1);
}

TEST(Numbers, AreRightAndTheSameBitsEverywhere) {
  Random random;
  std::uint64_t bits = 0;
  const auto check = [&](const char* name, double value, double expected) {
    EXPECT_LT(Error(value, expected), 2e-15) << name << " " << expected;
    // The rotation makes the order count, so one different last bit or a changed order of draws
    // alters the outcome.
    bits = std::rotl(bits, 5) ^ std::bit_cast<std::uint64_t>(value);
  };
  for (int i = 0; i < 20000; ++i) {
    const double x = random.Fraction() * 20 - 10, y = random.Fraction() * 20 - 10;
    check("Sin", Sin(x * 50), std::sin(x * 50));
    check("Cos", Cos(x * 50), std::cos(x * 50));
    check("Atan2", Atan2(y, x), std::atan2(y, x));
  }
  EXPECT_EQ(bits, 0xfc6f85f1ea273780);
}

TEST(Numbers, RoundCasesAreExact) {
  struct Case {
    double value, expected;
  };
  const Case cases[] = {
      {Sin(0), 0},           {Cos(0), 1},          {Atan2(0, 0), 0},        {Atan2(0, 1), 0},
      {Atan2(1, 0), M_PI_2}, {Atan2(0, -1), M_PI}, {Atan2(-1, 1), -M_PI_4},
  };
  for (const Case& round : cases) EXPECT_EQ(round.value, round.expected);
  EXPECT_LE(std::abs(Sin(1e300)), 1);
  EXPECT_TRUE(std::isnan(Cos(std::numeric_limits<double>::infinity())));
}

TEST(Random, SameSeedGivesTheSameDraws) {
  Random first, second;
  first.Seed(1000);
  // Moves the first one on, so that seeding again has to take it back to the start.
  first.Fraction();
  first.Seed(1000);
  second.Seed(1000);
  for (int i = 0; i < 5; ++i) EXPECT_EQ(first.Fraction(), second.Fraction());
  second.Seed(1001);
  EXPECT_NE(first.Fraction(), second.Fraction());
}

TEST(Random, WholeNumbersReachBothEndsWithEqualChance) {
  Random random;
  int drawn[4] = {};
  // Both ends belong to the range: -1 to 2 are four numbers, each due in a quarter of the 40000
  // draws.
  for (int i = 0; i < 40000; ++i) ++drawn[random.Whole(-1, 2) + 1];
  for (int count : drawn) EXPECT_NEAR(count, 10000, 400);
  EXPECT_EQ(random.Whole(5, 5), 5);
  // A range that ends before it begins yields its first number.
  EXPECT_EQ(random.Whole(5, 4), 5);
}

}  // namespace
}  // namespace game
