#pragma once

#include <string>
#include <unordered_map>

namespace game {

// The game's tuning constants by name: limits, prices, unlock levels.
class PublicConstVariable {
 public:
  void Init(std::string text);
  double Get(const std::string& name) const;  // 0 and a log line when there is none

 private:
  std::unordered_map<std::string, double> _numbers;
};

double getPublicVariable(const std::string& name);

}  // namespace game
