#pragma once

#include <cstdint>
#include <deque>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Framework/Scope.h"

namespace google::protobuf {
class Message;
}
namespace protomessage {
class SCReconnect;
}

namespace game {

namespace GLOBAL_EVENT_CLIENT {
// To the game server. Carries whether a player was in, who may go on after a reconnect.
inline const Event<bool> CONNECTION_BROKEN{"CONNECTION_BROKEN"};
}  // namespace GLOBAL_EVENT_CLIENT

enum class E_NetStatusMonitorStatus;

// Counts what goes over the wire from a login on. After a break and a reconnect the server sends again what
// the game has missed, and the game what the server has missed.
class NetStatusMonitor {
 public:
  void Init();
  void Update();  // every frame

  void StartMonitor();  // when a player is in
  void StopMonitor();   // drops the connection with all that waits for it

  static constexpr double longestWait = 30;  // seconds, for a word of the server after a login or a break
  double SecondsOfSilence() const;           // since its last one
  // How long it has had to answer what was asked then. What it has missed in a silence or a break reaches it
  // only afterwards.
  double TimeToAnswer(double askedAt) const;

  // Does nothing more when the player has left before the answer comes.
  void ReConnectToServer(const std::string& player, std::function<void(bool connected)> callback);
  // False when too much is lost to go on: the player has to log in anew.
  [[nodiscard]] bool ReConnectHandler(const protomessage::SCReconnect& reply);

  // What the bridge tells it.
  void OnConnect(const std::string& host, int port);
  bool OnSendMessage(int number, const google::protobuf::Message& request);  // false: held back for now
  bool OnRecvMessage(int number);                                            // false: known already

 private:
  using Request = std::shared_ptr<const google::protobuf::Message>;
  struct KeptRequest {
    int sn;
    Request data;
  };

  bool IsBroken() const;
  void OnExceptionError();
  void OnConnectToServerCallBack(bool connected);
  void SendReConnectRequest();
  int ReSendMessage(int lastReceived);
  void SendHeldRequests();

  E_NetStatusMonitorStatus status_{};
  std::string player_;
  Scope attempt_;  // to reconnect

  std::string ipAddress_;
  int port_ = 0;

  int updateCount_ = 0;
  double lastSendTime_ = 0, lastRecvTime_ = 0;  // seconds
  std::optional<double> unansweredSince_;       // the first request after the server's last word
  double hearsSince_ = 0;                       // the end of its last silence or break

  // Numbers of the server's messages: the last one, the last before the break, the last that comes again.
  int curLinkRecvSN_ = 0, lastLinkRecvSN_ = 0;
  std::int64_t lastComingAgain_ = 0;

  std::deque<KeptRequest> curSendQueue_;  // what the server may have missed; the first is known to it
  std::vector<Request> heldRequests_;     // made while there was no connection
};

}  // namespace game
