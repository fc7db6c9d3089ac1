#include "Engine/Render/Atlas.h"

#include <algorithm>
#include <utility>

namespace Engine {
namespace {

// Keeps filtering from reaching into the neighbour.
constexpr int kGap = 1;
constexpr int kLargestShareOfPage = 4;

}  // namespace

Tile Atlas::Add(Bitmap bitmap) {
  if (bitmap.bytes.empty()) return {};
  if (std::max(bitmap.width, bitmap.height) > m_pageSize / kLargestShareOfPage) {
    return {m_textures.emplace_back(std::make_shared<Texture>(std::move(bitmap))).get()};
  }
  if (m_shelfX + bitmap.width + kGap > m_pageSize) {
    m_shelfX = kGap;
    m_shelfY += std::exchange(m_shelfHeight, 0) + kGap;
  }
  if (!m_page || m_shelfY + bitmap.height + kGap > m_pageSize) {
    m_page = m_textures.emplace_back(std::make_shared<Texture>(Bitmap(m_pageSize, m_pageSize, m_format))).get();
    m_shelfX = m_shelfY = kGap;
    m_shelfHeight = 0;
  }
  m_page->Paste(bitmap, m_shelfX, m_shelfY);
  const auto share = [this](int pixels) { return static_cast<float>(pixels) / static_cast<float>(m_pageSize); };
  const Tile tile{m_page, share(m_shelfX), share(m_shelfY), share(m_shelfX + bitmap.width),
                  share(m_shelfY + bitmap.height)};
  m_shelfX += bitmap.width + kGap;
  m_shelfHeight = std::max(m_shelfHeight, bitmap.height);
  return tile;
}

size_t Atlas::ByteCount() const {
  size_t count = 0;
  for (const TexturePtr& texture : m_textures) count += texture->Pixels().bytes.size();
  return count;
}

void Atlas::Clear() {
  m_textures.clear();
  m_page = nullptr;
}

}  // namespace Engine
