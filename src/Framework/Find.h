#pragma once

#include <algorithm>

namespace game {

// The first of them with this value, or null: FindIn(chapters, id, &ChapterRecord::id)
template <class Items, class Value, class Field>
auto FindIn(Items& items, const Value& value, Field field) {
  const auto found = std::ranges::find(items, value, field);
  return found == std::ranges::end(items) ? nullptr : &*found;
}

// What a map holds under this key, or null.
template <class Map, class Key>
auto FindIn(Map& map, const Key& key) {
  const auto found = map.find(key);
  return found == map.end() ? nullptr : &found->second;
}

template <class Items, class Value>
bool Contains(const Items& items, const Value& value) {
  return std::ranges::find(items, value) != std::ranges::end(items);
}

}  // namespace game
