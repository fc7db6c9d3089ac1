#include "Engine/Render/SpritePainter.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "Engine/Render/Coverage.h"

namespace Engine {
namespace {

constexpr size_t kColorChannels = 3;
constexpr size_t kAlpha = 3;
using Channels = std::array<float, kColorChannels>;
// Red, green and blue with alpha multiplied in, then alpha.
using Picture = std::array<Plane, 4>;

// Lengths are in units of the drawing board.
constexpr float kIconShareOfPicture = 0.94f;
constexpr float kIconLightRadius = 4.5f;
constexpr float kIconOutlineWidth = 2.4f;
constexpr uint8_t kLeastSolidAlpha = 201;
constexpr float kMarginPerLightRadius = 2.5f;
constexpr float kMarginPerSoftness = 2.2f;
constexpr Channels kHighlight{1, 0.98f, 0.9f};
constexpr float kHighlightStrength = 0.5f;
constexpr Channels kShadowLoss{0.495f, 0.55f, 0.4675f};
constexpr Channels kInk{0.096f, 0.054f, 0.042f};
constexpr float kInkShareOfOwnColor = 0.3f;
constexpr float kInkOpacity = 0.92f;

// 0 for a layer that is not lit.
float LightRadius(const Sprite& sprite, const SpriteLayer& layer) {
  if (layer.lightRadius > 0) return layer.lightRadius;
  const bool solid = layer.softness == 0 && std::min(layer.shade.top.a, layer.shade.bottom.a) >= kLeastSolidAlpha;
  return sprite.isIcon && solid && !layer.flat ? kIconLightRadius : 0;
}

// Positive where the shape's edge faces the upper left, negative where it faces the lower right.
Plane Relief(const Plane& shape, float radius) {
  Plane blurred = shape;
  blurred.Blur(radius);
  const int step = std::max(1, static_cast<int>(radius * 0.8f + 0.5f));
  Plane relief(shape.left, shape.top, shape.width, shape.height);
  for (int y = 0; y < shape.height; ++y) {
    for (int x = 0; x < shape.width; ++x) {
      if (shape.At(x, y) > 0)
        relief.At(x, y) = blurred.Nearest(x + step, y + step) - blurred.Nearest(x - step, y - step);
    }
  }
  return relief;
}

void KeepInside(Plane& shape, const Plane& mask) {
  for (int y = 0; y < shape.height; ++y) {
    for (int x = 0; x < shape.width; ++x) shape.At(x, y) *= mask.InPicture(x + shape.left, y + shape.top);
  }
}

float Lit(float value, size_t channel, float light) {
  if (light > 0) return value + (kHighlight[channel] - value) * light * kHighlightStrength;
  return value * (1 + light * kShadowLoss[channel]);
}

void Blend(Picture& picture, const Coverage& coverage, const Plane& relief, Shade shade) {
  const Plane& shape = coverage.plane;
  const Color top = shade.top.ToColor();
  const Color bottom = shade.bottom.ToColor();
  for (int y = 0; y < shape.height; ++y) {
    const int row = y + shape.top;
    const float down =
        std::clamp((static_cast<float>(row) + 0.5f - coverage.shadeTop) / coverage.shadeHeight, 0.f, 1.f);
    const Channels color{std::lerp(top.r, bottom.r, down), std::lerp(top.g, bottom.g, down),
                         std::lerp(top.b, bottom.b, down)};
    const float opacity = std::lerp(top.a, bottom.a, down);
    for (int x = 0; x < shape.width; ++x) {
      const float alpha = opacity * shape.At(x, y);
      if (alpha <= 0) continue;
      const float light = relief.values.empty() ? 0 : relief.At(x, y);
      for (size_t channel = 0; channel < picture.size(); ++channel) {
        float& below = picture[channel].At(x + shape.left, row);
        below += ((channel == kAlpha ? 1 : Lit(color[channel], channel, light)) - below) * alpha;
      }
    }
  }
}

// The greatest alpha within `radius` of the pixel.
float GrownAlpha(const Plane& alpha, int x, int y, float radius) {
  const int reach = static_cast<int>(radius + 1.5f);
  float grown = 0;
  for (int down = -reach; down <= reach; ++down) {
    for (int across = -reach; across <= reach; ++across) {
      const float neighbour = alpha.InPicture(x + across, y + down);
      if (neighbour <= grown) continue;
      const float distance = std::sqrt(static_cast<float>(across * across + down * down));
      grown = std::max(grown, neighbour * std::clamp(radius + 0.5f - distance, 0.0f, 1.0f));
    }
  }
  return grown;
}

// Lays the picture, grown by `radius` and in its own colours but nearly black, below itself.
void AddOutline(Picture& picture, float radius) {
  constexpr float kOpaque = 0.997f;
  constexpr float kFarAway = 1e-4f;
  const Plane alpha = picture[kAlpha];
  Picture nearby = picture;
  for (Plane& plane : nearby) plane.Blur(radius * 1.5f);
  for (int y = 0; y < alpha.height; ++y) {
    for (int x = 0; x < alpha.width; ++x) {
      if (alpha.At(x, y) > kOpaque || nearby[kAlpha].At(x, y) < kFarAway) continue;
      const float ink = (1 - alpha.At(x, y)) * GrownAlpha(alpha, x, y, radius) * kInkOpacity;
      for (size_t channel = 0; channel < kColorChannels; ++channel) {
        const float ownColor = nearby[channel].At(x, y) / nearby[kAlpha].At(x, y);
        picture[channel].At(x, y) += ink * (kInk[channel] + kInkShareOfOwnColor * ownColor);
      }
      picture[kAlpha].At(x, y) += ink;
    }
  }
}

// A fixed noise between 0 and 1 that hides the steps of long gradients.
float Grain(size_t pixel) { return static_cast<float>(pixel * 2654435761u >> 16 & 0xff) / 256; }

Bitmap ToBitmap(const Picture& picture, const Sprite& sprite) {
  Bitmap bitmap(picture[kAlpha].width, picture[kAlpha].height, Bitmap::Format::PremultipliedRgba);
  for (size_t pixel = 0; pixel < picture[kAlpha].values.size(); ++pixel) {
    const float alpha = std::clamp(picture[kAlpha].values[pixel], 0.0f, 1.0f) * 255 + 0.5f;
    const float rounding = sprite.isIcon ? 0.5f : Grain(pixel);
    for (size_t channel = 0; channel < kColorChannels; ++channel) {
      const float value = picture[channel].values[pixel] * 255 + rounding;
      bitmap.bytes[pixel * 4 + channel] = static_cast<uint8_t>(std::clamp(value, 0.0f, alpha));
    }
    bitmap.bytes[pixel * 4 + kAlpha] = static_cast<uint8_t>(alpha);
  }
  return bitmap;
}

}  // namespace

Bitmap PaintSprite(const Sprite& sprite, int width, int height) {
  const Vector2 pixels{static_cast<float>(width), static_cast<float>(height)};
  const Vector2 used = sprite.isIcon ? pixels * kIconShareOfPicture : pixels;
  const Board board{width, height, {used.x / sprite.size.x, used.y / sprite.size.y}, (pixels - used) / 2};

  Picture picture;
  for (Plane& channel : picture) channel = Plane(0, 0, width, height);
  Plane clipMask;
  for (const SpriteLayer& layer : sprite.layers) {
    if (layer.kind != SpriteLayer::Kind::Path) continue;
    const float lightUnits = LightRadius(sprite, layer);
    const float light = lightUnits > 0 ? std::max(1.0f, lightUnits * board.scale.x) : 0;
    const float margin = light * kMarginPerLightRadius + layer.softness * board.scale.x * kMarginPerSoftness;
    Coverage coverage = Cover(layer, board, margin);
    const Plane relief = light > 0 ? Relief(coverage.plane, light) : Plane();
    if (layer.clipped) KeepInside(coverage.plane, clipMask);
    Blend(picture, coverage, relief, layer.shade);
    if (!layer.clipped) clipMask = std::move(coverage.plane);
  }
  if (sprite.isIcon) AddOutline(picture, std::max(1.0f, kIconOutlineWidth * board.scale.x));
  return ToBitmap(picture, sprite);
}

}  // namespace Engine
