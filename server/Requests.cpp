#include "server/Requests.h"

#include "host/Device.h"
#include "server/Areas.h"
#include "server/World.h"

namespace server {

Requests::Requests() {
  for (Area* area : {Role, Guide, Armies, Hospital, Campaign, OnHook, Modes, Arena, Cards, Equipment,
                     Generals, Shop, Base, Tasks, SignIn, Mails, Friends})
    area(*this);
}

void Requests::CarryOut(Player& player, const Message& request) const {
  const std::string& name = request.GetDescriptor()->name();
  const auto found = entries_.find(name);
  if (found == entries_.end()) return host::LogUtil::LogWarning("The server has no use for " + name);
  const auto& [reply, handler] = found->second;
  if (reply && player.world.answers.Has(reply->GetDescriptor()->name())) return player.Send(*reply);
  if (const auto answer = handler(player, request)) player.Send(*answer);
}

}  // namespace server
