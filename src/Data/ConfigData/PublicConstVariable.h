#pragma once

#include <optional>
#include <string>
#include <unordered_map>

namespace game {

// The game's tuning constants by name: limits, prices, unlock levels.
class PublicConstVariable {
 public:
  void Init(std::string text);
  std::optional<double> Find(const std::string& name) const;

 private:
  std::unordered_map<std::string, double> numbers_;
};

double getPublicVariable(const std::string& name);  // 0 and a log line when there is none

}  // namespace game
