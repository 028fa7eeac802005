#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "host/headless/Frames.h"
#include "host/headless/Line.h"

namespace server {

class Player;

// A game at the other end of a line.
struct Connection {
  host::headless::Line line;
  host::headless::FrameReader frames = {};
  std::string unsent = {};   // goes out when the server is not silent
  Player* player = nullptr;  // who has logged in or come back over it
};

// What a login starts and the account's next one ends. It outlives its connection: its messages are numbered
// from 1 without gaps, and all of them are kept for a resume.
class Session {
 public:
  void Begin(const std::shared_ptr<Connection>& connection, int request);
  void GoOnOver(const std::shared_ptr<Connection>& connection);  // closes the connection that it had
  void Leave() { connection_.reset(); }

  void Send(int id, std::string_view body);
  void RepeatAfter(int number);

  bool IsConnected() const { return !connection_.expired(); }
  bool HasBegun() const { return !frames_.empty(); }
  int SentCount() const { return int(frames_.size()); }

  int lastRequest = 0;  // the number of the one that came last, not the greatest

 private:
  void Write(std::string_view frame);

  std::weak_ptr<Connection> connection_;
  std::vector<std::string> frames_;
};

}  // namespace server
