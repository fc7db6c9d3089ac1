// Glyphs and sprites, each rasterised once for every size at which it is shown. Sprites are painted aside: who asks for
// one may get it only some frames later, so that none has to wait.
#pragma once

#include <cstdint>
#include <map>
#include <tuple>
#include <unordered_map>

#include "Engine/Render/DrawList.h"
#include "Engine/Render/Fonts.h"
#include "Engine/Render/PaintQueue.h"
#include "Engine/Render/Sprite.h"
#include "Engine/Render/TileSheets.h"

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
  // The sprite's path layers, or its bitmap. While it is not painted yet, the same in another size, or nothing to draw.
  Tile Picture(const SpritePtr& sprite, Vector2 sizePixels);
  // How often one was not painted yet. What has been built meanwhile is to be built again.
  int LackCount() const { return m_lackCount; }
  // Takes part in the painting, for no longer than a frame can bear or until all is there. True if a picture has come.
  enum class Patience { ThisFrame, UntilAllIsThere };
  bool PaintLacking(Patience patience);

  size_t TileCount() const { return m_glyphs.size() + m_pictures.size(); }
  // What a frame shows is kept for the next ones.
  void NoteShown(const DrawList& list);
  // Between two frames: once the tiles take too much memory, those go that nobody has seen for the longest. Then the
  // generation changes.
  void Trim();
  // All go at once, as for a new renderer: the last one had the only copy of the pixels.
  void Clear();
  // A tile is valid only in the generation that gave it.
  int Generation() const { return m_generation; }

 private:
  struct PictureTile {
    Tile tile;
    bool isPainted = false;
  };

  void PlacePainted(std::vector<PaintQueue::Picture> pictures);
  bool DropIdlestSheet();

  TileSheets m_glyphSheets{Bitmap::Format::Coverage};
  TileSheets m_pictureSheets{Bitmap::Format::PremultipliedRgba};
  std::unordered_map<uint64_t, GlyphTile> m_glyphs;
  std::map<std::tuple<SpritePtr, int, int>, PictureTile> m_pictures;
  size_t m_unpaintedCount = 0;
  int m_lackCount = 0;
  int64_t m_frame = 0;
  int m_generation = 0;
};

}  // namespace Engine
