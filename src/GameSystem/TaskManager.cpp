/*
 * Mirrors the server's tasks and picks from them by type and state. PackServerData replaces them
 * all without an event, while UpdateTaskData and RemoveTaskData change one and raise
 * MISSION_UPDATE_REMIND, which RemindChecker passes on. A task doesn't hold its type; it is looked
 * up in its row at each query.
 */
#include "GameSystem/TaskManager.h"

#include <algorithm>

#include "Data/ConfigData/BaseTables.h"
#include "Data/PlayerData/PlayerData.h"
#include "Framework/Fault.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

// None without a row.
std::optional<E_TaskType> TypeOf(const Task& task) {
  const Row row = The<TaskInfoList>().Find(task.taskID);
  return row ? std::optional(row.Kind<E_TaskType>("type")) : std::nullopt;
}

}  // namespace

void TaskManager::PackServerData(const SCTaskList& list) {
  // The tasks are made anew, so a list handed out before this keeps the old ones, which no longer
  // change.
  taskList_.clear();
  for (const TaskInfo& task : list.tasklist())
    taskList_.push_back(std::make_shared<Task>(std::to_string(task.taskid()), InRange(task.taskcount()),
                                               task.taskstate(), task.awardtime()));
}

void TaskManager::UpdateTaskData(const TaskInfo& info) {
  const std::string id = std::to_string(info.taskid());
  auto task = std::ranges::find(taskList_, id, &Task::taskID);
  if (task == taskList_.end()) {
    // The insertion makes old iterators invalid, so the one it returns is used from here on.
    task = taskList_.insert(taskList_.begin(), std::make_shared<Task>(id));
    (*task)->awardTime = info.awardtime();
  }
  (*task)->taskCount = InRange(info.taskcount());
  (*task)->taskState = info.taskstate();
  // Settled before the first event, since a listener that changes the list would leave the
  // iterator dangling.
  const bool isGuideReward =
      info.taskstate() == Task_State_Type_Complete_Rewarded && TypeOf(**task) == E_TaskType::Guide;
  Brocast(GLOBAL_EVENT_SEVERMSG::MISSION_UPDATE_REMIND);
  if (isGuideReward) Brocast(GLOBAL_EVENT_SEVERMSG::GET_GUIDETASK_REWARD, id);
}

void TaskManager::RemoveTaskData(int id) {
  std::erase_if(taskList_, [id = std::to_string(id)](const auto& task) { return task->taskID == id; });
  Brocast(GLOBAL_EVENT_SEVERMSG::MISSION_UPDATE_REMIND);
}

auto TaskManager::GetTaskDataByType(E_TaskType type) const -> Tasks {
  Tasks tasks;
  const auto add = [&](ProtoTaskState state) {
    for (const auto& task : taskList_)
      if (task->taskState == state && TypeOf(*task) == type) tasks.push_back(task);
  };
  // Looks at the tasks of all types, so one without a row makes the call fail whatever type is
  // wanted.
  for (const auto& task : taskList_)
    if (!TypeOf(*task)) throw Fault("task not found id: " + task->taskID);
  add(Task_State_Type_Complete_NoReward);
  add(Task_State_Type_NoComplete);
  // Marks where the rewarded tasks begin. With two rewards waiting and one open task it is 3, and
  // only what follows these three is sorted; they keep the order of the list.
  const auto waiting = tasks.size();
  add(Task_State_Type_Complete_Rewarded);
  std::stable_sort(tasks.begin() + waiting, tasks.end(),
                   [](const auto& a, const auto& b) { return a->awardTime < b->awardTime; });
  return tasks;
}

int TaskManager::GetTaskDataByState(ProtoTaskState state, E_TaskType type) const {
  // A task without a row has no type and is not counted, where GetTaskDataByType would throw.
  return int(std::ranges::count_if(
      taskList_, [=](const auto& task) { return task->taskState == state && TypeOf(*task) == type; }));
}

bool TaskManager::HasCompleteTask(E_TaskType type) const {
  return std::ranges::any_of(taskList_, [=](const auto& task) {
    // Total skips the lookup, so here even a task without a row counts.
    return task->taskState == Task_State_Type_Complete_NoReward &&
           (type == E_TaskType::Total || TypeOf(*task) == type);
  });
}

}  // namespace game
