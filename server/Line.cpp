/*
 * Wraps TCP sockets for a loop that polls: Door hands out accepted connections, Read drains what
 * has arrived, and Flush sends what Write has queued. A failed read or write closes the line
 * instead of throwing, so callers look at IsOpen.
 */
#include "server/Line.h"

#include <boost/asio/buffer.hpp>

namespace server {

using boost::asio::error::would_block;
using boost::system::error_code;

Line::Line(tcp::socket socket) : socket_(std::move(socket)) {
  // Without this, read_some would wait for data and hold up the loop.
  socket_.non_blocking(true);
  socket_.set_option(tcp::no_delay(true));
}

std::string Line::Read() {
  std::string bytes;
  char piece[16384];
  error_code error;
  while (IsOpen()) {
    const size_t count = socket_.read_some(boost::asio::buffer(piece), error);
    if (error == would_block) break;
    if (error) Close();
    // After an error the count is 0, so bytes read earlier are still returned.
    bytes.append(piece, count);
  }
  return bytes;
}

void Line::Flush() {
  error_code error;
  while (IsOpen() && !waiting_.empty()) {
    const size_t count = socket_.write_some(boost::asio::buffer(waiting_), error);
    if (error == would_block) return;
    if (error) return Close();
    // After a partial write the rest stays in front, which keeps the order.
    waiting_.erase(0, count);
  }
}

void Line::Close() {
  error_code ignored;
  socket_.close(ignored);
}

Door::Door(boost::asio::io_context& io)
    : acceptor_(io, tcp::endpoint(boost::asio::ip::address_v4::loopback(), 0)) {
  acceptor_.non_blocking(true);
}

std::optional<Line> Door::Accept() {
  error_code error;
  tcp::socket socket = acceptor_.accept(error);
  if (error) return {};
  return Line(std::move(socket));
}

}  // namespace server
