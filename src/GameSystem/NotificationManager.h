#pragma once

#include <vector>

#include "Framework/The.h"

namespace game {

// While the game is in the background, the phone tells the player that something he waits for is done.
class NotificationManager : public OfAccount {
 public:
  struct Notice {
    int id;
    double due;  // seconds since the start
  };

  std::vector<Notice> GetNotices() const;  // in the order in which they are scheduled

  std::vector<Notice> ofLastAccount;  // for who is back at the login
};

}  // namespace game
