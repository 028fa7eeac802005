#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "Framework/Scope.h"
#include "Net/Question.h"
#include "host/Net.h"

namespace google::protobuf {
class Message;
}

namespace game {

class ProtoCodec;

// The door to the game server. Requests are messages of the generated classes:
//
//   protomessage::CSEnterStage request;
//   request.set_stageid(stage);
//   The<NetManagerBridge>().Send(request);
//
// Each takes the next number. Those of a player whose connection is down wait for it; all others are lost
// without one.
class NetManagerBridge {
 public:
  using Message = google::protobuf::Message;

  NetManagerBridge();
  ~NetManagerBridge();

  void Init();  // reads the descriptor files, or throws a Fault

  void Connect(const std::string& host, int port, std::function<void(bool connected)> callback);
  void Close();
  bool IsConnectServer() const { return host::NetManager::IsConnectServer(); }

  void Send(const Message& request);
  void SendNoSeqNumber(const Message& request);           // the next request has the same number
  void SetSnAndSend(const Message& request, int number);  // and counts on from there

  // Exactly one of the two is called.
  void HttpPostMessage(const std::string& url, const host::HttpMessager::Fields& fields,
                       std::function<void(const std::string& text)> onResponse,
                       std::function<void()> onTimeOut);

  // For Ask and Await below. One question of a name takes the place of the last.
  using AnswerHandler = std::function<void(const Message& answer)>;
  void Await(const std::string& answer, AnswerHandler handler);
  bool IsAwaited(const std::string& answer) const;

  Scope handlers;  // those that stay for the whole run

 private:
  void SendAs(int number, const Message& request);
  void OnReceiveMessage(const host::NetMessage& received);

  std::unique_ptr<ProtoCodec> codec_;
  int sendMsgSeqNumber_ = 1;
};

// What the bus calls the messages of a class.
template <class Received>
Event<const google::protobuf::Message&> MessageEvent() {
  return {Received::descriptor()->full_name()};
}

// Turns a handler of one class of messages into one for the bus.
template <class Received>
Handler<const google::protobuf::Message&> HandlerOf(Handler<const Received&> handler) {
  return [handler = std::move(handler)](const google::protobuf::Message& message) {
    handler(static_cast<const Received&>(message));
  };
}

// Handles all messages of a class, whoever asked for them, until the scope of a window or scene ends:
//
//   RegisterMsgHandle<SCEnterStage>(scope, [this](const SCEnterStage& reply) { ... });
template <class Received>
void RegisterMsgHandle(Scope& scope, std::type_identity_t<Handler<const Received&>> handler) {
  scope.On(MessageEvent<Received>(), HandlerOf<Received>(std::move(handler)));
}

// Handles them for the whole run: for the lists at the end of the files in Handlers/.
template <class Received>
void RegisterMsgHandle(void (*handler)(const Received&)) {
  RegisterMsgHandle<Received>(The<NetManagerBridge>().handlers, handler);
}

// Handles the next one only, also when the window that asked for it has gone by then.
template <class Received>
void RegisterMsgHandleOnce(std::type_identity_t<Handler<const Received&>> handler) {
  The<LuaEventManager>().Once(MessageEvent<Received>(), HandlerOf<Received>(std::move(handler)));
}

// ---- Questions ----
//
// The server owes one answer of a kind at a time. The mark of it ends with the answer, with a new login, or
// when the server takes too long: see Question.h. A late answer is still heard, in place of the next one.

template <class Reply>
bool IsAwaited() {
  return The<NetManagerBridge>().IsAwaited(MessageEvent<Reply>().name);
}

// For questions that GlobalSendMessage.h asks. The handler is for what counts wherever the player is by then.
// What a window shows of the answer it hears in its Events(), for he may have left it and come back.
template <class Reply>
void Await(std::type_identity_t<Handler<const Reply&>> handler = [] {}) {
  The<NetManagerBridge>().Await(MessageEvent<Reply>().name, HandlerOf<Reply>(std::move(handler)));
}

// Asks, unless the answer to the last such question is on its way:
//
//   Ask<SCArenaOneVersusOne>(CSArenaOneVersusOne(), [](const SCArenaOneVersusOne& reply) { ... });
template <class Reply>
void Ask(
    const google::protobuf::Message& request, std::type_identity_t<Handler<const Reply&>> handler = [] {}) {
  if (IsAwaited<Reply>()) return;
  Await<Reply>(std::move(handler));
  The<NetManagerBridge>().Send(request);
}

}  // namespace game
