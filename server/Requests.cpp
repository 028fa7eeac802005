/*
 * Looks up a request's handler by the name of its message type and sends the reply it returns. The
 * table is filled once, from the areas listed in the constructor; a request from any other area
 * only leaves a warning in the log.
 */
#include "server/Requests.h"

#include "host/Device.h"
#include "server/Areas.h"
#include "server/World.h"

namespace server {

Requests::Requests() {
  // For a name that comes twice, emplace keeps the first handler.
  for (Area* area : {Role, Guide, Armies, Hospital, Campaign, OnHook, Modes, Arena, Cards, Equipment,
                     Generals, Shop, Buildings, Tasks, SignIn, Letters, Friends})
    for (const Handler& handler : area()) handlers_.emplace(handler.request, handler);
}

void Requests::CarryOut(Player& player, const Message& request) const {
  const std::string& name = request.GetDescriptor()->name();
  const auto found = handlers_.find(name);
  if (found == handlers_.end()) return host::LogUtil::LogWarning("The server has no use for " + name);
  const Handler& handler = found->second;
  // The handler doesn't run in this case, so the account stays unchanged. The empty reply only
  // carries the name by which Send finds the prepared answer.
  if (handler.reply && player.world.answers.Has(handler.reply->GetDescriptor()->name()))
    return player.Send(*handler.reply);
  if (const auto answer = handler.carryOut(player, request)) player.Send(*answer);
}

}  // namespace server
