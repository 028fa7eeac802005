#pragma once

#include <string>
#include <utility>
#include <vector>

namespace game {

// What the owner of the servers decides. It comes from settings.json, which is read at each start.
class Settings {
 public:
  void Init(const std::string& text);

  const std::string& NewsAddress() const { return newsAddress_; }

  const std::string& MainServer() const { return mainServer_; }
  using Server = std::pair<std::string, std::string>;  // name and address
  const std::vector<Server>& TestServers() const { return testServers_; }

  // Neither of them may reach a log.
  const std::string& LoginCode() const { return loginCode_; }
  const std::string& LoginPassword() const { return loginPassword_; }

 private:
  std::string newsAddress_, mainServer_, loginCode_, loginPassword_;
  std::vector<Server> testServers_;
};

}  // namespace game
