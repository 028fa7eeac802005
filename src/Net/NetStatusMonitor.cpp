/*
 * Carries a player's session over a broken connection. It keeps copies of sent requests and the
 * number of the last message received, and sends heartbeats in quiet times. After a break
 * ReConnectToServer opens a new link and tells the server what was heard; ReConnectHandler then
 * sends again what the server lacks, followed by the requests held meanwhile. All this rests on
 * the bridge reporting its connects, sends and receipts here.
 */
#include "Net/NetStatusMonitor.h"

#include <fmt/format.h>

#include "Framework/LuaLogUtil.h"
#include "Net/NetManagerBridge.h"
#include "host/Clock.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

// A break leads from watch to connectBreak, then through connecting and requestConnect back to
// watch, by way of ReSendAndRecieve if the server has messages to repeat. IsBroken covers the
// three states in which new requests are held.
enum class E_NetStatusMonitorStatus {
  init,  // nobody is in
  watch,
  connectBreak,
  connecting,
  requestConnect,
  ReSendAndRecieve
};
using enum E_NetStatusMonitorStatus;

namespace {

// When more requests are kept, the oldest goes. A server that has not received up to the oldest
// one left cannot be resumed.
constexpr std::size_t mostKept = 50;
constexpr int framesPerLook = 10;
constexpr double quietTime = 10, longestAnswer = 5;  // seconds

template <class Type>
bool Is(const google::protobuf::Message& message) {
  return message.GetDescriptor() == Type::descriptor();
}

}  // namespace

void NetStatusMonitor::Init() {
  host::NetManager::SetExceptionHandler([] { The<NetStatusMonitor>().OnExceptionError(); });
}

void NetStatusMonitor::Update() {
  if (status_ == init || IsBroken()) return;
  if (++updateCount_ % framesPerLook != 0) return;
  auto& bridge = The<NetManagerBridge>();
  // A heartbeat also sets lastSendTime_, so the next follows only after another ten quiet seconds.
  // It takes no number of its own, as it is not kept for resending.
  if (bridge.IsConnectServer() && host::RealTime() - lastSendTime_ > quietTime)
    bridge.SendNoSeqNumber(CSHeartBeat());
}

void NetStatusMonitor::StartMonitor() {
  status_ = watch;
  // Its answer sets the clock, on which much of what the login has brought depends.
  The<NetManagerBridge>().SendNoSeqNumber(CSHeartBeat());
}

void NetStatusMonitor::StopMonitor() {
  // A second call does nothing. The state changes before the link closes, so a break reported
  // during Close counts as one with nobody in.
  if (std::exchange(status_, init) == init) return;
  attempt_.End();
  heldRequests_.clear();
  The<NetManagerBridge>().Close();
}

double NetStatusMonitor::SecondsOfSilence() const { return host::RealTime() - lastRecvTime_; }

// Time before the server could hear does not count: asked at 100, resumed at 130 and last heard at
// 132 gives 2, not 32. The result is negative if nothing has come since the question.
double NetStatusMonitor::TimeToAnswer(double askedAt) const {
  return lastRecvTime_ - std::max(askedAt, hearsSince_);
}

// ---- What the bridge tells ----

void NetStatusMonitor::OnConnect(const std::string& host, int port) {
  ipAddress_ = host;
  port_ = port;
}

bool NetStatusMonitor::OnSendMessage(int number, const google::protobuf::Message& request) {
  lastSendTime_ = host::RealTime();
  if (!unansweredSince_) unansweredSince_ = lastSendTime_;
  // The login itself holds secrets and is never sent again: the server that asks for a resume has had it.
  if (Is<CSLogin>(request)) curSendQueue_.assign(1, {number, nullptr});
  // Must precede the check for a break: CSReconnect is sent in requestConnect and would otherwise
  // be held, waiting for the resume it is to bring about.
  if (status_ == init || Is<CSHeartBeat>(request) || Is<CSReconnect>(request)) return true;
  const std::shared_ptr<google::protobuf::Message> copy(request.New());
  copy->CopyFrom(request);
  if (IsBroken()) {
    // Held without a number, since it gets a new one when it is sent after the resume.
    heldRequests_.push_back(copy);
    return false;
  }
  curSendQueue_.push_back({number, copy});
  if (curSendQueue_.size() > mostKept) curSendQueue_.pop_front();
  return true;
}

bool NetStatusMonitor::OnRecvMessage(int number) {
  lastRecvTime_ = host::RealTime();
  // After a longer silence it may hear only now what it was asked.
  if (unansweredSince_ && lastRecvTime_ - *unansweredSince_ > longestAnswer) hearsSince_ = lastRecvTime_;
  unansweredSince_.reset();
  Log(fmt::format("NetStatusMonitor:OnRecvMessage sn: {}", number));
  const bool isComingAgain = status_ == ReSendAndRecieve;
  // If 40 was the last number before the break, 40 is refused and 41 accepted. The bridge drops
  // what is refused here, so no handler sees a message twice.
  if (isComingAgain && number <= lastLinkRecvSN_) {
    LogError("receiveSNumber sould > lastLinkRecvSN");
    return false;
  }
  curLinkRecvSN_ = number;
  if (isComingAgain && number > lastComingAgain_) status_ = watch;
  return true;
}

bool NetStatusMonitor::IsBroken() const {
  return status_ == connectBreak || status_ == connecting || status_ == requestConnect;
}

// ---- From a break to the resume ----

void NetStatusMonitor::OnExceptionError() {
  attempt_.End();
  // Fixes the point from which the server is to repeat. Messages heard during an unfinished
  // repetition count too, so a second break resumes after them.
  lastLinkRecvSN_ = curLinkRecvSN_;
  Log(fmt::format("NetStatusMonitor:OnConnectionBroken recvSN = {} lastRecvSN = {}", curLinkRecvSN_,
                  lastLinkRecvSN_));
  const bool isIn = status_ != init;
  if (isIn) status_ = connectBreak;
  Brocast(GLOBAL_EVENT_CLIENT::CONNECTION_BROKEN, isIn);
}

void NetStatusMonitor::ReConnectToServer(const std::string& player, std::function<void(bool)> callback) {
  player_ = player;
  status_ = connecting;
  The<NetManagerBridge>().Connect(ipAddress_, port_,
                                  attempt_.Late([this, callback = std::move(callback)](bool connected) {
                                    // The state is set and the resume requested before the
                                    // callback runs. A true given to it means only that the link
                                    // is open, not that the session has resumed.
                                    OnConnectToServerCallBack(connected);
                                    callback(connected);
                                  }));
}

void NetStatusMonitor::OnConnectToServerCallBack(bool connected) {
  status_ = connected ? requestConnect : connectBreak;
  if (!connected) return;
  SendReConnectRequest();
  // Without a reply in this time the new link is closed and treated as another break.
  attempt_.After(longestWait, [this] {
    The<NetManagerBridge>().Close();
    OnExceptionError();
  });
}

void NetStatusMonitor::SendReConnectRequest() {
  Log(fmt::format("SendReConnectRequest RecvSN: {}", lastLinkRecvSN_));
  CSReconnect request;
  request.set_playerid(player_);
  request.set_scmsgindex(lastLinkRecvSN_);
  The<NetManagerBridge>().Send(request);
}

bool NetStatusMonitor::ReConnectHandler(const SCReconnect& reply) {
  if (status_ != requestConnect) {
    LogWarning("SCReconnect came unasked");
    return true;
  }
  attempt_.End();
  Log(fmt::format("SCReconnect isSuccessful={} msgIndex={}", reply.issuccessful(), reply.msgindex()));
  // The first entry must be one the server has. If it is 20 and the server has 18, request 19 is
  // gone and the resume fails. This also keeps the login's entry, which has no data, from being
  // resent.
  const bool lacksMoreThanIsKept = reply.msgindex() < curSendQueue_.front().sn;
  if (!reply.issuccessful() || lacksMoreThanIsKept) return false;
  hearsSince_ = host::RealTime();
  // By the reply's own number a break at this moment would lose what follows.
  curLinkRecvSN_ = lastLinkRecvSN_;
  // With 40 heard and 3 to repeat this is 43, and message 44 then returns the state to watch. The
  // sum is widened first so that it cannot overflow an int.
  lastComingAgain_ = std::int64_t{lastLinkRecvSN_} + reply.msgnumber();
  // Has to leave the broken states before the resending below, or OnSendMessage would hold those
  // requests again.
  status_ = reply.msgnumber() == 0 ? watch : ReSendAndRecieve;
  const int resent = ReSendMessage(reply.msgindex());
  SendHeldRequests();
  The<NetManagerBridge>().SendNoSeqNumber(CSHeartBeat());  // the last one may have been lost
  Log(fmt::format("reConnectData ServcerMsgSN: {} reRecvMsgNumber: {} reSendNum: {}", reply.msgindex(),
                  reply.msgnumber(), resent));
  return true;
}

int NetStatusMonitor::ReSendMessage(int lastReceived) {
  int resent = 0;
  // The queue is emptied first because each resent request is appended to it during the loop. With
  // 11 to 14 kept and 12 received, 12 stays as the first entry, 13 and 14 go out again and the
  // next number is 15.
  for (const KeptRequest& request : std::exchange(curSendQueue_, {})) {
    if (request.sn <= lastReceived) {
      curSendQueue_ = {request};
    } else {
      The<NetManagerBridge>().SetSnAndSend(*request.data, request.sn);  // which keeps it again
      ++resent;
    }
  }
  return resent;
}

// Runs after ReSendMessage, which may set the counter back: the held requests then follow on from
// the last resent number.
void NetStatusMonitor::SendHeldRequests() {
  for (const Request& request : std::exchange(heldRequests_, {})) The<NetManagerBridge>().Send(*request);
}

}  // namespace game
