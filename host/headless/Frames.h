#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "host/Net.h"

namespace host::headless {

constexpr std::size_t longestBody = (4 << 20) - 8;

// A message on the wire: the length of the rest, the id, the number, 4 bytes each, big endian; then the body.
// Whoever reads a longer body breaks the connection.
void AppendFrame(std::string& buffer, int id, int number, std::string_view body);

// Cuts the messages out of the bytes of one connection, in whatever pieces these arrive.
class FrameReader {
 public:
  void Add(std::string_view bytes);
  std::optional<NetMessage> Next();  // none until a whole one has arrived

  // An impossible length came: the connection can't be read any further.
  bool IsBroken() const { return broken_; }

 private:
  std::string bytes_;
  std::size_t taken_ = 0;
  bool broken_ = false;
};

}  // namespace host::headless
