/*
 * Runs the game's server connection and its HTTP posts over lines that never block. Asking for
 * something stores a question; DeliverNetwork puts all open questions, runs the reports that are
 * due, and then hands on messages from the server. The pointer `net.server` stands for the present
 * connection: clearing or replacing it drops the line, and pending work notices by comparing it or
 * by a weak pointer.
 */
#include "host/headless/Net.h"

#include <boost/beast/http/parser.hpp>
#include <boost/beast/http/string_body.hpp>
#include <charconv>
#include <fmt/format.h>
#include <map>
#include <memory>

#include "host/Clock.h"
#include "host/Net.h"
#include "host/headless/Frames.h"
#include "host/headless/Headless.h"
#include "host/headless/Line.h"
#include "host/headless/Steps.h"

namespace host {

namespace headless {

namespace {

constexpr double timeOut = 10;  // seconds

using Address = std::pair<std::string, int>;

std::map<Address, Address>& Redirections() {
  // Kept apart from `net`, so ForgetNetwork leaves the redirections in place.
  static std::map<Address, Address> redirections;
  return redirections;
}

Address Redirected(const Address& address) {
  // The exact address is tried before the looser entry for its port. What is found isn't looked up
  // again, so redirections don't chain.
  for (const Address& known : {address, Address("", address.second)}) {
    const auto found = Redirections().find(known);
    if (found != Redirections().end()) return found->second;
  }
  return address;
}

Line LineTo(const Address& address) {
  const auto [host, port] = Redirected(address);
  return Line(host, port);
}

struct Server {
  Line line;
  FrameReader frames;
  bool isUp = false;  // and the game knows it
};

// What the game has asked for. Each tick looks whether there is something to report by now.
using Report = std::function<void()>;
using Question = std::function<Report()>;

struct Net {
  std::vector<std::function<void(const NetMessage&)>> observers;
  std::function<void()> exceptionHandler;
  std::shared_ptr<Server> server;
  // A question that returns an empty report is put again at the next delivery.
  std::vector<Question> questions;
};
Net net;

void DeliverReports() {
  std::vector<Report> reports;
  for (Question& question : std::exchange(net.questions, {})) {
    if (Report report = question())
      reports.push_back(std::move(report));
    else
      net.questions.push_back(std::move(question));
  }
  // Run only after all questions are sorted, because a report may ask new ones. Those go into
  // `net.questions` and get their first look at the next delivery.
  for (const Report& report : reports) Guard(report);
}

void DeliverMessages() {
  // Keeps the server alive while an observer drops or replaces it.
  const auto server = net.server;
  if (!server || !server->isUp) return;
  // Read before the line is checked below, so messages that came just before the other end left
  // are still delivered.
  server->frames.Add(server->line.Read());
  // The game may drop the connection while it handles a message.
  while (net.server == server) {
    const auto message = server->frames.Next();
    if (!message) break;
    // A copy of the list, since an observer may add another one during the loop.
    for (const auto& observer : std::vector(net.observers)) Tell(observer, *message);
  }
  if (net.server != server || (server->line.IsOpen() && !server->frames.IsBroken())) return;
  // Cleared before the handler runs, so the handler finds no connection and may start a new one
  // that stays.
  net.server = nullptr;
  Tell(net.exceptionHandler);
}

struct Url {
  Address address;  // port 0 when the text was no address
  std::string path;
};

Url ParseUrl(std::string_view text) {
  constexpr std::string_view scheme = "http://";
  if (!text.starts_with(scheme)) return {};
  text.remove_prefix(scheme.size());
  // After the scheme, "host:8080/pay" splits into host, 8080 and "/pay"; a bare "host" gets port
  // 80 and the path "/".
  const std::string_view server = text.substr(0, text.find('/'));
  const std::string_view host = server.substr(0, server.find(':'));
  text.remove_prefix(server.size());
  int port = 80;
  if (host != server) {
    // std::from_chars leaves the number alone when it finds no digits, so "host:abc" ends with
    // port 0.
    port = 0;
    std::from_chars(host.end() + 1, server.end(), port);
  }
  return {{std::string(host), port}, text.empty() ? "/" : std::string(text)};
}

std::string FormEncoded(const HttpMessager::Fields& fields) {
  std::string form;
  const auto add = [&form](std::string_view text) {
    // Unsigned, because std::isalnum must not get a negative number. The field "a b" with the
    // value "1&2" becomes "a+b=1%262".
    for (const unsigned char c : text) {
      if (std::isalnum(c) || c == '-' || c == '.' || c == '_' || c == '*')
        form += char(c);
      else
        form += c == ' ' ? "+" : fmt::format("%{:02X}", c);
    }
  };
  for (const auto& [name, value] : fields) {
    if (!form.empty()) form += '&';
    add(name);
    form += '=';
    add(value);
  }
  return form;
}

class HttpRequest {
 public:
  HttpRequest(const Address& address, std::string_view request)
      : line_(LineTo(address)), end_(RealTime() + timeOut) {
    // The line may still be connecting; it keeps the request until it can send it.
    line_.Write(request);
  }

  enum class State { Waiting, Answered, Failed };
  State Look() {
    unread_ += line_.Read();
    boost::system::error_code error;
    std::size_t read = 0;
    // An eager parser would read on after a body that is too long.
    while (read < unread_.size() && !answer_.is_done() && !error)
      read += answer_.put(boost::asio::buffer(unread_) + read, error);
    // What the parser couldn't use yet, such as half a header, stays for the next look.
    unread_.erase(0, read);
    if (answer_.is_done()) return State::Answered;
    // `need_more` only means that the text isn't complete yet.
    if (error && error != boost::beast::http::error::need_more) return State::Failed;
    if ((line_.IsOpen() || line_.IsConnecting()) && RealTime() < end_) return State::Waiting;
    // An answer that gave a length and fell short of it isn't done after this, and so counts as
    // failed.
    if (answer_.got_some()) answer_.put_eof(error);  // the end of a text without a length
    return answer_.is_done() ? State::Answered : State::Failed;
  }

  // Complete only once Look has returned Answered. The status of the answer isn't considered.
  const std::string& Text() const { return answer_.get().body(); }

 private:
  Line line_;
  double end_;
  std::string unread_;
  boost::beast::http::response_parser<boost::beast::http::string_body> answer_;
};

}  // namespace

void RedirectAddress(const std::string& host, int port, const std::string& toHost, int toPort) {
  // Takes effect for lines made from now on and replaces an earlier entry for the same address.
  Redirections()[{host, port}] = {toHost, toPort};
}

void DeliverNetwork() {
  // Reports come first, so a connection that comes up now has its first messages read in the same
  // call.
  DeliverReports();
  DeliverMessages();
}

void ForgetNetwork() { net = {}; }

}  // namespace headless

using namespace headless;

void NetManager::AddNetMsgObserver(std::function<void(const NetMessage&)> observer) {
  net.observers.push_back(std::move(observer));
}

void NetManager::AsyncConnect(const std::string& host, int port, std::function<void(bool)> callback) {
  // Drops any earlier connection, and with it an attempt that is still pending.
  net.server = std::make_shared<Server>(LineTo({host, port}));
  // Whoever drops the connection ends the attempt with it.
  const std::weak_ptr<Server> attempt = net.server;
  net.questions.push_back([attempt, callback, end = RealTime() + timeOut]() -> Report {
    const auto pending = attempt.lock();
    if (pending && pending->line.IsConnecting() && RealTime() < end) return {};
    return [attempt, callback] {
      // Looked up again, since another report of the same delivery may have dropped the connection
      // in the meantime.
      const auto server = attempt.lock();
      const bool connected = server && server->line.IsOpen();
      if (connected) server->isUp = true;
      // If the attempt was replaced, `server` is null here and the newer connection is left alone.
      if (server && !connected) net.server = nullptr;
      // Comes last, so that IsConnectServer already gives the right answer inside the callback.
      callback(connected);
    };
  });
}

void NetManager::SendMsg(int id, std::string_view body, int number) {
  // Before the callback has reported success, messages are dropped and not kept for later.
  if (!IsConnectServer()) return;
  std::string frame;
  AppendFrame(frame, id, number, body);
  net.server->line.Write(frame);
}

bool NetManager::IsConnectServer() { return net.server && net.server->isUp; }
void NetManager::ShutDown() { net.server = nullptr; }
void NetManager::SetExceptionHandler(std::function<void()> handler) {
  net.exceptionHandler = std::move(handler);
}

void HttpMessager::Post(const std::string& url, const Fields& fields,
                        std::function<void(const std::string&)> onResponse, std::function<void()> onTimeOut) {
  const auto& [address, path] = ParseUrl(url);
  if (address.second == 0) LogUtil::LogError("HttpMessager.Post needs an address like http://host:port/path");
  const std::string body = FormEncoded(fields);
  // Shared, because std::function must be copyable and a request with its line isn't. The report
  // holds it too, so the text outlives the question.
  const auto request = std::make_shared<HttpRequest>(
      address, fmt::format("POST {} HTTP/1.1\r\nHost: {}:{}\r\nConnection: close\r\n"
                           "Content-Type: application/x-www-form-urlencoded\r\nContent-Length: {}\r\n\r\n{}",
                           path, address.first, address.second, body.size(), body));
  net.questions.push_back([=]() -> Report {
    switch (request->Look()) {
      case HttpRequest::State::Waiting: return {};
      case HttpRequest::State::Answered: return [=] { onResponse(request->Text()); };
      case HttpRequest::State::Failed: break;
    }
    // Serves for a broken line or an unreadable answer as well as for lost time.
    return onTimeOut;
  });
}

}  // namespace host
