// The FreeType instance that letters and vector shapes share. Only for the sources of this folder.
#pragma once

#include <ft2build.h>

#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

namespace Engine {

// FreeType counts lengths in 64ths of a pixel.
inline constexpr float kFreeTypeUnitsPerPixel = 64;

// Each thread has its own.
FT_Library FreeTypeLibrary();

// A pen with round ends and joints that reaches `radius` pixels to each side. Valid until the next call.
FT_Stroker RoundPen(float radius);

}  // namespace Engine
