/*
 * Looks at the characters on both sides of each later line's start, and takes a newline before it
 * for a wanted break.
 */
#include "Engine/Render/WordBreaks.h"

namespace Engine {

bool BreaksAWord(const TextLayout& layout) {
  for (size_t line = 1; line < layout.lines.size(); ++line) {
    const size_t first = layout.lines[line].firstCharacter;
    if (first == 0 || first >= layout.characters.size()) continue;
    const char32_t before = layout.characters[first - 1].code;
    if (before != '\n' && !MayBreakBetween(before, layout.characters[first].code)) return true;
  }
  return false;
}

}  // namespace Engine
