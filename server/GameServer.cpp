/*
 * Carries messages between the games' connections and the world. Poll takes in new connections,
 * cuts what each has sent into frames, decodes them and passes them to Handle, which deals with
 * logins and leaves the rest to Requests. What is waiting in a connection's unsent is written by
 * Flush at the end of the poll.
 */
#include "server/GameServer.h"

#include "Net/MessageIds.h"
#include "host/Device.h"
#include "server/Login.h"

namespace server {

namespace {

// As it may be shown.
std::shared_ptr<const Message> WithoutSecrets(const Message& request) {
  // The fields are cleared in a copy, because Handle still needs the request whole. They are
  // looked up by name, so any type of message can be passed, with or without them.
  std::shared_ptr<Message> copy(request.New());
  copy->CopyFrom(request);
  for (const char* secret : {"password", "sessionKey"}) {
    const auto* field = copy->GetDescriptor()->FindFieldByName(secret);
    if (field) copy->GetReflection()->ClearField(copy.get(), field);
  }
  return copy;
}

}  // namespace

void GameServer::Accept() {
  while (auto line = door_.Accept()) {
    connections_.push_back(std::make_shared<Connection>(std::move(*line)));
  }
}

void GameServer::Poll(std::vector<LoopbackServer::Request>& received) {
  Accept();
  for (const auto& connection : connections_) {
    connection->frames.Add(connection->line.Read());
    while (const auto frame = connection->frames.Next()) {
      const auto [request, refusal] = world_.codec.Decode(game::MessageName(frame->ID), frame->body);
      if (!request) {
        host::LogUtil::LogWarning("The server can't read message " + std::to_string(frame->ID) + ": " +
                                  std::string(refusal));
        // Only this message is dropped; the frames after it are still handled.
        continue;
      }
      received.push_back({request->GetDescriptor()->name(), "", WithoutSecrets(*request), frame->SeqNumber});
      Handle(connection, frame->SeqNumber, *request);
    }
    // Tested after the frames that could be cut out have been handled. Flush then drops the closed
    // connection.
    if (connection->frames.IsBroken()) connection->line.Close();
  }
  Flush();
}

void GameServer::Handle(const std::shared_ptr<Connection>& connection, int number, const Message& request) {
  // Login and reconnect come before the test for a player, since a new connection has none yet.
  if (const auto* login = dynamic_cast<const CSLogin*>(&request)) {
    return LogIn(world_, connection, number, *login);
  }
  if (const auto* reconnect = dynamic_cast<const CSReconnect*>(&request)) {
    return Resume(world_, connection, *reconnect);
  }
  Player* player = connection->player;
  if (!player) return host::LogUtil::LogWarning(request.GetDescriptor()->name() + " came before a login");
  // The number of a heartbeat is used again by the next request.
  if (request.GetDescriptor() != CSHeartBeat::descriptor()) player->session.lastRequest = number;
  requests_.CarryOut(*player, request);
}

void GameServer::Flush() {
  // The exchange leaves unsent empty, so nothing is written twice. Closed lines are removed only
  // after this loop.
  for (const auto& connection : connections_) connection->line.Write(std::exchange(connection->unsent, {}));
  std::erase_if(connections_, [](const auto& connection) { return !connection->line.IsOpen(); });
}

void GameServer::Cut() {
  // Connections still waiting at the door are taken in first, so that they are cut too and don't
  // turn up at the next poll.
  Accept();
  connections_.clear();
}

}  // namespace server
