/*
 * Packs bitmaps onto sheets and lets whole sheets go again, the longest unshown first. Small tiles
 * fill the sheet at the back of the list until it counts as full; a large one gets a sheet of its
 * own at the front. Add and NoteShown stamp a sheet with the frame, and DropIdlest goes by that
 * stamp.
 */
#include "Engine/Render/TileSheets.h"

#include <algorithm>

namespace Engine {
namespace {

constexpr int kPageSize = 1024;
// From this height on the next tile would likely need a second page.
constexpr float kFullHeight = 0.85f;

}  // namespace

Tile TileSheets::Add(Bitmap bitmap, int64_t frame) {
  const bool isLarge = Atlas::IsLarge(bitmap, kPageSize);
  const bool needsSheet = m_sheets.empty() || m_sheets.back().isFull;
  // At the front, a large sheet leaves the one that has room at the back, where the next small
  // tile looks for it.
  Sheet& sheet = isLarge      ? m_sheets.emplace_front(Sheet{Atlas(kPageSize, m_format)})
                 : needsSheet ? m_sheets.emplace_back(Sheet{Atlas(kPageSize, m_format)})
                              : m_sheets.back();
  const Tile tile = sheet.atlas.Add(std::move(bitmap));
  sheet.lastShownFrame = frame;
  if (!tile.texture) return tile;  // a space
  sheet.isFull = isLarge || tile.v1 > kFullHeight;
  if (std::ranges::count(sheet.textures, tile.texture) == 0) sheet.textures.push_back(tile.texture);
  return tile;
}

void TileSheets::NoteShown(const Texture* texture, int64_t frame) {
  for (Sheet& sheet : m_sheets) {
    if (std::ranges::count(sheet.textures, texture) > 0) sheet.lastShownFrame = frame;
  }
}

size_t TileSheets::ByteCount() const {
  size_t count = 0;
  for (const Sheet& sheet : m_sheets) count += sheet.atlas.ByteCount();
  return count;
}

std::vector<const Texture*> TileSheets::DropIdlest(int64_t frame) {
  const auto idlest = std::ranges::min_element(m_sheets, {}, &Sheet::lastShownFrame);
  if (idlest == m_sheets.end() || idlest->lastShownFrame >= frame) return {};
  std::vector<const Texture*> gone = std::move(idlest->textures);
  m_sheets.erase(idlest);
  return gone;
}

}  // namespace Engine
