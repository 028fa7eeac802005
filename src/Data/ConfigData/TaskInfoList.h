#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// The tasks.
struct TaskInfoList : ConfigTable {
  TaskInfoList() : ConfigTable({"Task", "taskId:{}is not in Task.txt"}) {}
};

}  // namespace game
