/*
 * Answers the game's login over HTTP. Poll accepts connections, answers each visit whose request
 * is complete and drops the visits that are over. Answer makes a new session key and stores it in
 * the world under the account name, where the later login to the game server looks it up.
 */
#include "server/LoginServer.h"

#include <nlohmann/json.hpp>

#include "server/Texts.h"

namespace server {

namespace {

constexpr auto phonePlatform = "3";

std::string Field(const HttpRequest& request, const std::string& name) {
  const auto found = request.fields.find(name);
  return found == request.fields.end() ? "" : found->second;
}

// An account of the phone platform is known by its e-mail there, or else by its number.
std::string AccountName(const HttpRequest& request) {
  if (Field(request, "channelId") != phonePlatform) return Field(request, "userIdentity");
  const std::string email = Field(request, "email");
  return email.empty() ? Field(request, "gameid") : email;
}

std::string WithoutSecrets(const HttpRequest& request) {
  std::string form;
  for (const auto& [name, value] : request.fields) {
    if (name != "code" && name != "token") form += (form.empty() ? "" : " ") + name + ": \"" + value + '"';
  }
  return form;
}

}  // namespace

void LoginServer::Poll(std::vector<LoopbackServer::Request>& received) {
  while (auto line = door_.Accept()) visits_.emplace_back(std::move(*line));
  for (HttpVisit& visit : visits_) {
    // A request that isn't complete yet gives nothing, and its visit stays in the list for the
    // next Poll.
    const auto request = visit.Read();
    if (!request) continue;
    if (request->path == "/sdkServlet") {
      // The request is noted without its code and token; the null message marks it as HTTP.
      received.push_back({"sdkServlet", WithoutSecrets(*request), nullptr});
      visit.Answer(200, Answer(*request));
    } else {
      visit.Answer(request->path == "/clientLog" ? 200 : 404, "");
    }
  }
  std::erase_if(visits_, [](const HttpVisit& visit) { return visit.IsOver(); });
}

std::string LoginServer::Answer(const HttpRequest& request) {
  if (!prepared_.empty()) {
    // A prepared answer is used once and makes no key, so keys handed out earlier stay valid.
    const std::string text = std::move(prepared_.front());
    prepared_.pop_front();
    return text;
  }
  const std::string account = AccountName(request);
  if (IsLonger(account, longestName)) return R"({"code":"1"})";
  const std::string key = "key" + std::to_string(++keyCount_);
  // A second login replaces the first key: after "key1" and "key2" for one account, just "key2" is
  // accepted. Without a name the answer still carries a key, but none is stored.
  if (!account.empty()) world_.keys[account] = key;
  const nlohmann::ordered_json answer{{"code", "0"},
                                      {"gameServerUrl", "127.0.0.1:" + std::to_string(gamePort_)},
                                      {"email", account},
                                      {"sessionKey", key}};
  // By default dump throws on text that isn't valid UTF-8, and the name comes from the request;
  // replace puts a substitute character there.
  return answer.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

}  // namespace server
