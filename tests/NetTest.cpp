#include <gtest/gtest.h>

#include "host/headless/Frames.h"

namespace host::headless {

namespace {

TEST(Frames, ComeInAnyPieces) {
  std::string bytes;
  AppendFrame(bytes, 101, 7, "login");
  AppendFrame(bytes, -1, 0x7fffffff, "");
  FrameReader reader;
  std::vector<NetMessage> messages;
  for (const char byte : bytes) {
    reader.Add({&byte, 1});
    while (const auto message = reader.Next()) messages.push_back(*message);
  }
  ASSERT_EQ(messages.size(), 2u);
  EXPECT_EQ(messages[0].ID, 101);
  EXPECT_EQ(messages[0].SeqNumber, 7);
  EXPECT_EQ(messages[0].body, "login");
  EXPECT_EQ(messages[1].ID, -1);
  EXPECT_EQ(messages[1].SeqNumber, 0x7fffffff);
  EXPECT_EQ(messages[1].body, "");
}

TEST(Frames, AnImpossibleLengthBreaksTheConnection) {
  for (const std::string_view length : {std::string_view("\0\0\0\7", 4), std::string_view("\0\x40\0\1", 4),
                                        std::string_view("\xff\xff\xff\xff", 4)}) {
    FrameReader reader;
    reader.Add(length);
    EXPECT_FALSE(reader.Next());
    EXPECT_TRUE(reader.IsBroken());
  }
}

}  // namespace

}  // namespace host::headless
