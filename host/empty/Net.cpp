/*
 * Behaves as a network out of reach: each connection fails and each post times out, both through
 * Later, while messages go nowhere.
 */
#include <host/Net.h>

#include "Host.h"

namespace host {

void NetManager::AddNetMsgObserver(std::function<void(const NetMessage&)> observer) {}
void NetManager::AsyncConnect(const std::string& host, int port,
                              std::function<void(bool connected)> callback) {
  // Copies the callback, since the parameter is gone by the time the answer is delivered.
  Later([=] { callback(false); });
}
void NetManager::SendMsg(int id, std::string_view body, int number) {}
bool NetManager::IsConnectServer() { return false; }
void NetManager::ShutDown() {}
void NetManager::SetExceptionHandler(std::function<void()> handler) {}

void HttpMessager::Post(const std::string& url, const Fields& fields,
                        std::function<void(const std::string& text)> onResponse,
                        std::function<void()> onTimeOut) {
  Later(onTimeOut);
}

}  // namespace host
