// The game's typefaces: widths for the layout and bitmaps for drawing.
#pragma once

#include <cstdint>

#include "Engine/Render/Texture.h"

namespace Engine {

enum class Typeface : uint8_t { Regular, Bold, Serif };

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

// How far the pen moves. Taken without hinting, so that a layout is the same on every screen.
float Advance(char32_t character, Typeface typeface, float size);

// With an outline radius above 0, the glyph grown by that many pixels.
GlyphBitmap Rasterise(char32_t character, Typeface typeface, float sizePixels, float outlineRadius);

}  // namespace Fonts
}  // namespace Engine
