/*
 * Runs a play, which is a list of commands, from a named file, from standard input for "-", or
 * from day.play by default. main picks the source, and Play hands the lines one by one to CarryOut
 * with a single Driver, so that they act on the same game. The exit status is 0 at the end of the
 * input and 1 after a failure that stops the play or when the file can't be read.
 */
#include <filesystem>
#include <fstream>
#include <iostream>
#include <unistd.h>

#include "Folders.h"
#include "host/headless/Device.h"
#include "play/Commands.h"

namespace {

enum class Source { File, Pipe, Terminal };

// Stops at the first command that fails, unless somebody types them. What comes from a file is shown too.
int Play(std::istream& lines, Source source) {
  const char* const prompt = "> ";
  // Made outside the try below, so what its constructor throws leaves Play and reaches the handler
  // of main.
  Driver play;
  std::string line;
  for (int number = 1;; ++number) {
    if (source == Source::Terminal) std::cout << prompt;
    if (!std::getline(lines, line)) {
      if (source == Source::Terminal) std::cout << '\n';
      return 0;
    }
    if (line.ends_with('\r')) line.pop_back();
    if (source == Source::File)
      std::cout << (line.empty() || line.starts_with('#') ? "" : prompt) << line << '\n';
    try {
      CarryOut(line, play, std::cout);
    } catch (const std::exception& failure) {
      std::cout << "line " << number << ": " << failure.what() << '\n';
      if (source != Source::Terminal) return 1;
    }
  }
}

}  // namespace

int main(int count, char** arguments) try {
  std::cout << std::unitbuf;  // in step with the log
  if (isatty(STDERR_FILENO)) host::headless::PrintOnlyErrors();
  const std::string name = count > 1 ? arguments[1] : std::string(sampleFolder) + "/plays/day.play";
  if (name == "-") return Play(std::cin, isatty(STDIN_FILENO) ? Source::Terminal : Source::Pipe);
  std::ifstream file(name);
  // On Linux a directory can be opened as a stream, so a good stream alone doesn't prove that
  // there is a file to read.
  if (file && !std::filesystem::is_directory(name)) return Play(file, Source::File);
  std::cerr << "can't read " << name << '\n';
  return 1;
} catch (const std::exception& failure) {  // of the descriptor files
  std::cerr << failure.what() << '\n';
  return 1;
}
