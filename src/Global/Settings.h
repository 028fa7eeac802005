#pragma once

#include <string>

namespace game {

// What the owner of the servers decides. It comes from settings.json, which is read at each start.
class Settings {
 public:
  void Init(const std::string& text);

  const std::string& NewsAddress() const { return _newsAddress; }

 private:
  std::string _newsAddress;
};

}  // namespace game
