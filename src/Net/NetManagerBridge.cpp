/*
 * Sends requests under running numbers and gives arriving messages to the bus and to whoever
 * asked. Both directions pass NetStatusMonitor, which may hold back a request or refuse a message.
 * Init must come before any traffic, since it creates the codec and registers the observer.
 */
#include "Net/NetManagerBridge.h"

#include <fmt/format.h>
#include <google/protobuf/message.h>

#include "Framework/Find.h"
#include "Framework/LuaLogUtil.h"
#include "Net/MessageIds.h"
#include "Net/NetStatusMonitor.h"
#include "Net/ProtoCodec.h"

namespace game {

namespace NetManager = host::NetManager;

namespace {

struct Awaited {
  Question question;
  NetManagerBridge::AnswerHandler handler;
};
// The key is the full name of the answer's class, the same name MessageEvent gives to the bus.
struct Questions : OfAccount {
  std::map<std::string, Awaited> byAnswer;
};

}  // namespace

// Both are defined here because the unique_ptr member needs the complete ProtoCodec to destroy it.
NetManagerBridge::NetManagerBridge() = default;
NetManagerBridge::~NetManagerBridge() = default;

void NetManagerBridge::Init() {
  codec_ = std::make_unique<ProtoCodec>(ProtoCodec::OwnFiles());
  NetManager::AddNetMsgObserver(
      [](const host::NetMessage& received) { The<NetManagerBridge>().OnReceiveMessage(received); });
}

void NetManagerBridge::Connect(const std::string& host, int port, std::function<void(bool)> callback) {
  // Noted before connecting, since ReConnectToServer later uses this address again.
  The<NetStatusMonitor>().OnConnect(host, port);
  NetManager::AsyncConnect(host, port, std::move(callback));
}

void NetManagerBridge::Close() { NetManager::ShutDown(); }

void NetManagerBridge::Send(const Message& request) {
  SendAs(sendMsgSeqNumber_, request);
  ++sendMsgSeqNumber_;
}

void NetManagerBridge::SendNoSeqNumber(const Message& request) { SendAs(sendMsgSeqNumber_, request); }

// With number 14 the request goes out as 14 and the next one takes 15.
void NetManagerBridge::SetSnAndSend(const Message& request, int number) {
  sendMsgSeqNumber_ = number;
  Send(request);
}

void NetManagerBridge::SendAs(int number, const Message& request) {
  // Asked before the connection is checked: the monitor stores the copy of a request that has to
  // wait. The other order would lose requests made while the link is down.
  const bool mayGo = The<NetStatusMonitor>().OnSendMessage(number, request);
  if (!IsConnectServer()) return LogError("NetManagerBridge not connect server, can't send message");
  if (!mayGo) return;
  const auto body = codec_->Encode(request);
  if (!body) return LogError("Error NetManagerBridge.Send unknown message: " + request.GetTypeName());
  NetManager::SendMsg(MessageId(request), *body, number);
}

void NetManagerBridge::OnReceiveMessage(const host::NetMessage& received) {
  Log(fmt::format("NetManagerBridge.OnReceiveMessage: {} sn: {}", received.ID, received.SeqNumber));
  const std::string name(MessageName(received.ID));
  const auto [message, refusal] = codec_->Decode(name, received.body);
  if (!message) return LogWarning(fmt::format("{} {}: {}", name, received.ID, refusal));
  // Comes after decoding, so an unreadable message never counts as received, and before the
  // handlers, so a repeated one reaches none of them.
  if (!The<NetStatusMonitor>().OnRecvMessage(received.SeqNumber)) return;
  // Taken out before any handler runs. A handler may thus ask the same question again without its
  // new entry being removed, and the old handler stays alive in asked until it has run.
  const auto asked = The<Questions>().byAnswer.extract(name);
  Brocast(Event<const Message&>{name}, *message);
  if (asked) asked.mapped().handler(*message);
}

void NetManagerBridge::Await(const std::string& answer, AnswerHandler handler) {
  Awaited& awaited = The<Questions>().byAnswer[answer] = {.handler = std::move(handler)};
  awaited.question.Ask();
}

bool NetManagerBridge::IsAwaited(const std::string& answer) const {
  // An entry alone proves nothing: it remains when the wait has lasted too long, so that a late
  // answer still finds its handler. The question itself tells whether the mark holds.
  const Awaited* awaited = FindIn(The<Questions>().byAnswer, answer);
  return awaited && awaited->question.IsAwaited();
}

void NetManagerBridge::HttpPostMessage(const std::string& url, const host::HttpMessager::Fields& fields,
                                       std::function<void(const std::string&)> onResponse,
                                       std::function<void()> onTimeOut) {
  host::HttpMessager::Post(url, fields, std::move(onResponse), std::move(onTimeOut));
}

}  // namespace game
