#pragma once

#include <string>

namespace game {

// What the owner of the servers decides. It comes from settings.json, which is read at each start.
class Settings {
 public:
  void Init(const std::string& text);

  const std::string& NewsAddress() const { return newsAddress_; }

 private:
  std::string newsAddress_;
};

}  // namespace game
