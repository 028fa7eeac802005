/*
 * Sends a login through ProtoCodec and back, with the descriptor files from the protobuf folder
 * beside the game's, and looks message ids and names up both ways.
 */
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <sstream>

#include "Folders.h"
#include "Framework/Fault.h"
#include "Net/MessageIds.h"
#include "Net/ProtoCodec.h"
#include "message.pb.h"

namespace game {

namespace {

std::string ReadFile(const std::string& name) {
  // lexically_normal resolves the ".." in the text alone, so /a/game/../protobuf becomes
  // /a/protobuf without asking the disk. A file that can't be opened reads as empty.
  const auto path = std::filesystem::path(gameFolder) / "../protobuf" / name;
  std::ifstream file(path.lexically_normal(), std::ios::binary);
  return (std::ostringstream() << file.rdbuf()).str();
}

ProtoCodec::Files OwnFiles() {
  return {ReadFile("enum.proto.pb"), ReadFile("struct.proto.pb"), ReadFile("message.proto.pb")};
}

TEST(ProtoCodec, OwnFiles) {
  ProtoCodec codec(OwnFiles());
  protomessage::SCLogin login;
  login.set_status(protomessage::SUCCESS);
  login.mutable_playerdata()->set_name("Ada");
  const auto body = codec.Encode(login);
  ASSERT_TRUE(body);
  const auto decoded = codec.Decode("protomessage.SCLogin", *body);
  ASSERT_TRUE(decoded.message) << decoded.refusal;
  EXPECT_EQ(decoded.message->ShortDebugString(), login.ShortDebugString());
}

TEST(MessageIds, BothWays) {
  EXPECT_EQ(MessageName(101), "protomessage.CSLogin");
  EXPECT_EQ(MessageId("protomessage.CSLogin"), 101);
  // An unknown id gives an empty name, an unknown name gives -1.
  EXPECT_EQ(MessageName(-5), "");
  EXPECT_EQ(MessageId("protomessage.CSOpenHospital"), -1);
}

}  // namespace

}  // namespace game
