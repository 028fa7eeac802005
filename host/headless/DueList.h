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
  void Add(Thing thing) { _things.emplace_back(std::move(thing), FrameCount()); }

  std::vector<Thing> Take() {
    std::vector<Thing> due;
    const auto isNew = [](const auto& entry) { return entry.second == FrameCount(); };
    const auto end = std::ranges::find_if(_things, isNew);
    for (auto entry = _things.begin(); entry != end; ++entry) due.push_back(std::move(entry->first));
    _things.erase(_things.begin(), end);
    return due;
  }

 private:
  std::vector<std::pair<Thing, std::int64_t>> _things;
};

}  // namespace host::headless
