#include "Engine/Render/TileCache.h"

#include <algorithm>
#include <chrono>
#include <cmath>

#include "Engine/Host/FreedMemory.h"
#include "Engine/Render/Plane.h"
#include "Engine/Ui/Screen.h"
#include "QorProtoBase/Numbers.h"

namespace Engine {
namespace {

// On the graphics card: so many times the screen's own pixels, as a finer screen asks for larger tiles.
constexpr float kBudgetInScreens = 6;
constexpr float kLeastByteBudget = 32 << 20;
// So that not every frame has to let go of some.
constexpr float kShareKept = 0.8f;
constexpr int kLargestPicture = 2048;
constexpr std::chrono::milliseconds kPaintTimePerFrame(4);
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

float ByteBudget() {
  constexpr float kBytesPerPixel = 4;
  const Vector2 screen = Screen::Size();
  return std::max(kLeastByteBudget, screen.x * screen.y * kBytesPerPixel * kBudgetInScreens);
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
    entry->second.tile = m_glyphSheets.Add(std::move(glyph.bitmap), m_frame);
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
    PaintQueue::Add(sprite, width, height);
    ++m_unpaintedCount;
  }
  if (entry->second.isPainted) return entry->second.tile;
  ++m_lackCount;
  Tile standIn;
  for (auto other = m_pictures.lower_bound({sprite, 0, 0}); other != m_pictures.end(); ++other) {
    if (std::get<SpritePtr>(other->first) != sprite) break;
    if (other->second.isPainted) standIn = other->second.tile;
  }
  return standIn;
}

bool TileCache::PaintLacking(Patience patience) {
  using Time = std::chrono::steady_clock;
  const Time::time_point end = Time::now() + kPaintTimePerFrame;
  std::vector<PaintQueue::Picture> painted;
  while (painted.size() < m_unpaintedCount) {
    const bool hasHelped = PaintQueue::Help();
    if (!hasHelped && patience == Patience::UntilAllIsThere) PaintQueue::Await();
    std::ranges::move(PaintQueue::TakeFinished(), std::back_inserter(painted));
    if (patience == Patience::ThisFrame && (!hasHelped || Time::now() > end)) break;
  }
  const bool hasCome = !painted.empty();
  PlacePainted(std::move(painted));
  return hasCome;
}

// In the order in which they were asked for, so that a shot does not depend on which thread was faster: where a tile
// lies decides how its edges are rounded.
void TileCache::PlacePainted(std::vector<PaintQueue::Picture> pictures) {
  std::ranges::sort(pictures, {}, &PaintQueue::Picture::number);
  for (PaintQueue::Picture& picture : pictures) {
    const Tile tile = m_pictureSheets.Add(std::move(picture.pixels), m_frame);
    m_pictures[{picture.sprite, picture.width, picture.height}] = {
        picture.sprite->keepsAspect ? tile : WithoutRim(tile), /*isPainted=*/true};
  }
  m_unpaintedCount -= pictures.size();
}

void TileCache::NoteShown(const DrawList& list) {
  ++m_frame;
  for (const DrawList::Batch& batch : list.Batches()) {
    const Paint paint = batch.settings.paint;
    if (paint == Paint::Glyph) m_glyphSheets.NoteShown(batch.settings.texture, m_frame);
    if (paint == Paint::Picture) m_pictureSheets.NoteShown(batch.settings.texture, m_frame);
  }
}

void TileCache::Trim() {
  PlaneMemory::Release();
  if (m_unpaintedCount > 0) PlacePainted(PaintQueue::TakeFinished());
  const auto byteCount = [this] { return static_cast<float>(m_glyphSheets.ByteCount() + m_pictureSheets.ByteCount()); };
  const float budget = ByteBudget();
  if (byteCount() <= budget) return;
  while (byteCount() > budget * kShareKept && DropIdlestSheet()) ++m_generation;
}

bool TileCache::DropIdlestSheet() {
  std::vector<const Texture*> gone = m_pictureSheets.DropIdlest(m_frame);
  if (gone.empty()) gone = m_glyphSheets.DropIdlest(m_frame);
  const auto isGone = [&gone](const Tile& tile) { return std::ranges::count(gone, tile.texture) > 0; };
  std::erase_if(m_pictures, [&](const auto& entry) { return isGone(entry.second.tile); });
  std::erase_if(m_glyphs, [&](const auto& entry) { return isGone(entry.second.tile); });
  return !gone.empty();
}

void TileCache::Clear() {
  m_glyphs.clear();
  std::erase_if(m_pictures, [](const auto& entry) { return entry.second.isPainted; });
  m_glyphSheets.Clear();
  m_pictureSheets.Clear();
  ++m_generation;
  FreedMemory::ReturnAll();
}

}  // namespace Engine
