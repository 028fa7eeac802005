/*
 * Keeps the journal's text in pages, hands out the last one for writing and joins them all on
 * request.
 */
#include "host/headless/Journal.h"

#include <deque>

namespace host::headless {

namespace {
std::deque<fmt::memory_buffer> pages;  // a single one would be copied whenever it grows
}

fmt::memory_buffer& JournalPage() {
  constexpr std::size_t length = 1 << 16;
  // The extra 1000 let a line that starts just below the limit end without moving the page.
  if (pages.empty() || pages.back().size() > length) pages.emplace_back().reserve(length + 1000);
  return pages.back();
}

std::string JournalText() {
  std::string text;
  for (const fmt::memory_buffer& page : pages) text.append(page.data(), page.size());
  return text;
}

std::string TakeJournal() {
  std::string text = JournalText();
  pages.clear();
  return text;
}

}  // namespace host::headless
