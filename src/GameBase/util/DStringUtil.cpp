#include "GameBase/util/DStringUtil.h"

#include <algorithm>
#include <utility>

#include "QorProtoBase/Text.h"

namespace TzGame::DStringUtil {

bool IsBlank(std::string_view text) {
  // The wide blank, those without a width, and the fillers of Korean and Braille.
  static constexpr std::pair<char16_t, char16_t> kBlanks[] = {
      {0, u' '},        {0x7F, 0xA0},     {0xAD, 0xAD},     {0x115F, 0x1160}, {0x2000, 0x200F},
      {0x2028, 0x202F}, {0x205F, 0x206F}, {0x2800, 0x2800}, {0x3000, 0x3000}, {0x3164, 0x3164},
      {0xFE00, 0xFE0F}, {0xFEFF, 0xFEFF}, {0xFFA0, 0xFFA0}};
  const auto isBlank = [](char16_t unit) {
    return std::ranges::any_of(kBlanks,
                               [unit](const auto& range) { return range.first <= unit && unit <= range.second; });
  };
  return std::ranges::all_of(ToUtf16(text), isBlank);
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
    if (parts || !IsUnseen(character)) AppendUtf8(line, parts ? U' ' : character);
  }
  return line;
}

bool RemoveSurrogate(std::string& str) {
  std::u16string units = ToUtf16(str);
  const auto isSurrogate = [](char16_t unit) { return unit >= 0xD800 && unit <= 0xDFFF; };
  if (std::erase_if(units, isSurrogate) == 0) return false;
  str = ToUtf8(units);
  return true;
}

}  // namespace TzGame::DStringUtil
