#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "Framework/LuaEventManager.h"
#include "Global/Enums.h"

namespace protomessage {
class SCTaskList;
class TaskInfo;
enum ProtoTaskState : int;
}  // namespace protomessage

namespace game {

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<> MISSION_UPDATE_REMIND{"MISSION_UPDATE_REMIND"};  // a task has changed, come or gone
}

struct Task {
  std::string taskID;
  std::int64_t taskCount = 0;  // of what its row wants
  protomessage::ProtoTaskState taskState{};
  std::int64_t awardTime = 0;  // when the player took the reward, as the login told it
};

// The player's tasks as the server knows them. Lists that were handed out share the tasks and see them
// change.
class TaskManager : public OfAccount {
 public:
  using Tasks = std::vector<std::shared_ptr<const Task>>;

  void PackServerData(const protomessage::SCTaskList& list);
  void UpdateTaskData(const protomessage::TaskInfo& task);  // a new one comes first
  void RemoveTaskData(int task);

  // Those whose reward waits, then those that are open, then the rewarded ones by the time of their reward. A
  // task without a row is a fault.
  Tasks GetTaskDataByType(E_TaskType type) const;
  int GetTaskDataByState(protomessage::ProtoTaskState state, E_TaskType type) const;  // how many
  bool HasCompleteTask(E_TaskType type = E_TaskType::Total) const;                    // whose reward waits

 private:
  std::vector<std::shared_ptr<Task>> taskList_;
};

}  // namespace game
