/*
 * Carries bytes over non-blocking TCP sockets, driven by polling one shared network context from
 * within the calls. The socket and its state lie in a Line that pending handlers share, so they
 * may finish after their Connection has gone. Ends on loopback also register by their pair of
 * ports, and the byte counts of both tell a reader whether to wait for more. Such a wait lasts
 * about a second at most; then the end leaves the register and is treated like a remote one.
 */
#include "host/headless/Connection.h"

#include <algorithm>
#include <array>
#include <boost/asio/buffer.hpp>
#include <boost/asio/connect.hpp>
#include <boost/asio/io_context.hpp>
#include <chrono>
#include <map>
#include <thread>

using boost::asio::ip::tcp;
using boost::system::error_code;

namespace host::headless {

namespace {

// Never destroyed, or the program's end would wait for names that are still looked up.
boost::asio::io_context& Network() {
  static auto& network = *new boost::asio::io_context;
  return network;
}

void Poll() {
  // A context that has run out of work counts as stopped, and poll would return at once without
  // this.
  Network().restart();
  Network().poll();
}

// The ends within this process, by their own port and the other's.
std::map<std::pair<int, int>, Connection*>& Ends() {
  static std::map<std::pair<int, int>, Connection*> ends;
  return ends;
}

// Within one machine all arrives at once, unless it is very busy. False after a second in vain.
template <class Condition>
bool WaitUntil(Condition holds) {
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(1);
  while (!holds()) {
    if (std::chrono::steady_clock::now() > end) return false;
    std::this_thread::yield();
  }
  return true;
}

}  // namespace

// ---- Connection ----

struct Connection::Line {
  tcp::socket socket{Network()};
  State state = State::Connecting;

  void Open() {
    error_code ignored;  // a line that has broken already shows it when it is read
    socket.set_option(tcp::no_delay(true), ignored);
    socket.non_blocking(true, ignored);
    state = State::Open;
  }

  void Close() {
    error_code ignored;
    socket.close(ignored);
    state = State::Closed;
  }
};

Connection::Connection(const std::string& host, int port) : _line(std::make_shared<Line>()) {
  error_code isName;
  const auto address = boost::asio::ip::make_address(host, isName);
  // Checked first, since an endpoint takes 16 bits: 65537 would turn into port 1.
  if (port < 1 || port > 65535)
    _line->Close();
  else if (isName)
    LookUp(host, port);
  else
    Connect(tcp::endpoint(address, port));
}

Connection::Connection(tcp::socket accepted, int port, int otherPort) : _line(std::make_shared<Line>()) {
  _line->socket = std::move(accepted);
  _line->Open();
  Join(port, otherPort);
  // The ends hold mirrored pairs: a client at 50000 that calls port 8000 has joined as {50000,
  // 8000}, this end as {8000, 50000}. Only once they have met do they compare byte counts.
  if (Connection* other = OtherEnd()) _hasMetOther = other->_hasMetOther = true;
}

Connection::~Connection() {
  Leave();
  _line->Close();
}

void Connection::Connect(const tcp::endpoint& to) {
  _line->socket.async_connect(to,
                              [line = _line](error_code failure) { failure ? line->Close() : line->Open(); });
  // Comes after async_connect, which opens the socket; before that there is no local port to ask
  // for.
  if (to.address().is_loopback()) Join(_line->socket.local_endpoint().port(), to.port());
}

// The handler holds the resolver, which would otherwise cancel the lookup when this method
// returns. A name never joins the ends, even if it leads to loopback.
void Connection::LookUp(const std::string& name, int port) {
  const auto resolver = std::make_shared<tcp::resolver>(Network());
  resolver->async_resolve(
      name, std::to_string(port), [resolver, line = _line](error_code failure, auto found) {
        if (failure || line->state == State::Closed) return line->Close();
        boost::asio::async_connect(line->socket, found, [line](error_code failure, const tcp::endpoint&) {
          failure ? line->Close() : line->Open();
        });
      });
}

// A remote end gets one poll and may still be Connecting afterwards; a local one is polled until
// it is open or closed.
Connection::State Connection::GetState() {
  const auto isSettled = [&] {
    if (_line->state != State::Connecting) return true;
    Poll();
    return _line->state != State::Connecting || !IsLocal();
  };
  if (!WaitUntil(isSettled)) Leave();
  return _line->state;
}

void Connection::Send(std::string_view bytes) {
  _unsent += bytes;
  _sent += bytes.size();
  Flush();
}

void Connection::Receive(std::string& bytes) {
  Flush();
  const auto isAllThere = [&] {
    Read(bytes);
    return !IsMoreUnderWay();
  };
  if (!WaitUntil(isAllThere)) Leave();
}

void Connection::Flush() {
  if (_unsent.empty() || GetState() != State::Open) return;
  error_code failure;  // shows when the line is read
  // Removes what the socket had room for, nothing on failure; the rest stays for the next Flush.
  _unsent.erase(0, _line->socket.write_some(boost::asio::buffer(_unsent), failure));
}

void Connection::Read(std::string& bytes) {
  std::array<char, 65536> piece;
  while (GetState() == State::Open) {
    error_code failure;
    const size_t size = _line->socket.read_some(boost::asio::buffer(piece), failure);
    if (failure == boost::asio::error::would_block) return;
    // The end of the stream arrives as a failure too; bytes read before it stay in the result.
    if (failure) return _line->Close();
    bytes.append(piece.data(), size);
    _received += size;
  }
}

// ---- Both ends in this process ----

void Connection::Join(int port, int otherPort) {
  _ports = {port, otherPort};
  Ends()[_ports] = this;
}

void Connection::Leave() { Ends().erase(std::exchange(_ports, {})); }

bool Connection::IsLocal() const { return _ports.first != 0; }

Connection* Connection::OtherEnd() const {
  const auto found = Ends().find({_ports.second, _ports.first});
  return found == Ends().end() ? nullptr : found->second;
}

bool Connection::IsMoreUnderWay() {
  if (!IsLocal() || !_hasMetOther || _line->state != State::Open) return false;
  Connection* other = OtherEnd();
  if (!other) return true;  // it has closed, and this is still to arrive
  // The other may still hold bytes that its socket had no room for, so they are pushed on during
  // the wait. With 70000 sent and 65536 received, the reader goes round again.
  other->Flush();
  return _received < other->_sent;
}

// ---- Listener ----

Listener::Listener(int port)
    : _acceptor(Network(), tcp::endpoint(boost::asio::ip::address_v4::loopback(), port)) {
  _acceptor.non_blocking(true);
}

int Listener::Port() const { return _acceptor.local_endpoint().port(); }

std::unique_ptr<Connection> Listener::Accept() {
  tcp::socket socket(Network());
  tcp::endpoint from;
  error_code nobody;
  // Ends in this process that call this port and haven't been accepted yet. While there is one, an
  // accept that finds nobody isn't final.
  const auto isComing = [port = Port()](const auto& end) {
    const Connection& connection = *end.second;
    return connection._ports.second == port && !connection._hasMetOther &&
           connection._line->state != Connection::State::Closed;
  };
  WaitUntil([&] {
    Poll();
    _acceptor.accept(socket, from, nobody);
    return !nobody || std::ranges::none_of(Ends(), isComing);
  });
  if (nobody) return nullptr;
  return std::unique_ptr<Connection>(new Connection(std::move(socket), Port(), from.port()));
}

}  // namespace host::headless
