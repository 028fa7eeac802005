/*
 * Carries bytes over TCP in both directions, with Door taking in new connections. Connects and
 * lookups are completed only when Flush, IsConnecting or Accept polls the network. Ends on
 * loopback enter a shared map by their ports, so that a reader can find the writer in the same
 * process, make it send, and compare the bytes written with those arrived. Waits are given up
 * after a second.
 */
#include "host/headless/Line.h"

#include <algorithm>
#include <array>
#include <boost/asio/ip/tcp.hpp>
#include <chrono>
#include <map>
#include <thread>
#include <utility>

namespace host::headless {

using boost::asio::ip::tcp;
using boost::system::error_code;

namespace {

// Never destroyed, or the program's end would wait for names that are still looked up.
boost::asio::io_context& Network() {
  static auto& network = *new boost::asio::io_context;
  return network;
}

void GoOnConnecting() {
  // Once out of work the context counts as stopped, and poll would do nothing without this.
  Network().restart();
  Network().poll();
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

// Handlers hold it weakly, so it can go while a lookup or connect is under way.
struct Line::End : std::enable_shared_from_this<End> {
  ~End() { Close(); }

  void Connect(const std::string& host, int port);
  void Connect(const tcp::endpoint& to);
  void Open();
  void Close();
  void Flush();
  void Read(std::string& bytes);

  // Two ends within this process find each other by their ports.
  using Ports = std::pair<int, int>;  // its own, the other's
  // Plain pointers: an end must leave before it dies, which Close does from the destructor.
  static std::map<Ports, End*>& Local();
  void Join(Ports its);
  void Leave();
  bool IsLocal() const { return ports.second != 0; }
  End* Other() const;
  bool IsMoreUnderWay() const;

  tcp::socket socket{Network()};
  enum class State { Connecting, Open, Closed } state = State::Connecting;
  std::string unsent;
  std::size_t written = 0, arrived = 0;  // bytes
  Ports ports;
  bool hasMetOther = false;
};

void Line::End::Connect(const std::string& host, int port) {
  if (port < 1 || port > 65535) return Close();
  error_code isName;
  const auto address = boost::asio::ip::make_address(host, isName);
  if (!isName) return Connect(tcp::endpoint(address, port));
  const auto resolver = std::make_shared<tcp::resolver>(Network());
  const auto onFound = [resolver, end = weak_from_this()](error_code failure, const auto& found) {
    const auto self = end.lock();
    // Closed in the meantime, it must not be connected by a late answer.
    if (!self || self->state == State::Closed) return;
    failure ? self->Close() : self->Connect(found.begin()->endpoint());
  };
  resolver->async_resolve(tcp::v4(), host, std::to_string(port), onFound);
}

void Line::End::Connect(const tcp::endpoint& to) {
  socket.async_connect(to, [end = weak_from_this()](error_code failure) {
    if (const auto self = end.lock()) failure ? self->Close() : self->Open();
  });
  error_code failure;
  // The connect has begun and the local port is known, so Accept can already see that this end is
  // coming.
  if (to.address().is_loopback()) Join({socket.local_endpoint(failure).port(), to.port()});
}

void Line::End::Open() {
  error_code ignored;  // a line that has broken already shows it when it is read
  socket.set_option(tcp::no_delay(true), ignored);
  socket.non_blocking(true, ignored);
  state = State::Open;
}

void Line::End::Close() {
  Leave();
  error_code ignored;
  socket.close(ignored);
  state = State::Closed;
}

void Line::End::Flush() {
  if (state == State::Connecting) GoOnConnecting();
  if (state != State::Open || unsent.empty()) return;
  error_code failure;  // shows when the line is read
  // The socket may take only a part, or nothing when it is full; the rest waits for the next
  // Flush.
  unsent.erase(0, socket.write_some(boost::asio::buffer(unsent), failure));
}

void Line::End::Read(std::string& bytes) {
  std::array<char, 65536> piece;
  while (state == State::Open) {
    error_code failure;
    const std::size_t size = socket.read_some(boost::asio::buffer(piece), failure);
    if (failure == boost::asio::error::would_block) return;
    if (failure) return Close();
    bytes.append(piece.data(), size);
    arrived += size;
  }
}

std::map<Line::End::Ports, Line::End*>& Line::End::Local() {
  static std::map<Ports, End*> ends;
  return ends;
}

void Line::End::Join(Ports its) {
  ports = its;
  Local()[ports] = this;
}

void Line::End::Leave() {
  // Zeroed ports make it an ordinary line, for which nobody waits any longer.
  Local().erase(std::exchange(ports, {}));
  hasMetOther = false;
}

Line::End* Line::End::Other() const {
  // The same connection seen from the other side: {50000, 7000} looks for {7000, 50000}.
  const auto found = Local().find({ports.second, ports.first});
  return found == Local().end() ? nullptr : found->second;
}

bool Line::End::IsMoreUnderWay() const {
  // Before both have met, a missing other end would be taken for a closed one.
  if (!hasMetOther || state != State::Open) return false;
  End* other = Other();
  if (!other) return true;  // it has closed, and this is still to arrive
  other->Flush();
  return arrived < other->written;
}

Line::Line(std::shared_ptr<End> end) : end_(std::move(end)) {}
Line::~Line() = default;
Line::Line(Line&&) noexcept = default;
Line& Line::operator=(Line&&) noexcept = default;

Line::Line(const std::string& host, int port) : end_(std::make_shared<End>()) { end_->Connect(host, port); }

bool Line::IsConnecting() const {
  // A line that isn't local is polled once and not waited for.
  const auto isSettled = [this] {
    if (end_->state == End::State::Connecting) GoOnConnecting();
    return end_->state != End::State::Connecting || !end_->IsLocal();
  };
  if (!WaitUntil(isSettled)) end_->Leave();
  return end_->state == End::State::Connecting;
}

bool Line::IsOpen() const { return !IsConnecting() && end_->state == End::State::Open; }

void Line::Write(std::string_view bytes) {
  end_->unsent += bytes;
  end_->written += bytes.size();
  end_->Flush();
}

std::string Line::Read() {
  std::string bytes;
  end_->Flush();
  const auto isAllThere = [&] {
    // Each round empties this socket and lets the other end send more, so bytes beyond what the
    // sockets hold get across too.
    end_->Read(bytes);
    return !end_->IsMoreUnderWay();
  };
  if (!WaitUntil(isAllThere)) end_->Leave();
  return bytes;
}

void Line::Close() { end_->Close(); }

struct Door::Acceptor : tcp::acceptor {
  using tcp::acceptor::acceptor;
};

// Port 0 lets the system choose a free one, which Port tells.
Door::Door() : acceptor_(new Acceptor(Network(), tcp::endpoint(boost::asio::ip::address_v4::loopback(), 0))) {
  acceptor_->non_blocking(true);
}
Door::~Door() = default;

int Door::Port() const { return acceptor_->local_endpoint().port(); }

std::optional<Line> Door::Accept() {
  const auto end = std::make_shared<Line::End>();
  const auto isComing = [port = Port()](const auto& local) {
    const Line::End& end = *local.second;
    return end.ports.second == port && !end.hasMetOther;
  };
  tcp::endpoint from;
  error_code nobody;
  WaitUntil([&] {
    GoOnConnecting();
    acceptor_->accept(end->socket, from, nobody);
    // Ends at once when no local end is on its way here; otherwise it goes on until a connection
    // is accepted or the second is over.
    return !nobody || std::ranges::none_of(Line::End::Local(), isComing);
  });
  if (nobody) return {};
  end->Open();
  // The port it comes from is the other end's own, so the two keys mirror each other and Other
  // finds it.
  end->Join({Port(), from.port()});
  if (Line::End* other = end->Other()) end->hasMetOther = other->hasMetOther = true;
  return Line(end);
}

}  // namespace host::headless
