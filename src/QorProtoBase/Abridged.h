// For showing or logging a text from outside: one with too many characters is cut, and ends in "…".
#pragma once

#include "QorProtoBase/Text.h"

inline std::string Abridged(std::string_view text, size_t mostCharacters = 500) {
  size_t end = 0;
  for (size_t count = 0; count < mostCharacters && end < text.size(); ++count) NextCodePoint(text, end);
  return std::string(text.substr(0, end)) + (end < text.size() ? "…" : "");
}
