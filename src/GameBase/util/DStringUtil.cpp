/*
 * Judges and cleans UTF-8 texts one code point at a time. The ranges in IsUnseen are the shared
 * base: IsBlank adds the blanks that have a width, and OnOneLine drops what lies in them, save for
 * the breaks it turns into blanks. RemoveSurrogate goes another way, through UTF-16.
 */
#include "GameBase/util/DStringUtil.h"

#include <algorithm>
#include <utility>

#include "QorProtoBase/Text.h"

namespace TzGame::DStringUtil {

bool IsBlank(std::string_view text) {
  constexpr std::u32string_view kBlanks =
      U" \u00A0\u00AD\u2000\u2001\u2002\u2003\u2004\u2005\u2006\u2007\u2008\u2009\u200A\u202F\u205F\u3000";
  for (size_t position = 0; position < text.size();) {
    const char32_t character = NextCodePoint(text, position);
    if (!IsUnseen(character) && kBlanks.find(character) == kBlanks.npos) return false;
  }
  // An empty text never enters the loop and so counts as blank.
  return true;
}

bool IsUnseen(char32_t character) {
  static constexpr std::pair<char32_t, char32_t> kUnseen[] = {
      {0, 0x1F},        {0x7F, 0x9F},     {0x034F, 0x034F}, {0x061C, 0x061C}, {0x115F, 0x1160},  {0x17B4, 0x17B5},
      {0x180B, 0x180F}, {0x200B, 0x200F}, {0x2028, 0x202E}, {0x2060, 0x206F}, {0x2800, 0x2800},  {0x3164, 0x3164},
      {0xFE00, 0xFE0F}, {0xFEFF, 0xFEFF}, {0xFFA0, 0xFFA0}, {0xFFF0, 0xFFFB}, {0xE0000, 0xE0FFF}};
  return std::ranges::any_of(
      kUnseen, [character](const auto& range) { return range.first <= character && character <= range.second; });
}

std::string OnOneLine(std::string_view text) {
  constexpr char32_t kLineSeparator = 0x2028, kParagraphSeparator = 0x2029;
  std::string line;
  for (size_t position = 0; position < text.size();) {
    const char32_t character = NextCodePoint(text, position);
    const bool parts =
        character == '\n' || character == '\t' || character == kLineSeparator || character == kParagraphSeparator;
    // The breaks lie in IsUnseen's ranges too, so they have to be tested first. "a\r\nb" becomes
    // "a b": the carriage return is dropped and the line feed gives the blank.
    if (parts || !IsUnseen(character)) AppendUtf8(line, parts ? U' ' : character);
  }
  return line;
}

bool RemoveSurrogate(std::string& str) {
  std::u16string units = ToUtf16(str);
  const auto isSurrogate = [](char16_t unit) { return unit >= 0xD800 && unit <= 0xDFFF; };
  // UTF-16 writes a character above U+FFFF as two such units, U+1F600 as D83D DE00, so both halves
  // go together.
  if (std::erase_if(units, isSurrogate) == 0) return false;
  str = ToUtf8(units);
  return true;
}

}  // namespace TzGame::DStringUtil
