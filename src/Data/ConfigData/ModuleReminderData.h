#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// The kinds of notices in the main base.
struct ModuleReminderData : ConfigTable {
  ModuleReminderData()
      : ConfigTable({.name = "module_reminder",
                     .missing = "id : {}is not in module_reminder.txt",
                     .log = LogWarning,
                     .label = "module_reminder.txt"}) {}
};

}  // namespace game
