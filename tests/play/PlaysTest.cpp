/*
 * Carries out each file of the sample plays line by line and wants two runs to give the same
 * output and journal. A command that fails ends the play with an exception.
 */
#include <filesystem>
#include <fmt/format.h>
#include <fstream>
#include <gtest/gtest.h>
#include <sstream>

#include "Folders.h"
#include "host/headless/Device.h"
#include "play/Commands.h"

namespace {

// What the play printed, and the rest of its journal.
std::string Play(const std::filesystem::path& file) {
  Driver play;
  std::ifstream lines(file);
  std::ostringstream out;
  int number = 0;
  for (std::string line; std::getline(lines, line);) {
    ++number;
    try {
      CarryOut(line, play, out);
    } catch (const std::exception& failure) {
      // Adds the file and the line, counted from 1 with blank lines included, since the reason
      // alone doesn't tell where the play stopped.
      throw std::runtime_error(
          fmt::format("{}, line {}: {}", file.filename().string(), number, failure.what()));
    }
  }
  return out.str() + play.Journal();
}

TEST(Plays, EndWellAndTheSameEachTime) {
  host::headless::PrintLog(false);
  for (const auto& file : std::filesystem::directory_iterator(std::filesystem::path(sampleFolder) / "plays"))
    EXPECT_EQ(Play(file.path()), Play(file.path())) << file.path();
}

}  // namespace
