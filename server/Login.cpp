#include "server/Login.h"

#include "Net/MessageIds.h"
#include "server/Areas.h"

namespace server {

using namespace protomessage;

namespace {

constexpr int onlyWorld = 1;

// To a connection without a player.
void SendAlone(World& world, Connection& connection, int number, const google::protobuf::Message& reply) {
  const auto prepared = world.answers.Take(reply.GetDescriptor()->name());
  if (const auto body = world.Encode(prepared ? *prepared : reply)) {
    host::headless::AppendFrame(connection.unsent, game::MessageId(reply), number, *body);
  }
}

void Seat(Player& player, Connection& connection) {
  if (connection.player && connection.player != &player) connection.player->session.Leave();
  connection.player = &player;
}

ProtoErrorCode Check(const World& world, const CSLogin& request) {
  const auto key = world.keys.find(request.email());
  if (key == world.keys.end() || key->second != request.sessionkey()) return SESSIONKEY_ERROR;
  if (request.worldid() != onlyWorld) return CODE_WRONG_WORLD_ID;
  if (!world.password.empty() && request.password() != world.password) return CODE_ILLEGAL_DATA;
  return SUCCESS;
}

// The game has emptied all that it knew, so it gets everything anew. What is new is told by a function of its
// area, which stands in Areas.h and here. The game relies on this order: tips are held back until SCLogin,
// name cards and generals of the armies come before these, and the guide opens a scene.
void TellEverything(Player& player) {
  for (Story* tell : {TellBag, TellArmies, TellCampaign, TellBuildings, TellTasks, TellLetters, TellFriends,
                      TellModes, TellRole, TellArena, TellSignIn, TellGuide}) {
    tell(player);
  }
}

}  // namespace

void LogIn(World& world, const std::shared_ptr<Connection>& connection, int number, const CSLogin& request) {
  const ProtoErrorCode result = Check(world, request);
  if (result != SUCCESS || world.answers.Has("SCLogin")) {
    SCLogin refusal;
    refusal.set_status(result);
    return SendAlone(world, *connection, 1, refusal);
  }
  Player& player = world.PlayerOf(request.email());
  player.session.Begin(connection, number);
  Seat(player, *connection);
  TellEverything(player);
}

void Resume(World& world, const std::shared_ptr<Connection>& connection, const CSReconnect& request) {
  const int last = request.scmsgindex();
  Player* player = world.FindPlayer(request.playerid());
  SCReconnect reply;
  reply.set_issuccessful(player && last > 0 && last <= player->session.SentCount());
  if (!reply.issuccessful() || world.answers.Has("SCReconnect")) {
    return SendAlone(world, *connection, last, reply);
  }
  reply.set_msgindex(player->session.lastRequest);
  reply.set_msgnumber(player->session.SentCount() - last);
  SendAlone(world, *connection, player->session.SentCount() + 1, reply);
  player->session.GoOnOver(connection);
  Seat(*player, *connection);
  player->session.RepeatAfter(last);
}

SCHeartBeat HeartBeat(const World& world) {
  SCHeartBeat beat;
  beat.set_servercurrenttime(world.now());
  return beat;
}

}  // namespace server
