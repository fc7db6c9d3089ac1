/*
 * Converts between UTF-8 and UTF-16 one code point at a time, and trims, splits, joins and
 * replaces within texts as plain bytes. NextCodePoint is the decoder and AppendUtf8 the encoder;
 * the UTF-16 conversions and the length count are loops around them, so broken input becomes
 * U+FFFD and the loop goes on. Trim and WithoutByteOrderMark return views into the caller's text,
 * which must outlive them.
 */
#include "QorProtoBase/Text.h"

#include <bit>

namespace {

constexpr char32_t kReplacement = 0xFFFD;
constexpr char32_t kFirstHighSurrogate = 0xD800;
constexpr char32_t kFirstLowSurrogate = 0xDC00;
constexpr char32_t kAfterSurrogates = 0xE000;
constexpr char32_t kFirstPairedCodePoint = 0x10000;
constexpr char32_t kLastCodePoint = 0x10FFFF;

bool IsSurrogate(char32_t unit) { return unit >= kFirstHighSurrogate && unit < kAfterSurrogates; }
bool IsLowSurrogate(char32_t unit) { return unit >= kFirstLowSurrogate && unit < kAfterSurrogates; }

int Utf8Width(char32_t codePoint) {
  return codePoint < 0x80 ? 1 : codePoint < 0x800 ? 2 : codePoint < kFirstPairedCodePoint ? 3 : 4;
}

std::string ShiftLetters(std::string_view text, char from, char to) {
  std::string shifted(text);
  for (char& letter : shifted) {
    // Bytes of multi-byte characters are 0x80 or above and so never fall into this range, whether
    // char is signed or not.
    if (letter >= from && letter <= from + ('z' - 'a')) letter = static_cast<char>(letter - from + to);
  }
  return shifted;
}

}  // namespace

char32_t NextCodePoint(std::string_view text, size_t& position) {
  const auto lead = static_cast<uint8_t>(text[position++]);
  // The leading one bits give the length: 0xE2 is 1110 0010, so three bytes. A single one bit
  // marks a continuation byte, which can't begin a character.
  const int width = std::countl_one(lead);
  if (width == 0) return lead;
  if (width == 1 || width > 4) return kReplacement;

  char32_t codePoint = lead & (0x7F >> width);
  for (int i = 1; i < width; ++i) {
    // The offending byte is not consumed: a lone 0xE2 followed by "A" yields U+FFFD, and the next
    // call reads the "A".
    if (position == text.size() || (text[position] & 0xC0) != 0x80) return kReplacement;
    codePoint = codePoint << 6 | (text[position++] & 0x3F);
  }
  // The width check rejects overlong forms: C0 80 decodes to 0, which needs one byte and not two.
  const bool valid = Utf8Width(codePoint) == width && codePoint <= kLastCodePoint && !IsSurrogate(codePoint);
  return valid ? codePoint : kReplacement;
}

void AppendUtf8(std::string& text, char32_t codePoint) {
  if (codePoint > kLastCodePoint || IsSurrogate(codePoint)) codePoint = kReplacement;
  const int width = Utf8Width(codePoint);
  // For three bytes 0xFF00 >> 3 is 0x1FE0, and the cast to char keeps the mark 0xE0. U+20AC thus
  // becomes E2 82 AC.
  const char32_t leadMark = width == 1 ? 0 : 0xFF00 >> width;
  text += static_cast<char>(leadMark | codePoint >> 6 * (width - 1));
  for (int i = width - 2; i >= 0; --i) text += static_cast<char>(0x80 | (codePoint >> 6 * i & 0x3F));
}

std::u16string ToUtf16(std::string_view text) {
  std::u16string units;
  for (size_t position = 0; position < text.size();) {
    const char32_t codePoint = NextCodePoint(text, position);
    if (codePoint < kFirstPairedCodePoint) {
      units += static_cast<char16_t>(codePoint);
    } else {
      // U+1F600 gives D83D and DE00. The low half needs no subtraction, since 0x10000 leaves the
      // lower ten bits alone.
      units += static_cast<char16_t>(kFirstHighSurrogate + ((codePoint - kFirstPairedCodePoint) >> 10));
      units += static_cast<char16_t>(kFirstLowSurrogate + (codePoint & 0x3FF));
    }
  }
  return units;
}

std::string ToUtf8(std::u16string_view text) {
  std::string bytes;
  for (size_t i = 0; i < text.size(); ++i) {
    char32_t codePoint = text[i];
    // A surrogate without its partner fails this test and goes on to AppendUtf8, which replaces
    // it.
    if (IsSurrogate(codePoint) && !IsLowSurrogate(codePoint) && i + 1 < text.size() && IsLowSurrogate(text[i + 1])) {
      codePoint = kFirstPairedCodePoint + ((codePoint - kFirstHighSurrogate) << 10) + (text[++i] - kFirstLowSurrogate);
    }
    AppendUtf8(bytes, codePoint);
  }
  return bytes;
}

size_t Utf16Length(std::string_view text) {
  size_t length = 0;
  for (size_t position = 0; position < text.size();) {
    length += NextCodePoint(text, position) < kFirstPairedCodePoint ? 1 : 2;
  }
  return length;
}

std::string_view Trim(std::string_view text) {
  constexpr std::string_view kBlanks = " \t\r\n\v\f";
  const size_t first = text.find_first_not_of(kBlanks);
  return first == text.npos ? text.substr(0, 0) : text.substr(first, text.find_last_not_of(kBlanks) - first + 1);
}

std::string_view WithoutByteOrderMark(std::string_view text) {
  constexpr std::string_view kMark = "\xEF\xBB\xBF";
  return text.starts_with(kMark) ? text.substr(kMark.size()) : text;
}

std::vector<std::string> Split(std::string_view text, char separator) {
  std::vector<std::string> pieces;
  for (size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1)) {
    pieces.emplace_back(text.substr(0, end));
  }
  // What follows the last separator is added even when empty, so "a," gives "a" and "".
  pieces.emplace_back(text);
  return pieces;
}

std::string Join(std::span<const std::string> pieces, std::string_view separator) {
  std::string text;
  for (size_t i = 0; i < pieces.size(); ++i) text.append(i > 0 ? separator : "").append(pieces[i]);
  return text;
}

std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to) {
  std::string replaced;
  // An empty `from` would be found at 0 forever. Inserted text isn't searched again: replacing
  // "aa" by "b" in "aaa" gives "ba".
  for (size_t found; !from.empty() && (found = text.find(from)) != text.npos; text.remove_prefix(found + from.size())) {
    replaced.append(text.substr(0, found)).append(to);
  }
  return replaced.append(text);
}

std::string ToLower(std::string_view text) { return ShiftLetters(text, 'A', 'a'); }
std::string ToUpper(std::string_view text) { return ShiftLetters(text, 'a', 'A'); }
