#include "Engine/Render/RenderTexture.h"

#include <algorithm>
#include <vector>

#include "Engine/Frame/Clock.h"

namespace Engine {
namespace {

constexpr int64_t kFramesInPool = 120;

struct PooledTexture {
  std::shared_ptr<RenderTexture> texture;
  int64_t lastUsedFrame;
};

std::vector<PooledTexture>& TexturePool() {
  static auto& pool = *new std::vector<PooledTexture>;
  return pool;
}

RenderTexture::Layout AtLeastOnePixel(RenderTexture::Layout layout) {
  layout.width = std::max(layout.width, 1);
  layout.height = std::max(layout.height, 1);
  return layout;
}

}  // namespace

RenderTexture::RenderTexture(Layout layout) : m_layout(AtLeastOnePixel(layout)) {}

std::shared_ptr<RenderTexture> RenderTexture::Temporary(Layout layout) {
  for (auto& [texture, lastUsedFrame] : TexturePool()) {
    if (texture.use_count() > 1 || texture->m_layout != AtLeastOnePixel(layout)) continue;
    lastUsedFrame = Clock::FrameCount();
    texture->filter = Filter::Bilinear;
    return texture;
  }
  return TexturePool().emplace_back(std::make_shared<RenderTexture>(layout), Clock::FrameCount()).texture;
}

void RenderTexture::TrimPool() {
  std::erase_if(TexturePool(), [](const PooledTexture& pooled) {
    return pooled.texture.use_count() == 1 && Clock::FrameCount() - pooled.lastUsedFrame > kFramesInPool;
  });
}

}  // namespace Engine
