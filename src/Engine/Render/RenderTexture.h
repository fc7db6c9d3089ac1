// A picture on the graphics card that cameras and full-screen passes draw into. It takes memory once it is drawn into.
#pragma once

#include <memory>

#include "Engine/Math/Vector.h"

namespace Engine {

struct Material;

class RenderTexture : public std::enable_shared_from_this<RenderTexture> {
 public:
  enum class Format { Color, OneChannel, Depth };
  enum class Filter { Bilinear, Point };

  struct Layout {
    bool operator==(const Layout&) const = default;

    int width = 1, height = 1;
    Format format = Format::Color;
    bool hasDepthBuffer = false;
    int samples = 1;  // with more it can't be read by a shader, only copied
    // Whoever draws into it does so without a break. A phone's card then keeps samples and depths to itself and writes
    // only the picture, which shaders can read.
    bool isDrawnAtOnce = false;
  };

  // From a pool, to which it returns when its last holder lets go. What it shows at first is not defined.
  static std::shared_ptr<RenderTexture> Temporary(Layout layout);
  // Between two frames: frees those that have lain in the pool for long.
  static void TrimPool();

  // At least 1 by 1.
  explicit RenderTexture(Layout layout);

  const Layout& GetLayout() const { return m_layout; }
  int Width() const { return m_layout.width; }
  int Height() const { return m_layout.height; }
  Vector2 Size() const { return {static_cast<float>(Width()), static_cast<float>(Height())}; }

  Filter filter = Filter::Bilinear;
  // A camera fills a depth texture only while shaders read it.
  bool wasRead = false;

 private:
  Layout m_layout;
};

// These do nothing while there is no display. No texture is the screen, and source and target may be the same.
void Blit(RenderTexture* source, RenderTexture* target);
// Through a pass of the material's shader, which finds the source in "_MainTex".
void Blit(RenderTexture* source, RenderTexture* target, const Material& material, int pass);

}  // namespace Engine
