#pragma once

#include <boost/asio/ip/tcp.hpp>
#include <optional>
#include <string>
#include <string_view>

namespace server {

using boost::asio::ip::tcp;

// A connection that never waits: what the socket can't take now goes out with a later Flush.
class Line {
 public:
  explicit Line(tcp::socket socket);

  std::string Read();  // all that has arrived; notices when the other side has gone
  void Write(std::string_view bytes) { waiting_ += bytes; }
  void Flush();
  void Close();

  bool IsOpen() const { return socket_.is_open(); }
  bool IsFlushed() const { return waiting_.empty(); }

 private:
  tcp::socket socket_;
  std::string waiting_;
};

// Accepts connections on a free port of 127.0.0.1.
class Door {
 public:
  explicit Door(boost::asio::io_context& io);

  int Port() const { return acceptor_.local_endpoint().port(); }
  std::optional<Line> Accept();  // none when nobody waits

 private:
  tcp::acceptor acceptor_;
};

}  // namespace server
