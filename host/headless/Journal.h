#pragma once

#include <concepts>
#include <fmt/compile.h>
#include <string>
#include <string_view>

#include "host/Clock.h"
#include "host/headless/World.h"

template <>
struct fmt::formatter<host::Vec3> : fmt::formatter<double> {
  template <class Context>
  auto format(const host::Vec3& vector, Context& context) const {
    return fmt::format_to(context.out(), FMT_COMPILE("{},{},{}"), vector.x, vector.y, vector.z);
  }
};

// An object is its name.
template <std::derived_from<host::Object> Object>
struct fmt::formatter<Object> : fmt::formatter<std::string_view> {
  template <class Context>
  auto format(const Object& object, Context& context) const {
    const host::headless::Node* node = host::headless::NodeOf(object);
    return fmt::formatter<std::string_view>::format(node ? node->name : std::string_view(), context);
  }
};

// What the host was asked for and can only write down. A line: seconds since the start, operation,
// arguments.
namespace host::headless {

fmt::memory_buffer& JournalPage();  // where the next line goes
std::string JournalText();          // since it was taken
std::string TakeJournal();

template <class... Arguments>
void Journal(std::string_view operation, const Arguments&... arguments) {
  fmt::memory_buffer& page = JournalPage();
  const fmt::appender end(page);
  fmt::format_to(end, FMT_COMPILE("{:.2f} {}"), RealTime(), operation);
  (fmt::format_to(end, FMT_COMPILE(" {}"), arguments), ...);
  page.push_back('\n');
}

}  // namespace host::headless
