#include "Engine/Render/Plane.h"

#include <algorithm>

namespace Engine {
namespace {

constexpr int kBlurPasses = 3;
constexpr float kReachPerRadius = 0.6f;

// Averages each of `count` values, `step` apart, with `reach` neighbours on either side.
void BlurRun(float* values, int count, int step, int reach, float* scratch) {
  for (int i = 0; i < count; ++i) scratch[i] = values[i * step];
  const int last = count - 1;
  float sum = 0;
  for (int i = -reach; i <= reach; ++i) sum += scratch[std::clamp(i, 0, last)];
  const float weight = 1.0f / static_cast<float>(2 * reach + 1);
  for (int i = 0; i < count; ++i) {
    values[i * step] = sum * weight;
    sum += scratch[std::min(i + reach + 1, last)] - scratch[std::max(i - reach, 0)];
  }
}

}  // namespace

Plane::Plane(int firstColumn, int firstRow, int columns, int rows)
    : left(firstColumn),
      top(firstRow),
      width(std::max(columns, 0)),
      height(std::max(rows, 0)),
      values(static_cast<size_t>(width * height)) {}

float Plane::Nearest(int x, int y) const { return At(std::clamp(x, 0, width - 1), std::clamp(y, 0, height - 1)); }

float Plane::InPicture(int x, int y) const {
  x -= left;
  y -= top;
  return x < 0 || y < 0 || x >= width || y >= height ? 0 : At(x, y);
}

void Plane::Blur(float radius) {
  if (values.empty()) return;
  const int reach = std::max(1, static_cast<int>(radius * kReachPerRadius + 0.5f));
  std::vector<float> scratch(static_cast<size_t>(std::max(width, height)));
  for (int pass = 0; pass < kBlurPasses; ++pass) {
    for (int y = 0; y < height; ++y) BlurRun(&At(0, y), width, 1, reach, scratch.data());
    for (int x = 0; x < width; ++x) BlurRun(&At(x, 0), height, width, reach, scratch.data());
  }
}

}  // namespace Engine
