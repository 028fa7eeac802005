#pragma once

#include <functional>
#include <string>

// Something that holds or doesn't. It is asked anew each time, so one can wait for it.
class Condition {
 public:
  struct Fact {
    bool holds;
    std::string text;  // how things are, either way: "UI_News is hidden"
  };

  explicit Condition(std::function<Fact()> look) : look_(std::move(look)) {}
  Condition(std::function<bool()> holds, std::string otherwise)
      : look_([=]() -> Fact {
          return {holds(), otherwise};
        }) {}

  Fact Look() const { return look_(); }
  explicit operator bool() const { return look_().holds; }
  Condition operator!() const {
    return Condition([look = look_] {
      Fact fact = look();
      fact.holds = !fact.holds;
      return fact;
    });
  }

 private:
  std::function<Fact()> look_;
};
