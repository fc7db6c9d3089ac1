// Chores on texts that players type.
#pragma once

#include <string>
#include <string_view>

namespace TzGame::DStringUtil {

// In UTF-8.
inline int GetByteCount(std::string_view val) { return static_cast<int>(val.size()); }

// Whether there is nothing to see in it. The wide blank of Chinese texts counts, as do those without a width.
bool IsBlank(std::string_view text);

// Line ends and other controls, marks that turn the direction, and characters without a width or a picture. In what a
// player writes they could forge a line or hide a difference.
bool IsUnseen(char32_t character);

// With a blank for each line end and tab, and without whatever else nobody sees.
std::string OnOneLine(std::string_view text);

// Takes out every character above U+FFFF, such as emoji; true when there was one.
bool RemoveSurrogate(std::string& str);

}  // namespace TzGame::DStringUtil
