#include "Engine/Render/SceneAtlas.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <limits>
#include <map>
#include <mutex>
#include <optional>
#include <set>
#include <utility>

#include "Engine/Frame/Log.h"
#include "Engine/Render/Crew.h"
#include "Engine/Render/SpriteLibrary.h"
#include "Engine/Render/SpritePainter.h"
#include "QorProtoBase/ScopeExit.h"

namespace Engine::SceneAtlas {
namespace {

// One pixel of the coarsest level. Every tile has a clear margin of it, so that no level mixes two tiles.
constexpr int kCell = 1 << (kLevels - 1);
constexpr int kLargestTile = 512;
// Models may bake for a second, and a sprite takes milliseconds.
constexpr int kBeforeAllElse = std::numeric_limits<int>::max();
// The margin of the first tile.
constexpr Tile kClearTile{nullptr, 0, 0, 0, 0};

struct Page {
  std::map<SpritePtr, Tile> sprites;
  std::set<SpritePtr> paintedAside;
  std::map<std::tuple<GlyphCode, Typeface, int, int>, GlyphTile> glyphs;
  // How many rows of each column of cells are taken.
  std::array<int, kSize / kCell> filled{};
  std::vector<Patch> newPatches;
  bool isFull = false;
  int generation = 0;
};

Page& ThePage() {
  static Page& page = *new Page;
  return page;
}

using Time = std::chrono::steady_clock;
constexpr std::chrono::milliseconds kPaintTimePerFrame(3);

// Only the thread that draws is ever in a hurry, within DrawInTime.
thread_local bool t_isInHurry = false;
thread_local bool t_lacksSprite = false;
thread_local Time::duration t_timeToPaint{};

// Models are baked aside, and ask for their decals there.
[[nodiscard]] std::unique_lock<std::recursive_mutex> Lock() {
  static std::recursive_mutex& mutex = *new std::recursive_mutex;
  return std::unique_lock(mutex);
}

int WithMargins(int pixels) { return (pixels + kCell - 1) / kCell * kCell + 2 * kCell; }

struct Place {
  int x, y;
};

// The first row on which it fits, so that the page grows slowly. Cells that it bridges stay empty.
std::optional<Place> TakeRoom(int width, int height) {
  auto& filled = ThePage().filled;
  const int columns = width / kCell;
  Place best{0, kSize};
  for (int column = 0; column + columns <= std::ssize(filled); ++column) {
    const int row = *std::max_element(&filled[column], &filled[column] + columns);
    if (row < best.y) best = {column * kCell, row};
  }
  if (best.y + height > kSize) return {};
  std::fill_n(&filled[best.x / kCell], columns, best.y + height);
  return best;
}

Bitmap Framed(const Bitmap& bitmap) {
  Bitmap framed(WithMargins(bitmap.width), WithMargins(bitmap.height), Bitmap::Format::PremultipliedRgba);
  const size_t repeats = framed.BytesPerPixel() / bitmap.BytesPerPixel();
  for (int row = 0; row < bitmap.height; ++row) {
    const uint8_t* from = &bitmap.bytes[row * bitmap.BytesPerRow()];
    uint8_t* to = &framed.bytes[(row + kCell) * framed.BytesPerRow() + kCell * framed.BytesPerPixel()];
    for (size_t i = 0; i < bitmap.BytesPerRow() * repeats; ++i) to[i] = from[i / repeats];
  }
  return framed;
}

Tile Add(const Bitmap& bitmap) {
  if (bitmap.bytes.empty()) return kClearTile;
  if (std::max(bitmap.width, bitmap.height) > kSize / 2) {
    Log::Error("a picture is too large for the scene's atlas");
    return kClearTile;
  }
  const std::optional<Place> place = TakeRoom(WithMargins(bitmap.width), WithMargins(bitmap.height));
  ThePage().isFull |= !place;
  if (!place) return kClearTile;
  ThePage().newPatches.push_back({place->x, place->y, Framed(bitmap)});
  const auto share = [](int pixels) { return static_cast<float>(pixels + kCell) / kSize; };
  return {nullptr, share(place->x), share(place->y), share(place->x + bitmap.width), share(place->y + bitmap.height)};
}

struct Extent {
  int width, height;
};

Extent PixelsOf(const Sprite& sprite) {
  const float scale = std::min(sprite.resolution, kLargestTile / std::max(sprite.size.x, sprite.size.y));
  const auto pixels = [scale](float extent) { return std::max(1, static_cast<int>(extent * scale)); };
  return {pixels(sprite.size.x), pixels(sprite.size.y)};
}

// Whether the thread that draws can paint it without holding up its frame.
bool FitsIntoFrame(const Sprite& sprite) {
  const auto [width, height] = PixelsOf(sprite);
  return t_timeToPaint.count() > 0 && width * height <= kSmallPixels;
}

// Not under the lock, or the thread that draws would wait for whoever paints.
Tile Paint(const SpritePtr& sprite) {
  const auto [width, height] = PixelsOf(*sprite);
  const Bitmap bitmap = PaintSprite(*sprite, width, height);
  const auto lock = Lock();
  const auto [entry, isNew] = ThePage().sprites.try_emplace(sprite);
  if (isNew) entry->second = Add(bitmap);
  return entry->second;
}

}  // namespace

Tile Find(std::string_view spriteName) {
  static auto& reported = *new std::set<std::string>;
  const SpritePtr sprite = SpriteLibrary::Instance().Find(spriteName);
  if (!sprite && reported.emplace(spriteName).second) Log::Error("no sprite " + std::string(spriteName));
  return Find(sprite);
}

Tile Find(const SpritePtr& sprite) {
  if (!sprite) return kClearTile;
  {
    const auto lock = Lock();
    Page& page = ThePage();
    if (const auto known = page.sprites.find(sprite); known != page.sprites.end()) return known->second;
    if (sprite->texture) return page.sprites[sprite] = Add(sprite->texture->Pixels());
    if (t_isInHurry && (page.paintedAside.contains(sprite) || !FitsIntoFrame(*sprite))) {
      t_lacksSprite = true;
      if (page.paintedAside.insert(sprite).second) Crew::Add(kBeforeAllElse, [sprite] { Paint(sprite); });
      return kClearTile;
    }
  }
  const Time::time_point start = Time::now();
  const Tile tile = Paint(sprite);
  t_timeToPaint -= Time::now() - start;
  return tile;
}

bool DrawInTime(const std::function<void()>& draw) {
  const ScopeExit endHurry([] { t_isInHurry = false; });
  t_isInHurry = true;
  t_lacksSprite = false;
  draw();
  return !t_lacksSprite;
}

Tile Solid() {
  static const SpritePtr white = [] {
    Bitmap pixels(3 * kCell, 3 * kCell, Bitmap::Format::Coverage);
    std::ranges::fill(pixels.bytes, 255);
    return Sprite::FromTexture("white", std::make_shared<Texture>(std::move(pixels)));
  }();
  const Tile tile = Find(white);
  const float u = (tile.u0 + tile.u1) / 2, v = (tile.v0 + tile.v1) / 2;
  return {nullptr, u, v, u, v};
}

GlyphTile Glyph(GlyphCode code, Typeface typeface, int sizePixels, int outlinePixels) {
  const auto lock = Lock();
  const auto [entry, isNew] = ThePage().glyphs.try_emplace({code, typeface, sizePixels, outlinePixels});
  if (!isNew) return entry->second;
  const GlyphBitmap glyph =
      Fonts::Rasterise(code, typeface, static_cast<float>(sizePixels), static_cast<float>(outlinePixels));
  return entry->second = {Add(glyph.bitmap),
                          {static_cast<float>(glyph.left), static_cast<float>(glyph.top)},
                          {static_cast<float>(glyph.bitmap.width), static_cast<float>(glyph.bitmap.height)}};
}

int Generation() {
  const auto lock = Lock();
  return ThePage().generation;
}

void Trim() {
  t_timeToPaint = kPaintTimePerFrame;
  const auto lock = Lock();
  if (ThePage().isFull) Clear();
}

void Clear() {
  const auto lock = Lock();
  ThePage() = {.generation = ThePage().generation + 1};
}

std::vector<Patch> TakeNewPatches() {
  const auto lock = Lock();
  return std::exchange(ThePage().newPatches, {});
}

}  // namespace Engine::SceneAtlas
