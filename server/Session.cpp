/*
 * Numbers outgoing messages, keeps every frame and appends it to the unsent text of the current
 * connection. Without a connection the frame is only kept, and RepeatAfter can write it once
 * GoOnOver has set a new one.
 */
#include "server/Session.h"

namespace server {

void Session::Begin(const std::shared_ptr<Connection>& connection, int request) {
  GoOnOver(connection);
  frames_.clear();
  lastRequest = request;
}

void Session::GoOnOver(const std::shared_ptr<Connection>& connection) {
  const std::shared_ptr<Connection> old = connection_.lock();
  if (old && old != connection) {
    // Only a different connection is closed; going on over the same one changes nothing.
    old->line.Close();
    old->player = nullptr;
  }
  connection_ = connection;
}

void Session::Send(int id, std::string_view body) {
  std::string frame;
  // The frame is stored only afterwards, so the count plus 1 is its number.
  host::headless::AppendFrame(frame, id, SentCount() + 1, body);
  Write(frame);
  frames_.push_back(std::move(frame));
}

void Session::RepeatAfter(int number) {
  // Number n lies at index n - 1, so starting at index 3 repeats from message 4.
  for (int index = number; index < SentCount(); ++index) Write(frames_[index]);
}

void Session::Write(std::string_view frame) {
  if (const auto connection = connection_.lock()) connection->unsent += frame;
}

}  // namespace server
