#include "server/Areas.h"
#include "server/Requests.h"
#include "server/World.h"

namespace server {

void TellTasks(Player& player) {
  SCTaskList tasks;
  tasks.mutable_tasklist()->Assign(player.account.tasks.begin(), player.account.tasks.end());
  player.Send(tasks);
}

}  // namespace server
