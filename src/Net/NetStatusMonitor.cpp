#include "Net/NetStatusMonitor.h"

#include <fmt/format.h>

#include "Data/PlayerData/PlayerData.h"
#include "Framework/LuaLogUtil.h"
#include "Global/TimeUtils.h"
#include "Net/Handlers/Areas.h"
#include "Net/NetManagerBridge.h"
#include "Scenes/LoginScene.h"
#include "Start/AccountStores.h"
#include "UI/Common/UITipManger.h"
#include "UI/Shell/UI_Login_remind.h"
#include "UI/Window.h"
#include "host/Clock.h"
#include "message.pb.h"

namespace game {

class UI_Net_Loading;
class UI_Net_Waiting;

using namespace protomessage;

enum class E_NetStatusMonitorStatus {
  init,
  watch,
  connectBreak,
  connecting,
  requestConnect,
  ReSendAndRecieve
};
using enum E_NetStatusMonitorStatus;

namespace {

constexpr std::size_t mostKept = 50;
constexpr int framesPerLook = 10;
constexpr double quietTime = 10;  // seconds

template <class Type>
bool Is(const google::protobuf::Message& message) {
  return message.GetDescriptor() == Type::descriptor();
}

}  // namespace

void NetStatusMonitor::Init() {
  host::NetManager::SetExceptionHandler([] { The<NetStatusMonitor>().OnExceptionError(); });
}

void NetStatusMonitor::Update() {
  if (!isMonitoring_ || status_ != watch || ++updateCount_ % framesPerLook != 0) return;
  auto& bridge = The<NetManagerBridge>();
  if (bridge.IsConnectServer() && host::RealTime() - lastSendTime_ > quietTime)
    bridge.SendNoSeqNumber(CSHeartBeat());
}

void NetStatusMonitor::StartMonitor() {
  isMonitoring_ = true;
  status_ = watch;
  // Its answer sets the clock, on which much of what the login has brought depends.
  The<NetManagerBridge>().SendNoSeqNumber(CSHeartBeat());
}

void NetStatusMonitor::StopMonitor() {
  if (!std::exchange(isMonitoring_, false)) return;
  heldRequests_.clear();
  The<NetManagerBridge>().Close();
}

void NetStatusMonitor::ResetToLoginScene() {
  host::UIManger::FinishAllUI();
  EndTips();
  Back2LoginAndReset2OriginData();
  The<LuaEventManager>().ForgetOnce();
  The<SceneManager>().SwitchToScene(std::make_unique<LoginScene>());
  StopMonitor();  // last, so that what scene and windows send as they leave still goes out
}

// ---- What the bridge tells ----

void NetStatusMonitor::OnConnect(const std::string& host, int port, std::function<void(bool)> callback) {
  ipAddress_ = host;
  port_ = port;
  onConnect_ = std::move(callback);
}

bool NetStatusMonitor::OnSendMessage(int number, const google::protobuf::Message& request) {
  lastSendTime_ = host::RealTime();
  if (Is<CSLogin>(request)) OnLogin(number);
  if (!isMonitoring_ || Is<CSHeartBeat>(request) || Is<CSReconnect>(request)) return true;
  const std::shared_ptr<google::protobuf::Message> copy(request.New());
  copy->CopyFrom(request);
  if (IsBroken()) {
    heldRequests_.push_back(copy);
    return false;
  }
  curSendQueue_.push_back({number, copy});
  if (curSendQueue_.size() > mostKept) curSendQueue_.pop_front();
  return true;
}

bool NetStatusMonitor::OnRecvMessage(int number) {
  Log(fmt::format("NetStatusMonitor:OnRecvMessage sn: {}", number));
  const bool isComingAgain = isMonitoring_ && status_ == ReSendAndRecieve;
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

// The request itself holds secrets and is never sent again: the server that asks for a resume has had it.
void NetStatusMonitor::OnLogin(int number) {
  Back2LoginAndReset2OriginData();
  curSendQueue_.assign(1, {number, nullptr});
}

// ---- From a break to the resume ----

void NetStatusMonitor::OnExceptionError() {
  lastLinkRecvSN_ = curLinkRecvSN_;
  Log(fmt::format("NetStatusMonitor:OnConnectionBroken recvSN = {} lastRecvSN = {}", curLinkRecvSN_,
                  lastLinkRecvSN_));
  if (!isMonitoring_) {
    const auto onConnect = onConnect_;
    return onConnect(false);
  }
  status_ = connectBreak;
  ui::Hide<UI_Net_Waiting>();
  OpenTryReconnectWindows();
}

void NetStatusMonitor::OpenTryReconnectWindows() {
  ShowLoginRemind("", [] {
    Log("OnConfirmDialog_Click");
    The<NetStatusMonitor>().ReConnectToServer();
  });
}

void NetStatusMonitor::ReConnectToServer() {
  ui::Show<UI_Net_Loading>();
  status_ = connecting;
  The<NetManagerBridge>().Connect(ipAddress_, port_, [](bool connected) {
    The<NetStatusMonitor>().OnConnectToServerCallBack(connected);
  });
}

void NetStatusMonitor::OnConnectToServerCallBack(bool connected) {
  ui::Hide<UI_Net_Loading>();
  if (!isMonitoring_) return;  // logged out meanwhile
  status_ = connected ? requestConnect : connectBreak;
  if (connected) {
    SendReConnectRequest();
  } else {
    OpenTryReconnectWindows();
  }
}

void NetStatusMonitor::SendReConnectRequest() {
  Log(fmt::format("SendReConnectRequest RecvSN: {}", lastLinkRecvSN_));
  CSReconnect request;
  request.set_playerid(The<PlayerData>().GetID());
  request.set_scmsgindex(lastLinkRecvSN_);
  The<NetManagerBridge>().Send(request);
}

void NetStatusMonitor::ReConnectHandler(const SCReconnect& reply) {
  if (!isMonitoring_ || status_ != requestConnect) return LogWarning("SCReconnect came unasked");
  Log(fmt::format("SCReconnect isSuccessful={} msgIndex={}", reply.issuccessful(), reply.msgindex()));
  const bool lacksMoreThanIsKept = reply.msgindex() < curSendQueue_.front().sn;
  if (!reply.issuccessful() || lacksMoreThanIsKept) return ResetToLoginScene();
  lastComingAgain_ = std::int64_t{lastLinkRecvSN_} + reply.msgnumber();
  status_ = reply.msgnumber() == 0 ? watch : ReSendAndRecieve;
  const int resent = ReSendMessage(reply.msgindex());
  SendHeldRequests();
  Log(fmt::format("reConnectData ServcerMsgSN: {} reRecvMsgNumber: {} reSendNum: {}", reply.msgindex(),
                  reply.msgnumber(), resent));
}

int NetStatusMonitor::ReSendMessage(int lastReceived) {
  int resent = 0;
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

void NetStatusMonitor::SendHeldRequests() {
  for (const Request& request : std::exchange(heldRequests_, {})) The<NetManagerBridge>().Send(*request);
}

void ConnectionHandlers() {
  RegisterMsgHandle<SCHeartBeat>([](const SCHeartBeat& beat) {
    if (beat.servercurrenttime() <= 0) return LogWarning("SCHeartBeat without serverCurrentTime");
    The<TimeUtils>().Sync(beat.servercurrenttime());
  });
  RegisterMsgHandle<SCReconnect>(
      [](const SCReconnect& reply) { The<NetStatusMonitor>().ReConnectHandler(reply); });
}

}  // namespace game
