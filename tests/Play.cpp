/*
 * Runs a game around each test and turns errors in its log into test failures. SetUp starts the
 * game; TearDown ends it, as does Restart between two games in one test. Errors reads on from
 * readLines_, so errors that a test has taken itself no longer count at the end.
 */
#include "tests/Play.h"

#include <algorithm>
#include <iostream>
#include <sstream>

#include "host/headless/Device.h"
#include "host/headless/Journal.h"

using namespace host::headless;

void Play::SetUp() {
  PrintLog(false);
  Start();
  Wait(1);
  Journal();
}

void Play::TearDown() {
  // The screen is printed before End closes the game.
  if (HasFailure()) {
    std::cout << "The screen then:\n" << Look() << "The end of the log:\n";
    const auto& lines = LogLines();
    // With 50 lines it starts at 30, with 7 at 0; min keeps the unsigned difference from wrapping.
    for (std::size_t i = lines.size() - std::min<std::size_t>(lines.size(), 20); i < lines.size(); ++i)
      std::cout << lines[i].text << '\n';
  }
  EndWithoutErrors();
}

void Play::Restart() {
  EndWithoutErrors();
  Start();
}

void Play::EndWithoutErrors() {
  // Ends first, so that errors logged while closing count too.
  End();
  if (const std::string errors = Errors(); !errors.empty())
    ADD_FAILURE() << "The log has errors:\n" << errors;
  readLines_ = 0;
}

void Play::Hear(std::string_view message, std::string_view fields) {
  server.Push(message, fields);
  Wait(0.1);
}

void Play::Hear(const google::protobuf::Message& message) {
  server.Push(message);
  Wait(0.1);
}

bool Play::HasDot(std::string_view widget) { return host::FindObject(widget).FindChild("Remind").IsActive(); }

std::string Play::Asked(std::string_view operation) {
  std::string asked;
  std::istringstream page(JournalText());
  for (std::string line; std::getline(page, line);) {
    // Drops the time: "0.5 Quit" becomes "Quit". Without a space, npos + 1 is 0 and nothing goes.
    line.erase(0, line.find(' ') + 1);
    if (!line.starts_with(operation)) continue;
    if (!asked.empty()) asked += ", ";
    asked += line;
  }
  return asked;
}

std::string Play::Errors() {
  std::string errors;
  for (; readLines_ < LogLines().size(); ++readLines_) {
    const LogLine& line = LogLines()[readLines_];
    if (line.level == LogLine::Level::Error) errors += line.text + "\n";
  }
  return errors;
}

void Play::Fail(const std::string& why, Place from) {
  // GoogleTest takes an AssertionException as already reported, so the failure must be added
  // before the throw.
  const testing::TestPartResult failure(testing::TestPartResult::kFatalFailure, from.file_name(),
                                        int(from.line()), why.c_str());
  ADD_FAILURE_AT(failure.file_name(), failure.line_number()) << why;
  throw testing::AssertionException(failure);
}

void BasePlay::SetUp() {
  Play::SetUp();
  LogIn();
}

std::string WithoutRequests(std::string errors) {
  constexpr std::string_view request = "NetManagerBridge not connect server, can't send message\n";
  for (std::size_t at; (at = errors.find(request)) != errors.npos;) errors.erase(at, request.size());
  return errors;
}
