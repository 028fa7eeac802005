#include "server/Areas.h"
#include "server/Login.h"
#include "server/Requests.h"

namespace server {

namespace {

constexpr int kExpToNextLevel = 100;

Reply<SCHeartBeat> Beat(Player& player, const CSHeartBeat&) { return HeartBeat(player.world); }

Reply<SCUpdateExp> UpdateExp(Player& player, const CSUpdateExp&) {
  SCUpdateExp reply;
  PlayerExpInfo& exp = *reply.mutable_playerexp();
  exp.set_level(player.account.level);
  exp.set_exp(player.account.exp);
  exp.set_maxexp(kExpToNextLevel);
  return reply;
}

void SetUILanguage(Player& player, const CSSetUILanguage& request) {
  player.account.language = request.language();
}

}  // namespace

void Role(Requests& requests) {
  requests.On(Beat);
  requests.On(UpdateExp);
  requests.On(SetUILanguage);
}

}  // namespace server
