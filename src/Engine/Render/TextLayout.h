// Where each character of a text stands: colour tags, line breaks and alignment.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "Engine/Render/Fonts.h"
#include "Engine/Render/Rgba.h"

namespace Engine {

struct TextStyle {
  bool operator==(const TextStyle&) const = default;

  float size = 24;
  Typeface typeface = Typeface::Regular;
  // From one line to the next, in font sizes.
  float lineHeight = 1.3f;
  // Added after every character.
  float characterSpacing = 0;
  // Whether <color=...>, </color>, <b> and </b> are read as tags.
  bool richText = true;
};

// Tags are no characters; a line feed is one, without width. Where a script is shaped there is one for each glyph, and
// a letter's marks repeat its code and its index.
struct PlacedCharacter {
  char32_t code = 0;
  // Among the text's characters.
  size_t index = 0;
  GlyphCode glyph = 0;
  // From the pen, y up.
  Vector2 glyphOffset;
  // The pen, from the start of the character's line.
  float x = 0;
  float width = 0;
  Typeface typeface = Typeface::Regular;
  std::optional<Rgba> tagColor;
};

struct TextLine {
  size_t firstCharacter = 0;
  float width = 0;
};

struct TextLayout {
  // One past the line's last character.
  size_t EndOfLine(size_t line) const {
    return line + 1 < lines.size() ? lines[line + 1].firstCharacter : characters.size();
  }

  std::vector<PlacedCharacter> characters;
  // At least one.
  std::vector<TextLine> lines;
  float width = 0;
  float height = 0;
};

// Not inside a Latin word, before closing or after opening punctuation.
bool MayBreakBetween(char32_t before, char32_t after);

// Wraps at `wrapWidth` when that is above 0: Latin words stay whole, and no line begins with closing punctuation.
void LayOutText(std::string_view text, const TextStyle& style, float wrapWidth, TextLayout& layout);

// From the top of a line down to its baseline, such that Chinese characters stand in the line's middle.
float BaselineOffset(const TextStyle& style);

}  // namespace Engine
