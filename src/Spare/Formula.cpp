/*
 * Evaluates arithmetic text by recursive descent, without building a tree. Expression handles
 * sums, Term products and Factor numbers or brackets, each calling the next, which gives * and /
 * their precedence. All share rest_, the text not yet read, which starts at a symbol or is empty
 * between steps because blanks are skipped after each one.
 */
#include "Spare/Formula.h"

#include <algorithm>

#include "Framework/Fault.h"
#include "Global/Texts.h"

namespace game {

namespace {

class Formula {
 public:
  explicit Formula(std::string_view text) : rest_(text) { SkipBlanks(); }

  double Whole() {
    const double value = Expression();
    // Text left over, as in "1 2" or "2)", is an error.
    if (!rest_.empty()) Fail();
    return value;
  }

 private:
  double Expression() {
    double value = Term();
    // Looping instead of recursing groups from the left: 10 - 4 - 3 is 3, not 9.
    while (true) {
      if (Take('+')) {
        value += Term();
      } else if (Take('-')) {
        value -= Term();
      } else {
        return value;
      }
    }
  }

  double Term() {
    double value = Factor();
    while (true) {
      if (Take('*')) {
        value *= Factor();
      } else if (Take('/')) {
        value /= Factor();
      } else {
        return value;
      }
    }
  }

  double Factor() {
    if (Take('(')) {
      // Bounds the recursion, and so the stack; brackets side by side don't add up, since depth_
      // drops again at each close.
      if (++depth_ > deepest) Fail();
      const double value = Expression();
      if (!Take(')')) Fail();
      --depth_;
      return value;
    }
    const std::string_view number = rest_.substr(0, NumberLength());
    rest_.remove_prefix(number.size());
    SkipBlanks();
    return ToNumber(number).value();
  }

  // "12", "1.5", ".5" or "-12".
  std::size_t NumberLength() const {
    const std::size_t whole = Digits(0);
    if (whole == 0) {
      const bool hasSign = rest_.starts_with('-') || rest_.starts_with('.');
      if (!hasSign || Digits(1) == 0) Fail();
      // A leading sign or point takes digits only, so "-1.5" stops after "-1" and the rest fails
      // in Whole.
      return 1 + Digits(1);
    }
    // A point without digits behind it isn't taken: "1.5" has length 3, but "12." only 2.
    const std::size_t decimals = rest_.substr(whole).starts_with('.') ? Digits(whole + 1) : 0;
    return decimals ? whole + 1 + decimals : whole;
  }

  // from must not lie beyond the end of rest_, or the unsigned subtraction wraps; the callers test
  // for the character before it first.
  std::size_t Digits(std::size_t from) const {
    const std::size_t end = rest_.find_first_not_of("0123456789", from);
    return std::min(end, rest_.size()) - from;
  }

  bool Take(char symbol) {
    if (!rest_.starts_with(symbol)) return false;
    rest_.remove_prefix(1);
    SkipBlanks();
    return true;
  }

  // When only blanks are left, npos is cut down to the size and rest_ becomes empty.
  void SkipBlanks() { rest_.remove_prefix(std::min(rest_.find_first_not_of(" \t\n"), rest_.size())); }

  [[noreturn]] static void Fail() { throw Fault("syntax error"); }

  static constexpr int deepest = 100;
  int depth_ = 0;  // of brackets
  std::string_view rest_;
};

}  // namespace

double FormulaevalExp(std::string_view text) { return Formula(text).Whole(); }

}  // namespace game
