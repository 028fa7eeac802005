#include "server/World.h"

#include <algorithm>

#include "Framework/LuaLogUtil.h"
#include "Net/MessageIds.h"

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
  if (found->second.empty()) waiting_.erase(found);
  return answer;
}

Player& World::PlayerOf(const std::string& email) {
  const auto found =
      std::ranges::find(players, email, [](const Player& player) { return player.account.email; });
  if (found != players.end()) return *found;
  return players.emplace_back(*this, NewAccount("p" + std::to_string(players.size() + 1), email));
}

Player* World::FindPlayer(const std::string& id) {
  const auto found = std::ranges::find(players, id, [](const Player& player) { return player.account.id; });
  return found == players.end() ? nullptr : &*found;
}

void Player::Send(const Message& message) {
  const auto prepared = world.answers.Take(message.GetDescriptor()->name());
  SendAsItIs(prepared ? *prepared : message);
}

void Player::SendAsItIs(const Message& message) {
  const std::string& name = message.GetDescriptor()->full_name();
  const auto body = world.codec.Encode(message);
  if (!body) return game::LogWarning("The server's files have no " + name);
  session.Send(game::MessageId(name), *body);
}

}  // namespace server
