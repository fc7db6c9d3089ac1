// Texts that lie in byte arrays and end at the first zero byte.
#pragma once

#include <algorithm>
#include <cstdint>
#include <span>
#include <string>

namespace TzGame::StringUtility {

inline int strlen(std::span<const uint8_t> str) {
  return static_cast<int>(std::find(str.begin(), str.end(), 0) - str.begin());
}

inline std::string UTF8BytesToString(std::span<const uint8_t> str) { return {str.begin(), str.begin() + strlen(str)}; }

}  // namespace TzGame::StringUtility
