// Everyday work on UTF-8 texts, none of it depending on the locale.
#pragma once

#include <charconv>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

// For the few places where no text means something else than an empty text.
using OptionalText = std::optional<std::string>;

inline bool IsNullOrEmpty(const OptionalText& text) { return !text || text->empty(); }

using Bytes = std::vector<uint8_t>;

inline std::span<const uint8_t> AsBytes(std::string_view text) {
  return {reinterpret_cast<const uint8_t*>(text.data()), text.size()};
}
inline std::string_view AsText(std::span<const uint8_t> bytes) {
  return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}

// Broken sequences and lone surrogates become U+FFFD.
std::u16string ToUtf16(std::string_view text);
std::string ToUtf8(std::u16string_view text);
size_t Utf16Length(std::string_view text);
// Reads the character at `position`, which must lie inside the text, and steps over it.
char32_t NextCodePoint(std::string_view text, size_t& position);
void AppendUtf8(std::string& text, char32_t codePoint);

std::string_view Trim(std::string_view text);
// Some editors begin a file with a mark that is none of its text.
std::string_view WithoutByteOrderMark(std::string_view text);
// Empty pieces are kept: "a,,b" has three, and "" has one.
std::vector<std::string> Split(std::string_view text, char separator);
std::string Join(std::span<const std::string> pieces, std::string_view separator);
std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to);
inline bool Contains(std::string_view text, std::string_view piece) { return text.find(piece) != text.npos; }
// ASCII letters only.
std::string ToLower(std::string_view text);
std::string ToUpper(std::string_view text);

// The whole text or nothing; blanks around it and a leading plus are allowed. `base` counts for integers.
template <class T>
std::optional<T> ParseNumber(std::string_view text, [[maybe_unused]] int base = 10) {
  text = Trim(text);
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  const char* end = text.data() + text.size();
  T number{};
  std::from_chars_result result;
  if constexpr (std::is_integral_v<T>) {
    result = std::from_chars(text.data(), end, number, base);
  } else {
    result = std::from_chars(text.data(), end, number);
  }
  if (result.ec != std::errc() || result.ptr != end) return std::nullopt;
  return number;
}

// Lets a map with std::string keys be searched by a view: unordered_map<string, T, TextHash, std::equal_to<>>.
struct TextHash {
  using is_transparent = void;
  size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};
