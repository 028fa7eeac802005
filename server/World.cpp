/*
 * Looks after what the players share: their accounts, the prepared answers and the encoding of
 * messages up to a longest size. PlayerOf begins an account when it finds none, while FindPlayer
 * gives nullptr.
 */
#include "server/World.h"

#include <algorithm>

#include "host/Device.h"
#include "server/NewAccount.h"

namespace server {

using google::protobuf::Message;

void PreparedAnswers::Add(std::unique_ptr<Message> answer) {
  waiting_[answer->GetDescriptor()->name()].push_back(std::move(answer));
}

std::unique_ptr<Message> PreparedAnswers::Take(const std::string& name) {
  const auto found = waiting_.find(name);
  if (found == waiting_.end()) return nullptr;
  std::unique_ptr<Message> answer = std::move(found->second.front());
  found->second.pop_front();
  // No empty line stays in the map, so Has tells the truth and front() above has a message to
  // give.
  if (found->second.empty()) waiting_.erase(found);
  return answer;
}

Player& World::PlayerOf(const std::string& email) {
  const auto found =
      std::ranges::find(players, email, [](const Player& player) { return player.account.email; });
  if (found != players.end()) return *found;
  // The first player is p1, then Bravo is p2 and Charlie p3. The ids stay unique only as long as
  // no player is removed.
  const std::string id = "p" + std::to_string(players.size() + 1);
  Player& player = players.emplace_back(*this, NewAccount(*this, id, email));
  // The first one has somebody to meet in the arena.
  if (players.size() == 1) {
    // By the time these calls reach the check there is more than one player, so they go no deeper.
    // A deque keeps the reference to the first one good while others are added at its end.
    for (const char* opponent : {"Bravo", "Charlie"}) PlayerOf(opponent);
  }
  return player;
}

Player* World::FindPlayer(const std::string& id) {
  const auto found = std::ranges::find(players, id, [](const Player& player) { return player.account.id; });
  return found == players.end() ? nullptr : &*found;
}

std::optional<std::string> World::Encode(const Message& message) {
  std::optional<std::string> body = codec.Encode(message);
  if (body && body->size() <= host::headless::longestBody) return body;
  const std::string& name = message.GetDescriptor()->name();
  host::LogUtil::LogWarning(body ? name + " is too long to be sent" : "The server's files have no " + name);
  return {};
}

}  // namespace server
