/*
 * Walks the text by code points and looks for unseen ones, passing over those that belong to an
 * emoji.
 */
#include "standin/rules/WrittenText.h"

#include "GameBase/util/DStringUtil.h"
#include "QorProtoBase/Text.h"

namespace StandIn {

bool HidesSomething(std::string_view text) {
  constexpr char32_t kJoiner = 0x200D, kPictureForm = 0xFE0F, kFirstSymbol = 0x203C, kAfterSymbols = 0x2C00;
  constexpr char32_t kFirstEmoji = 0x1F000;
  bool isAfterEmoji = false;
  for (size_t position = 0; position < text.size();) {
    const char32_t character = NextCodePoint(text, position);
    // The flag stays set here, so a picture form followed by a joiner passes too. After a letter,
    // either goes on to the test below.
    if (isAfterEmoji && (character == kJoiner || character == kPictureForm)) continue;
    if (TzGame::DStringUtil::IsUnseen(character)) return true;
    isAfterEmoji = character >= kFirstEmoji || (character >= kFirstSymbol && character < kAfterSymbols);
  }
  return false;
}

}  // namespace StandIn
