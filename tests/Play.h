#pragma once

#include <gtest/gtest.h>
#include <string>
#include <string_view>

#include "play/Driver.h"

// A test that plays. The game has just started and shows its login scene; device and server are new. What a
// player can do stands in Driver.h.
//
//   using QuitPopup = Play;
//
//   TEST_F(QuitPopup, TheBackKeyOpensIt) {
//     Back();
//     EXPECT_TRUE(IsShown("UI_Quit_Popup"));
//     Tap("m_btn_ok");
//     EXPECT_EQ(Asked("Quit"), "Quit");
//   }
//
// A command that can't be done ends the test. An error in the log fails it at its end, unless Errors took it.
class Play : public testing::Test, public Driver {
 protected:
  using Driver::Driver;

  void SetUp() override;
  void TearDown() override;

  // As if the player closed the game and opened it again.
  void Restart();

  // The server sends this now, with its fields in protobuf text form, and the game takes it in.
  void Hear(std::string_view message, std::string_view fields);
  void Hear(const google::protobuf::Message& message);

  static bool HasDot(std::string_view widget);  // the red one that calls the player there

  // The journal's lines that begin so, without their times and joined by ", ".
  std::string Asked(std::string_view operation);
  // The errors in the log since the last time, a line for each.
  std::string Errors();

 private:
  [[noreturn]] void Fail(const std::string& why, Place from) override;
  void EndWithoutErrors();

  std::size_t readLines_ = 0;  // of the log
};

// A test that begins in the player's base.
class BasePlay : public Play {
 protected:
  void SetUp() override;
};

// Errors without those that tell of a request for which there was no connection.
std::string WithoutRequests(std::string errors);
