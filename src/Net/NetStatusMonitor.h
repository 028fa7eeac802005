#pragma once

#include <cstdint>
#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace google::protobuf {
class Message;
}
namespace protomessage {
class SCReconnect;
}

namespace game {

enum class E_NetStatusMonitorStatus;

// Keeps the connection to the game server from a login on. When it breaks, the player is asked to reconnect;
// the server then sends again what the game has missed, and the game what the server has missed.
class NetStatusMonitor {
 public:
  void Init();
  void Update();  // every frame

  void StartMonitor();       // when a login has succeeded
  void StopMonitor();        // drops the connection with all that waits for it
  void ResetToLoginScene();  // also logs out

  // What the bridge tells it.
  void OnConnect(const std::string& host, int port, std::function<void(bool connected)> callback);
  bool OnSendMessage(int number, const google::protobuf::Message& request);  // false: held back for now
  bool OnRecvMessage(int number);                                            // false: known already

  void ReConnectHandler(const protomessage::SCReconnect& reply);

 private:
  using Request = std::shared_ptr<const google::protobuf::Message>;
  struct KeptRequest {
    int sn;
    Request data;
  };

  bool IsBroken() const;
  void OnLogin(int number);
  void OnExceptionError();
  void OpenTryReconnectWindows();
  void ReConnectToServer();
  void OnConnectToServerCallBack(bool connected);
  void SendReConnectRequest();
  int ReSendMessage(int lastReceived);
  void SendHeldRequests();

  E_NetStatusMonitorStatus status_{};
  bool isMonitoring_ = false;  // while a player is in

  std::string ipAddress_;
  int port_ = 0;
  std::function<void(bool)> onConnect_;

  int updateCount_ = 0;
  double lastSendTime_ = 0;  // seconds

  // Numbers of the server's messages: the last one, the last before the break, the last that comes again.
  int curLinkRecvSN_ = 0, lastLinkRecvSN_ = 0;
  std::int64_t lastComingAgain_ = 0;

  std::deque<KeptRequest> curSendQueue_;  // what the server may have missed; the first is known to it
  std::vector<Request> heldRequests_;     // made while there was no connection
};

}  // namespace game
