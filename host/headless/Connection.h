#pragma once

#include <boost/asio/ip/tcp.hpp>
#include <memory>
#include <string>
#include <string_view>
#include <utility>

namespace host::headless {

// One end of a TCP connection, closed when it goes. No call blocks.
//
// Where the other end lies in this process too, nothing is ever under way: what one end has done, the
// other finds at its next call. So a tick sees the same in every run.
class Connection {
 public:
  Connection(const std::string& host, int port);  // an address or a name
  ~Connection();
  Connection(const Connection&) = delete;
  Connection& operator=(const Connection&) = delete;

  enum class State { Connecting, Open, Closed };
  State GetState();

  void Send(std::string_view bytes);  // kept until the connection is open and takes them
  void Receive(std::string& bytes);   // adds what has arrived

 private:
  friend class Listener;
  Connection(boost::asio::ip::tcp::socket accepted, int port, int otherPort);

  void Connect(const boost::asio::ip::tcp::endpoint& to);
  void LookUp(const std::string& name, int port);
  void Flush();
  void Read(std::string& bytes);

  void Join(int port, int otherPort);
  void Leave();
  bool IsLocal() const;
  Connection* OtherEnd() const;
  bool IsMoreUnderWay();

  struct Line;
  std::shared_ptr<Line> _line;  // shared with an attempt to connect, which may end later
  std::string _unsent;
  size_t _sent = 0;  // with what is unsent
  size_t _received = 0;

  // When the other end may lie in this process
  std::pair<int, int> _ports;  // of this end and of the other; 0 elsewhere
  bool _hasMetOther = false;
};

// Takes connections to a port of 127.0.0.1.
class Listener {
 public:
  explicit Listener(int port = 0);  // 0: any free one
  int Port() const;
  std::unique_ptr<Connection> Accept();  // null when nobody waits

 private:
  boost::asio::ip::tcp::acceptor _acceptor;
};

}  // namespace host::headless
