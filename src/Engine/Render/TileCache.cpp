#include "Engine/Render/TileCache.h"

#include <algorithm>
#include <cmath>

#include "Engine/Host/FreedMemory.h"
#include "Engine/Render/SpritePainter.h"
#include "Engine/Ui/Screen.h"
#include "QorProtoBase/Numbers.h"

namespace Engine {
namespace {

// On the graphics card: so many times the screen's own pixels, as a finer screen asks for larger tiles.
constexpr float kBudgetInScreens = 6;
constexpr size_t kLeastByteBudget = size_t{32} << 20;
constexpr int kLargestPicture = 2048;
constexpr int kSizeStepsPerPixel = 4;
constexpr int kOutlineStepsPerPixel = 8;
constexpr int kMostSteps = 2047;

uint64_t Steps(float pixels, int stepsPerPixel) {
  return static_cast<uint64_t>(std::clamp(Saturate<int>(pixels * stepsPerPixel + 0.5f), 0, kMostSteps));
}

// Stretched pictures must not fade into the gap around them.
Tile WithoutRim(Tile tile) {
  const float halfColumn = 0.5f / static_cast<float>(tile.texture->Pixels().width);
  const float halfRow = 0.5f / static_cast<float>(tile.texture->Pixels().height);
  return {tile.texture, tile.u0 + halfColumn, tile.v0 + halfRow, tile.u1 - halfColumn, tile.v1 - halfRow};
}

size_t ByteBudget() {
  constexpr float kBytesPerPixel = 4;
  const Vector2 screen = Screen::Size();
  return std::max(kLeastByteBudget, static_cast<size_t>(screen.x * screen.y * kBytesPerPixel * kBudgetInScreens));
}

}  // namespace

TileCache& TileCache::Instance() {
  static TileCache cache;
  return cache;
}

const GlyphTile& TileCache::Glyph(GlyphCode code, Typeface typeface, float sizePixels, float outlineRadius) {
  const uint64_t size = Steps(sizePixels, kSizeStepsPerPixel);
  const uint64_t outline = Steps(outlineRadius, kOutlineStepsPerPixel);
  const uint64_t key = uint64_t{code} | size << 32 | outline << 44 | static_cast<uint64_t>(typeface) << 56;
  const auto [entry, isNew] = m_glyphs.try_emplace(key);
  if (isNew) {
    GlyphBitmap glyph = Fonts::Rasterise(code, typeface, static_cast<float>(size) / kSizeStepsPerPixel,
                                         static_cast<float>(outline) / kOutlineStepsPerPixel);
    entry->second.offset = {static_cast<float>(glyph.left), static_cast<float>(glyph.top)};
    entry->second.size = {static_cast<float>(glyph.bitmap.width), static_cast<float>(glyph.bitmap.height)};
    entry->second.tile = m_glyphAtlas.Add(std::move(glyph.bitmap));
  }
  return entry->second;
}

Tile TileCache::Picture(const SpritePtr& sprite, Vector2 sizePixels) {
  if (sprite->texture) return {sprite->texture.get()};
  const auto pixels = [&sprite](float extent) {
    // Rounding noise of the layout must not ask for a second size.
    constexpr float kTolerance = 0.01f;
    return std::min(Saturate<int>(std::ceil(extent * sprite->resolution - kTolerance)), kLargestPicture);
  };
  const int width = pixels(sizePixels.x);
  const int height = pixels(sizePixels.y);
  if (width <= 0 || height <= 0) return {};
  const auto [entry, isNew] = m_pictures.try_emplace({sprite, width, height});
  if (isNew) {
    const Tile tile = m_pictureAtlas.Add(PaintSprite(*sprite, width, height));
    entry->second = sprite->keepsAspect ? tile : WithoutRim(tile);
  }
  return entry->second;
}

void TileCache::Trim() {
  if (m_glyphAtlas.ByteCount() + m_pictureAtlas.ByteCount() > ByteBudget()) Clear();
}

void TileCache::Clear() {
  m_glyphs.clear();
  m_pictures.clear();
  m_glyphAtlas.Clear();
  m_pictureAtlas.Clear();
  ++m_generation;
  FreedMemory::ReturnAll();
}

}  // namespace Engine
