#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// What the phone tells while the game is closed.
struct NotificationData : ConfigTable {
  NotificationData()
      : ConfigTable({.name = "notification",
                     .missing = "id : {}is not in notification.txt",
                     .log = LogWarning,
                     .label = "notification.txt"}) {}

  // Silent as long as the table is not there.
  Row Get(const RowId& id) const { return size() == 0 ? Row() : ConfigTable::Get(id); }
};

}  // namespace game
