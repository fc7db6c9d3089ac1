#include "Engine/Render/Plane.h"

#include <algorithm>
#include <array>
#include <bit>
#include <memory>

namespace Engine {
namespace {

constexpr int kBlurPasses = 3;
constexpr float kReachPerRadius = 0.6f;

// A running sum waits for the value before it, so several rows go side by side.
constexpr size_t kRowsAtOnce = 4;

// Both average each value with `reach` neighbours on either side; the edge repeats outwards.
void BlurRows(Plane& plane, int reach) {
  std::vector<float, PlaneMemory> scratch;
  const auto width = static_cast<size_t>(plane.width), margin = static_cast<size_t>(reach);
  const size_t length = width + 2 * margin + 1;
  scratch.resize(kRowsAtOnce * length);
  const float weight = 1.0f / static_cast<float>(2 * reach + 1);
  for (int first = 0; first < plane.height; first += kRowsAtOnce) {
    std::array<float*, kRowsAtOnce> rows;
    std::array<float, kRowsAtOnce> sums{};
    for (size_t i = 0; i < kRowsAtOnce; ++i) {
      // Past the last row that one is blurred again, from the same values.
      rows[i] = &plane.At(0, std::min(first + static_cast<int>(i), plane.height - 1));
      float* copy = scratch.data() + i * length;
      std::fill_n(copy, margin, rows[i][0]);
      std::copy_n(rows[i], width, copy + margin);
      std::fill_n(copy + margin + width, margin + 1, rows[i][width - 1]);
      for (size_t x = 0; x <= 2 * margin; ++x) sums[i] += copy[x];
    }
    const float* from = scratch.data();
    for (size_t x = 0; x < width; ++x, ++from) {
      for (size_t i = 0; i < kRowsAtOnce; ++i) {
        rows[i][x] = sums[i] * weight;
        sums[i] += from[i * length + 2 * margin + 1] - from[i * length];
      }
    }
  }
}

void BlurColumns(Plane& plane, int reach) {
  const auto width = static_cast<size_t>(plane.width);
  const std::vector<float, PlaneMemory> sharp = plane.values;
  std::vector<float, PlaneMemory> sums(width);
  const auto row = [&](int y) {
    return sharp.data() + width * static_cast<size_t>(std::clamp(y, 0, plane.height - 1));
  };
  for (int y = -reach; y <= reach; ++y) {
    const float* from = row(y);
    for (size_t x = 0; x < width; ++x) sums[x] += from[x];
  }
  const float weight = 1.0f / static_cast<float>(2 * reach + 1);
  for (int y = 0; y < plane.height; ++y) {
    const float* next = row(y + reach + 1);
    const float* gone = row(y - reach);
    float* __restrict to = &plane.At(0, y);
    float* __restrict sum = sums.data();
    for (size_t x = 0; x < width; ++x) {
      to[x] = sum[x] * weight;
      sum[x] += next[x] - gone[x];
    }
  }
}

// By the power of two that their size has been rounded up to. What is not touched takes no memory.
using Blocks = std::array<std::vector<std::unique_ptr<float[]>>, 32>;

Blocks& UnusedBlocks() {
  static thread_local Blocks blocks;
  return blocks;
}

size_t SizeClass(size_t count) { return static_cast<size_t>(std::bit_width(count - 1)); }

}  // namespace

float* PlaneMemory::allocate(size_t count) {
  std::vector<std::unique_ptr<float[]>>& unused = UnusedBlocks()[SizeClass(count)];
  if (unused.empty()) return std::make_unique_for_overwrite<float[]>(size_t{1} << SizeClass(count)).release();
  float* const block = unused.back().release();
  unused.pop_back();
  return block;
}

void PlaneMemory::deallocate(float* block, size_t count) { UnusedBlocks()[SizeClass(count)].emplace_back(block); }

void PlaneMemory::Release() {
  for (std::vector<std::unique_ptr<float[]>>& blocks : UnusedBlocks()) blocks.clear();
}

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
  for (int pass = 0; pass < kBlurPasses; ++pass) {
    BlurRows(*this, reach);
    BlurColumns(*this, reach);
  }
}

}  // namespace Engine
