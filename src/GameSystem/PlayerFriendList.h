#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Framework/The.h"

namespace protomessage {
class SCApplyList;
}

namespace game {

struct Friend {
  std::string playerId, name;
  std::int64_t onlineStaus;  // -1 while he plays, else the seconds since then
};

// The player's friends, as the server last told them.
class PlayerFriendList : public OfAccount {
 public:
  static constexpr int most = 50;

  void PackServerData(const protomessage::SCApplyList& lists);

  const std::vector<Friend>& GetFriends() const { return friends_; }
  bool HasApplicants() const { return hasApplicants_; }

  // The friend whom the player has picked, or "": he alone gets what the player says, and a removal means
  // him.
  std::string chosen;

 private:
  std::vector<Friend> friends_;
  bool hasApplicants_ = false;
};

std::string HandleGetOffLineTimeText(std::int64_t onlineStaus);

}  // namespace game
