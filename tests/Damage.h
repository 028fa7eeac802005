#pragma once

#include <cstddef>
#include <random>
#include <string>

// For tests with damaged input: a few bytes are others, and sometimes the end is missing.
inline std::string Damaged(std::string bytes, std::mt19937& random) {
  for (std::size_t count = bytes.empty() ? 0 : 1 + random() % 3; count > 0; --count)
    bytes[random() % bytes.size()] = char(random());
  if (random() % 4 == 0) bytes.resize(random() % (bytes.size() + 1));
  return bytes;
}

extern "C" std::size_t __sanitizer_get_current_allocated_bytes() __attribute__((weak));

// 0 in a build without address checks.
inline std::size_t UsedMemory() {
  return __sanitizer_get_current_allocated_bytes ? __sanitizer_get_current_allocated_bytes() : 0;
}
