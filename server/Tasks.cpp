/*
 * Moves a player's tasks through three states: not complete, complete with the reward waiting, and
 * rewarded. Count leads to the second, the two reward handlers to the third, and TellTasks sets
 * daily tasks back on a new day. The account holds the state of each task, while its goal and
 * reward come from the table Task by its id.
 */
#include "server/Tasks.h"

#include "server/Areas.h"
#include "server/Requests.h"
#include "server/Winnings.h"
#include "server/World.h"

namespace server {

namespace {

// Tasks that lead to no screen of their own count won stages.
bool Counts(const game::Row& task, Deed deed) {
  // The column holds the number of a Deed: a task with 5002 counts only Buy, one with -1 only
  // WinStage.
  const int goal = task.Whole("dailytaskid");
  if (goal == int(deed)) return true;
  constexpr int nowhere = -1, stageInfo = 9999;
  return deed == Deed::WinStage && (goal == nowhere || goal == stageInfo);
}

void Tell(Player& player, const TaskInfo& task) {
  SCTaskUpdate update;
  *update.mutable_tasklist() = task;
  player.Send(update);
}

void AddReward(std::vector<Item>& items, Tables& tables, const game::Row& row) {
  std::ranges::copy(GiftItems(tables, row.Text("reward")), std::back_inserter(items));
  items.push_back({.type = E_ItemType::Gold, .count = row.Whole<std::int64_t>("gold")});
  items.push_back({.type = E_ItemType::Diamond, .count = row.Whole<std::int64_t>("diamond")});
}

// The rewards of these tasks, as far as they wait. False when none does.
bool TakeRewards(Player& player, std::function<bool(const TaskInfo&)> isWanted) {
  std::vector<Item> items;
  bool hasTaken = false;
  for (TaskInfo& task : player.account.tasks) {
    if (task.taskstate() != Task_State_Type_Complete_NoReward || !isWanted(task)) continue;
    // The state changes before anything is given, so a second request finds nothing left to take.
    task.set_taskstate(Task_State_Type_Complete_Rewarded);
    task.set_awardtime(player.world.now());
    Tell(player, task);
    AddReward(items, player.world.tables, player.world.tables.Row("Task", task.taskid()));
    hasTaken = true;
  }
  // The rewards of all these tasks are won in one go, so they share one bag message.
  Win(player, items);
  return hasTaken;
}

Reply<SCTaskReward> TakeReward(Player& player, const CSTaskReward& request) {
  const auto isWanted = [&](const TaskInfo& task) { return task.taskid() == request.taskid(); };
  SCTaskReward reply;
  reply.set_status(TakeRewards(player, isWanted) ? SUCCESS : CODE_TASK_REWARD_NOTCOMPLETE);
  reply.set_taskid(request.taskid());
  return reply;
}

Reply<SCGetAllTaskReward> TakeAllRewards(Player& player, const CSGetAllTaskReward&) {
  const auto any = [](const TaskInfo&) { return true; };
  return TakeRewards(player, any) ? SUCCESS : CODE_TASK_REWARD_NOTCOMPLETE;
}

}  // namespace

void Count(Player& player, Deed deed) {
  for (TaskInfo& task : player.account.tasks) {
    const game::Row row = player.world.tables.Row("Task", task.taskid());
    if (task.taskstate() != Task_State_Type_NoComplete || !Counts(row, deed)) continue;
    task.set_taskcount(task.taskcount() + 1);
    // With a number of 3, the third deed makes the reward wait. From then on the check above
    // passes over the task, and its count stands still.
    if (task.taskcount() >= row.Number("number")) task.set_taskstate(Task_State_Type_Complete_NoReward);
    Tell(player, task);
  }
}

void TellTasks(Player& player) {
  // A lastLogin of 0 means that there was no login before, so a new account keeps its tasks as
  // they are.
  const bool isNextDay = player.account.lastLogin != 0 && player.IsFirstLoginOfTheDay();
  SCTaskList tasks;
  for (TaskInfo& task : player.account.tasks) {
    if (isNextDay &&
        player.world.tables.Row("Task", task.taskid()).Number("type") == int(game::E_TaskType::Daily)) {
      task.clear_taskcount();
      // This holds for any state, so a daily reward that was waiting and not taken is lost.
      task.set_taskstate(Task_State_Type_NoComplete);
    }
    *tasks.add_tasklist() = task;
  }
  player.Send(tasks);
}

Handlers Tasks() { return {TakeReward, TakeAllRewards}; }

}  // namespace server
