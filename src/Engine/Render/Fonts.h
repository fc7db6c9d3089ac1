// The game's typefaces: widths for the layout and bitmaps for drawing.
#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "Engine/Math/Vector.h"
#include "Engine/Render/Texture.h"

namespace Engine {

enum class Typeface : uint8_t { Regular, Bold, Serif };

// Something to draw: a character as it stands, or, beyond all characters, a form that shaping has chosen.
using GlyphCode = char32_t;
inline constexpr GlyphCode kFirstShapedGlyph = 0x110000;

struct ShapedGlyph {
  GlyphCode glyph = 0;
  // The index of the character that it belongs to; a letter and its marks all have the letter's.
  size_t cluster = 0;
  float advance = 0;
  // From the pen, y up.
  Vector2 offset;
};

struct GlyphBitmap {
  Bitmap bitmap;
  // From the pen to the bitmap's upper left corner, in pixels, y up.
  int left = 0;
  int top = 0;
};

namespace Fonts {

// Opens the system's font files; throws GameError when there are none. Until then, as in tests, nothing is drawn and
// characters have fixed widths: a whole font size for Chinese ones and 0.55 of it for Latin ones.
void Load();

// Whether there is more to draw than the sign for a missing character.
bool Has(char32_t character);

// How far the pen moves. Taken without hinting, so that a layout is the same on every screen.
float Advance(char32_t character, Typeface typeface, float size);

// Thai stacks its marks on its letters, and has a font of its own. False while that font is not there.
bool NeedsShaping(char32_t character, Typeface typeface);
// For a run of such characters.
std::vector<ShapedGlyph> Shape(std::u32string_view characters, Typeface typeface, float size);

// With an outline radius above 0, the glyph grown by that many pixels.
GlyphBitmap Rasterise(GlyphCode code, Typeface typeface, float sizePixels, float outlineRadius);

}  // namespace Fonts
}  // namespace Engine
