#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace host {

// On the wire: the length of what follows, the id and the number, 4 bytes each, big endian; then the body. A
// length below 8 or above 4 MiB breaks the connection.
struct NetMessage {
  int ID;
  int SeqNumber;
  std::string body;
};

// The one connection to the game server.
namespace NetManager {

// Called for each message, in order of arrival.
void AddNetMsgObserver(std::function<void(const NetMessage&)> observer);

// `host` is an address or a name. A connection that is still up is dropped first, without a report. An
// attempt that is dropped, here or by ShutDown, answers false; so does one that takes 10 s.
void AsyncConnect(const std::string& host, int port, std::function<void(bool connected)> callback);

// Without a connection the message is dropped.
void SendMsg(int id, std::string_view body, int number);

bool IsConnectServer();

// The exception handler does not hear of it.
void ShutDown();

// Called when a connection breaks that was up. It stays until another one replaces it.
void SetExceptionHandler(std::function<void()> handler);

}  // namespace NetManager

// Here players log in: at port 80 of `mainServer` in settings.json, testers at 8081 or 8080 of the server
// that they choose. The answer tells where the game server is.
namespace HttpMessager {

using Fields = std::vector<std::pair<std::string, std::string>>;

// The fields travel as a form, application/x-www-form-urlencoded. Exactly one of the two is called. Any
// answer is a response, whatever its status; whatever keeps one from coming for 10 s ends as a time-out.
void Post(const std::string& url, const Fields& fields,
          std::function<void(const std::string& text)> onResponse, std::function<void()> onTimeOut);

}  // namespace HttpMessager

}  // namespace host
