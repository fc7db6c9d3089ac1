// Glyphs and sprites, each rasterised once for every size at which it is shown.
#pragma once

#include <cstdint>
#include <map>
#include <tuple>
#include <unordered_map>

#include "Engine/Render/Atlas.h"
#include "Engine/Render/Fonts.h"
#include "Engine/Render/Sprite.h"

namespace Engine {

struct GlyphTile {
  Tile tile;
  // In pixels: from the pen to the upper left corner (y up), and the size.
  Vector2 offset;
  Vector2 size;
};

class TileCache {
 public:
  static TileCache& Instance();

  const GlyphTile& Glyph(GlyphCode code, Typeface typeface, float sizePixels, float outlineRadius);
  // The sprite's path layers, or its bitmap.
  Tile Picture(const SpritePtr& sprite, Vector2 sizePixels);

  size_t TileCount() const { return m_glyphs.size() + m_pictures.size(); }
  // Between two frames: forgets all tiles once they take too much memory, and then changes the generation.
  void Trim();
  // The same at once, as for a new renderer: the last one had the only copy of the pixels.
  void Clear();
  // A tile is valid only in the generation that gave it.
  int Generation() const { return m_generation; }

 private:
  static constexpr int kPageSize = 1024;

  Atlas m_glyphAtlas{kPageSize, Bitmap::Format::Coverage};
  Atlas m_pictureAtlas{kPageSize, Bitmap::Format::PremultipliedRgba};
  std::unordered_map<uint64_t, GlyphTile> m_glyphs;
  std::map<std::tuple<SpritePtr, int, int>, Tile> m_pictures;
  int m_generation = 0;
};

}  // namespace Engine
