#include "Engine/Render/Atlas.h"

#include <algorithm>
#include <utility>

namespace Engine {
namespace {

// Keeps filtering from reaching into the neighbour.
constexpr int kGap = 1;
// A picture higher than this part of a page gets no place on it. Rows of low ones fit well, however wide.
constexpr int kLargestShare = 4;

// With a clear gap around it. To clear the whole page at first would hold up a frame.
Bitmap Framed(const Bitmap& bitmap) {
  Bitmap framed(bitmap.width + 2 * kGap, bitmap.height + 2 * kGap, bitmap.format);
  for (size_t row = 0; row < static_cast<size_t>(bitmap.height); ++row) {
    std::copy_n(&bitmap.bytes[row * bitmap.BytesPerRow()], bitmap.BytesPerRow(),
                &framed.bytes[(row + kGap) * framed.BytesPerRow() + kGap * framed.BytesPerPixel()]);
  }
  return framed;
}

}  // namespace

bool Atlas::IsLarge(const Bitmap& bitmap, int pageSize) {
  return bitmap.height > pageSize / kLargestShare || bitmap.width > pageSize - 2 * kGap;
}

Tile Atlas::Add(Bitmap bitmap) {
  if (bitmap.bytes.empty()) return {};
  if (IsLarge(bitmap, m_pageSize)) {
    Texture* own = AddTexture(bitmap.width, bitmap.height);
    own->Paste(std::move(bitmap), 0, 0);
    return {own};
  }
  if (m_shelfX + bitmap.width + kGap > m_pageSize) {
    m_shelfX = kGap;
    m_shelfY += std::exchange(m_shelfHeight, 0) + kGap;
  }
  if (!m_page || m_shelfY + bitmap.height + kGap > m_pageSize) {
    m_page = AddTexture(m_pageSize, m_pageSize);
    m_shelfX = m_shelfY = kGap;
    m_shelfHeight = 0;
  }
  const auto share = [this](int pixels) { return static_cast<float>(pixels) / static_cast<float>(m_pageSize); };
  const int left = std::exchange(m_shelfX, m_shelfX + bitmap.width + kGap);
  const Tile tile{m_page, share(left), share(m_shelfY), share(left + bitmap.width), share(m_shelfY + bitmap.height)};
  m_shelfHeight = std::max(m_shelfHeight, bitmap.height);
  m_page->Paste(Framed(bitmap), left - kGap, m_shelfY - kGap);
  return tile;
}

Texture* Atlas::AddTexture(int width, int height) {
  return m_textures.emplace_back(std::make_shared<Texture>(width, height, m_format)).get();
}

size_t Atlas::ByteCount() const {
  size_t count = 0;
  for (const TexturePtr& texture : m_textures) count += texture->ByteCount();
  return count;
}

void Atlas::Clear() {
  m_textures.clear();
  m_page = nullptr;
}

}  // namespace Engine
