#pragma once

#include <fmt/format.h>
#include <string>
#include <string_view>
#include <vector>

#include "host/Types.h"

template <>
struct fmt::formatter<host::Vec3> : fmt::formatter<double> {
  template <class Context>
  auto format(const host::Vec3& vector, Context& context) const {
    return fmt::format_to(context.out(), "{},{},{}", vector.x, vector.y, vector.z);
  }
};

// What the host was asked for and can only write down. A line: seconds since the start, operation,
// arguments.
namespace host::headless {

void WriteJournal(std::string line);
const std::vector<std::string>& JournalLines();  // since it was taken
std::vector<std::string> TakeJournal();

template <class... Arguments>
void Journal(std::string_view operation, const Arguments&... arguments) {
  std::string line(operation);
  ((line += fmt::format(" {}", arguments)), ...);
  WriteJournal(std::move(line));
}

}  // namespace host::headless
