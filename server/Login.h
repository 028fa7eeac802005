#pragma once

#include <memory>

#include "message.pb.h"
#include "server/World.h"

namespace server {

// The two ways from a new connection to a player. A refusal leaves the connection without one.
void LogIn(World& world, const std::shared_ptr<Connection>& connection, int number,
           const protomessage::CSLogin& request);
void Resume(World& world, const std::shared_ptr<Connection>& connection,
            const protomessage::CSReconnect& request);

protomessage::SCHeartBeat HeartBeat(const World& world);

}  // namespace server
