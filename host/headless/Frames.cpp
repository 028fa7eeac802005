/*
 * Writes messages with their length in front and cuts them out of a stream of bytes again. Add
 * keeps the bytes that arrive, and Next takes one message at a time, so it is called until it
 * gives none.
 */
#include "host/headless/Frames.h"

#include <boost/endian/conversion.hpp>
#include <fmt/format.h>

#include "host/Device.h"

namespace host::headless {

namespace {

constexpr std::size_t lengthSize = 4;
constexpr std::size_t headSize = 8;  // id and number
constexpr std::size_t longest = headSize + longestBody;

void AppendNumber(std::string& buffer, std::uint32_t number) {
  boost::endian::native_to_big_inplace(number);
  buffer.append(reinterpret_cast<const char*>(&number), sizeof number);
}

std::uint32_t NumberAt(const char* bytes) {
  return boost::endian::load_big_u32(reinterpret_cast<const unsigned char*>(bytes));
}

}  // namespace

void AppendFrame(std::string& buffer, int id, int number, std::string_view body) {
  // The length leaves out its own 4 bytes: a body of 5 makes 13, and 17 bytes on the wire.
  AppendNumber(buffer, headSize + body.size());
  AppendNumber(buffer, id);
  AppendNumber(buffer, number);
  buffer += body;
}

void FrameReader::Add(std::string_view bytes) {
  if (broken_) return;
  bytes_.erase(0, taken_);
  taken_ = 0;
  bytes_ += bytes;
}

std::optional<NetMessage> FrameReader::Next() {
  const char* frame = bytes_.data() + taken_;
  const std::size_t left = bytes_.size() - taken_;
  if (broken_ || left < lengthSize) return {};

  const std::size_t length = NumberAt(frame);
  // Checked before the rest has arrived: below 8 the body's size would wrap around, and a huge
  // length would be waited for.
  broken_ = length < headSize || length > longest;
  if (broken_)
    LogUtil::LogError(fmt::format("a message of {} bytes can't be, so the connection breaks", length));
  if (broken_ || left < lengthSize + length) return {};

  taken_ += lengthSize + length;
  const char* head = frame + lengthSize;
  return NetMessage{int(NumberAt(head)), int(NumberAt(head + 4)),
                    std::string(head + headSize, length - headSize)};
}

}  // namespace host::headless
