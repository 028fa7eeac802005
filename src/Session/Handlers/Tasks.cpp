/*
 * Passes task messages on to TaskManager: a list, an update or the removal of one id.
 */
#include "Framework/LuaLogUtil.h"
#include "GameSystem/TaskManager.h"
#include "Net/NetManagerBridge.h"
#include "Session/Handlers/Areas.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

void HandSCTaskList(const SCTaskList& message) { The<TaskManager>().PackServerData(message); }

void HandSCTaskUpdate(const SCTaskUpdate& message) {
  // Without this check an absent list would read as an empty one and be taken for an update; now
  // it is logged and dropped.
  if (!message.has_tasklist()) return LogWarning("SCTaskUpdate without taskList");
  The<TaskManager>().UpdateTaskData(message.tasklist());
}

void HandSCTaskRemove(const SCTaskRemove& message) { The<TaskManager>().RemoveTaskData(message.taskid()); }

}  // namespace

void TaskHandlers() {
  RegisterMsgHandle(HandSCTaskList);
  RegisterMsgHandle(HandSCTaskUpdate);
  RegisterMsgHandle(HandSCTaskRemove);
}

}  // namespace game
