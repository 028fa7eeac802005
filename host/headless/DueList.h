#pragma once

#include <algorithm>
#include <iterator>
#include <utility>
#include <vector>

#include "host/Clock.h"

namespace host::headless {

// What is reported in a later frame than the one in which it was asked for, in order of asking.
template <class Thing>
class DueList {
 public:
  void Add(Thing thing) { things_.emplace_back(std::move(thing), FrameCount()); }

  std::vector<Thing> Take() {
    std::vector<Thing> due;
    const auto isNew = [](const auto& entry) { return entry.second == FrameCount(); };
    const auto end = std::ranges::find_if(things_, isNew);
    for (auto entry = things_.begin(); entry != end; ++entry) due.push_back(std::move(entry->first));
    things_.erase(things_.begin(), end);
    return due;
  }

 private:
  std::vector<std::pair<Thing, std::int64_t>> things_;
};

}  // namespace host::headless
