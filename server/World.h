#pragma once

#include <cstdint>
#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>

#include "Net/ProtoCodec.h"
#include "message.pb.h"
#include "server/Player.h"
#include "server/Tables.h"

namespace server {

// Messages that a test has prepared to go out in place of the server's own. Several of one name wait in line.
class PreparedAnswers {
 public:
  void Add(std::unique_ptr<google::protobuf::Message> answer);
  bool Has(const std::string& name) const { return waiting_.contains(name); }
  std::unique_ptr<google::protobuf::Message> Take(const std::string& name);

 private:
  std::map<std::string, std::deque<std::unique_ptr<google::protobuf::Message>>> waiting_;
};

// What all players share.
struct World {
  std::function<std::int64_t()> now;  // milliseconds since 1970
  std::string password;               // that every login has to bring; empty: any
  game::ProtoCodec codec;

  Tables tables = {};
  std::deque<Player> players = {};               // in the order in which their accounts began
  std::map<std::string, std::string> keys = {};  // of the last answer of the login server, by e-mail
  PreparedAnswers answers = {};
  int lastCard = 0, lastPiece = 0, lastLetter = 0;  // count the ids over all accounts
  int proposedNames = 0;
  std::vector<protomessage::SCArenaReportView> arenaReports = {};  // the id is the place in the list

  Player& PlayerOf(const std::string& email);  // begins the account if there is none
  Player* FindPlayer(const std::string& id);

  // What goes into a frame. None for a message that the files don't have, or that is too long.
  std::optional<std::string> Encode(const google::protobuf::Message& message);
};

}  // namespace server
