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
  const int firstInside = std::min(step, shape.width), endInside = std::max(firstInside, shape.width - step);
  Plane relief(shape.left, shape.top, shape.width, shape.height);
  for (int y = 0; y < shape.height; ++y) {
    const auto atEdge = [&](int x) {
      if (shape.At(x, y) > 0)
        relief.At(x, y) = blurred.Nearest(x + step, y + step) - blurred.Nearest(x - step, y - step);
    };
    for (int x = 0; x < firstInside; ++x) atEdge(x);
    const float* const lower = blurred.Row(std::min(y + step, shape.height - 1)) + step;
    const float* const upper = blurred.Row(std::max(y - step, 0)) - step;
    const float* const own = shape.Row(y);
    float* const to = relief.Row(y);
    for (int x = firstInside; x < endInside; ++x) to[x] = own[x] > 0 ? lower[x] - upper[x] : 0;
    for (int x = endInside; x < shape.width; ++x) atEdge(x);
  }
  return relief;
}

void KeepInside(Plane& shape, const Plane& mask) {
  const int left = mask.left - shape.left, top = mask.top - shape.top;
  const int first = std::clamp(left, 0, shape.width), end = std::clamp(left + mask.width, first, shape.width);
  for (int y = 0; y < shape.height; ++y) {
    float* const row = shape.Row(y);
    if (y < top || y >= top + mask.height) {
      std::fill_n(row, shape.width, 0.f);
      continue;
    }
    const float* const kept = mask.Row(y - top) - left;
    std::fill(row, row + first, 0.f);
    for (int x = first; x < end; ++x) row[x] *= kept[x];
    std::fill(row + end, row + shape.width, 0.f);
  }
}

// Without a branch, so that the compiler lights many pixels with one instruction.
float Lit(float value, size_t channel, float light) {
  const float raised = std::max(light, 0.f), lowered = std::min(light, 0.f);
  return value * (1 + lowered * kShadowLoss[channel]) + (kHighlight[channel] - value) * raised * kHighlightStrength;
}

void Blend(Picture& picture, const Coverage& coverage, const Plane& relief, Shade shade) {
  const Plane& shape = coverage.plane;
  const Color top = shade.top.ToColor();
  const Color bottom = shade.bottom.ToColor();
  std::vector<float> alphas(static_cast<size_t>(shape.width));
  for (int y = 0; y < shape.height; ++y) {
    const int row = y + shape.top;
    const float down =
        std::clamp((static_cast<float>(row) + 0.5f - coverage.shadeTop) / coverage.shadeHeight, 0.f, 1.f);
    const std::array<float, 4> color{std::lerp(top.r, bottom.r, down), std::lerp(top.g, bottom.g, down),
                                     std::lerp(top.b, bottom.b, down), 1};
    const float opacity = std::lerp(top.a, bottom.a, down);
    const float* const cover = shape.Row(y);
    float* const alpha = alphas.data();
    for (int x = 0; x < shape.width; ++x) alpha[x] = std::max(opacity * cover[x], 0.f);
    for (size_t channel = 0; channel < picture.size(); ++channel) {
      float* __restrict below = picture[channel].Row(row) + shape.left;
      const float own = color[channel];
      if (relief.values.empty() || channel == kAlpha) {
        for (int x = 0; x < shape.width; ++x) below[x] += (own - below[x]) * alpha[x];
      } else {
        const float* const light = relief.Row(y);
        for (int x = 0; x < shape.width; ++x) below[x] += (Lit(own, channel, light[x]) - below[x]) * alpha[x];
      }
    }
  }
}

// For each pixel the greatest alpha within `radius`.
Plane Grown(const Plane& alpha, float radius) {
  const int reach = static_cast<int>(radius + 1.5f);
  Plane grown(alpha.left, alpha.top, alpha.width, alpha.height);
  for (int y = 0; y < alpha.height; ++y) {
    float* const to = grown.Row(y);
    for (int down = std::max(-reach, -y); down <= std::min(reach, alpha.height - 1 - y); ++down) {
      for (int across = -reach; across <= reach; ++across) {
        const float distance = std::sqrt(static_cast<float>(across * across + down * down));
        const float share = std::clamp(radius + 0.5f - distance, 0.0f, 1.0f);
        if (share == 0) continue;
        const float* const from = alpha.Row(y + down) + across;
        const int end = std::min(alpha.width, alpha.width - across);
        for (int x = std::max(0, -across); x < end; ++x) to[x] = std::max(to[x], from[x] * share);
      }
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
  const Plane grown = Grown(alpha, radius);
  for (int y = 0; y < alpha.height; ++y) {
    for (int x = 0; x < alpha.width; ++x) {
      if (alpha.At(x, y) > kOpaque || nearby[kAlpha].At(x, y) < kFarAway) continue;
      const float ink = (1 - alpha.At(x, y)) * grown.At(x, y) * kInkOpacity;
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
