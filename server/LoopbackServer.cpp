/*
 * Joins the login server and the game server over one World and lets the host drive them. Poll
 * runs both, and both add to one list of received requests, which grows until Forget. Push and
 * Answer check names and texts before anything reaches the world, and a silent server skips Poll
 * altogether.
 */
#include "server/LoopbackServer.h"

#include <algorithm>

#include "Framework/Fault.h"
#include "server/GameServer.h"
#include "server/LoginServer.h"
#include "server/SetUp.h"
#include "server/TextForm.h"

namespace server {

namespace {

constexpr std::string_view loginRequest = "sdkServlet";  // the only one that is no message

}  // namespace

// The order of the members matters: both servers are given the world, and the login server needs
// the port of the game server. They are destroyed in reverse, so the world outlives both.
struct LoopbackServer::Parts {
  Parts(std::function<std::int64_t()> now, std::string password, const game::ProtoCodec::Files& files)
      : world{std::move(now), std::move(password), game::ProtoCodec(files)} {}

  World world;
  GameServer games{world};
  LoginServer logins{world, games.Port()};
  std::vector<Request> received;
  bool silent = false;
};

LoopbackServer::LoopbackServer(std::function<std::int64_t()> now, std::string password,
                               game::ProtoCodec::Files files)
    : parts_(new Parts(std::move(now), std::move(password),
                       files.messages.empty() ? game::ProtoCodec::OwnFiles() : files)) {
  Poll();  // begins what all lines share, which so outlives a server that ends with the program
}
// Defaulted here because unique_ptr needs the complete Parts to delete it.
LoopbackServer::~LoopbackServer() = default;

int LoopbackServer::LoginPort() const { return parts_->logins.Port(); }
int LoopbackServer::GamePort() const { return parts_->games.Port(); }

void LoopbackServer::Poll() {
  if (parts_->silent) return;
  // The login server goes first, so a key made in this round is already in the world when the
  // games are polled.
  parts_->logins.Poll(parts_->received);
  parts_->games.Poll(parts_->received);
}

void LoopbackServer::Push(const Message& message) {
  bool hasReceiver = false;
  for (Player& player : parts_->world.players) {
    if (!player.session.HasBegun()) continue;
    player.SendAsItIs(message);
    hasReceiver = true;
  }
  // A player whom AccountOf has created but who hasn't logged in doesn't count as a receiver.
  if (!hasReceiver) throw game::Fault("nobody has logged in yet");
  // Sends at once instead of at the next Poll, unless the server is silent.
  if (!parts_->silent) parts_->games.Flush();
}

void LoopbackServer::Push(std::string_view name, std::string_view fields) {
  CheckName(name, Sender::Server);
  Push(*ReadText(name, fields));
}

void LoopbackServer::Answer(std::string_view name, std::string_view text) {
  // This text is queued unparsed, since it is no message and CheckName is for message names.
  if (name == loginRequest) return parts_->logins.PrepareAnswer(std::string(text));
  CheckName(name, Sender::Server);
  parts_->world.answers.Add(ReadText(name, text));
}

void LoopbackServer::Silent() { parts_->silent = true; }
void LoopbackServer::Awake() { parts_->silent = false; }

void LoopbackServer::Cut() {
  parts_->games.Cut();
  parts_->silent = false;
}

std::string LoopbackServer::Request::Text() const {
  // An HTTP request has no message and shows its form, as in sdkServlet {channelId: "3"}.
  return name + " {" + (message ? WriteText(*message) : form) + "}";
}

const std::vector<LoopbackServer::Request>& LoopbackServer::Received() const { return parts_->received; }
int LoopbackServer::Received(std::string_view name) const {
  // Without the check, a misspelt name would simply count as 0.
  if (name != loginRequest) CheckName(name, Sender::Game);
  return int(std::ranges::count(parts_->received, name, &Request::name));
}
// References from Received() stay valid, but those to single requests don't.
void LoopbackServer::Forget() { parts_->received.clear(); }

Account& LoopbackServer::AccountOf(const std::string& name) { return parts_->world.PlayerOf(name).account; }
void LoopbackServer::SetUp(const std::string& account, std::string_view change, std::int64_t value) {
  Change(parts_->world, AccountOf(account), change, value);
}

}  // namespace server
