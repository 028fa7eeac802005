#include "host/headless/Journal.h"

#include <utility>

#include "host/Clock.h"

namespace host::headless {

namespace {
std::vector<std::string> lines;
}

void WriteJournal(std::string line) { lines.push_back(fmt::format("{:.2f} {}", RealTime(), line)); }

const std::vector<std::string>& JournalLines() { return lines; }
std::vector<std::string> TakeJournal() { return std::exchange(lines, {}); }

}  // namespace host::headless
