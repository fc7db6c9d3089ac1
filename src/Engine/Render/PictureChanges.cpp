#include "Engine/Render/PictureChanges.h"

#include <cmath>
#include <cstring>
#include <map>
#include <utility>

namespace Engine {
namespace {

constexpr int kCellPixels = 32;
// What it costs to draw one more rectangle, in cells.
constexpr int kCellsPerBlock = 6;
constexpr size_t kTrianglesPerCell = 200;

uint64_t Mix(uint64_t value, uint64_t more) {
  value = (value ^ more) * 0xd6e8feb86659fd93;
  return value ^ value >> 32;
}

int AreaOf(const auto& block) { return (block.endX - block.left) * (block.endY - block.bottom); }

bool Touch(const auto& a, const auto& b) {
  return a.left < b.endX && b.left < a.endX && a.bottom < b.endY && b.bottom < a.endY;
}

auto Union(const auto& a, const auto& b) {
  return std::remove_cvref_t<decltype(a)>{std::min(a.left, b.left), std::min(a.bottom, b.bottom),
                                          std::max(a.endX, b.endX), std::max(a.endY, b.endY)};
}

}  // namespace

uint64_t Fingerprint::NumberOf(const std::weak_ptr<const void>& object) {
  static auto& numbers = *new std::map<std::weak_ptr<const void>, uint64_t, std::owner_less<>>;
  static uint64_t count = 0;
  const auto [entry, isNew] = numbers.try_emplace(object);
  if (!isNew) return entry->second;
  const uint64_t number = entry->second = ++count;
  std::erase_if(numbers, [](const auto& known) { return known.first.expired(); });
  return number;
}

void Fingerprint::AddBytes(const void* bytes, size_t count) {
  const auto* next = static_cast<const char*>(bytes);
  for (; count >= sizeof(uint64_t); count -= sizeof(uint64_t), next += sizeof(uint64_t)) {
    uint64_t word;
    std::memcpy(&word, next, sizeof word);
    m_value = Mix(m_value, word);
  }
  uint64_t rest = count;
  std::memcpy(&rest, next, count);
  m_value = Mix(m_value, rest);
}

void PictureChanges::BeginFrame(Vector2 screenSize) {
  if (std::exchange(m_size, screenSize) != screenSize) Forget();
  m_columns = static_cast<int>(std::ceil(screenSize.x / kCellPixels));
  m_rows = static_cast<int>(std::ceil(screenSize.y / kCellPixels));
  m_cells.assign(static_cast<size_t>(m_columns * m_rows), 0);
  m_meshes.clear();
}

PictureChanges::Block PictureChanges::CellsOf(const Rect& area) const {
  const Rect seen = area.Intersection(WholeScreen());
  if (seen.IsEmpty()) return {};
  const auto cell = [](float pixel) { return static_cast<int>(pixel) / kCellPixels; };
  return {cell(seen.x), cell(seen.y), std::min(cell(seen.Max().x) + 1, m_columns),
          std::min(cell(seen.Max().y) + 1, m_rows)};
}

void PictureChanges::Note(const Rect& area, uint64_t fingerprint) {
  const Block block = CellsOf(area);
  for (int row = block.bottom; row < block.endY; ++row) {
    uint64_t* cells = &m_cells[static_cast<size_t>(row * m_columns)];
    for (int column = block.left; column < block.endX; ++column) cells[column] = Mix(cells[column], fingerprint);
  }
}

void PictureChanges::NoteMesh(const Rect& area, size_t triangles) {
  m_meshes.emplace_back(CellsOf(area), static_cast<int>(triangles / kTrianglesPerCell));
}

uint64_t PictureChanges::LooksSoFar() const {
  Fingerprint looks;
  looks.Add(m_size);
  looks.Add(std::span(m_cells));
  return looks.Value();
}

std::vector<Rect> PictureChanges::EndFrame() {
  std::vector<Rect> areas;
  if (m_before.size() != m_cells.size()) {
    areas = {WholeScreen()};
  } else {
    for (const Block& block : ChangedBlocks()) {
      const auto pixels = [](int cells) { return static_cast<float>(cells * kCellPixels); };
      areas.push_back(
          Rect::Between({pixels(block.left), pixels(block.bottom)}, {pixels(block.endX), pixels(block.endY)})
              .Intersection(WholeScreen()));
    }
  }
  std::swap(m_before, m_cells);
  return areas;
}

std::vector<PictureChanges::Block> PictureChanges::ChangedBlocks() const {
  std::vector<Block> blocks;
  // A mesh that touches both is drawn for each.
  const auto costOfMeshes = [this](const Block& a, const Block& b) {
    int cells = 0;
    for (const auto& [place, cost] : m_meshes) cells += Touch(place, a) && Touch(place, b) ? cost : 0;
    return cells;
  };
  // Joins what costs less together than apart, until nothing does.
  const auto add = [&](Block block) {
    for (size_t i = 0; i < blocks.size();) {
      const Block both = Union(blocks[i], block);
      if (AreaOf(both) > AreaOf(blocks[i]) + AreaOf(block) + kCellsPerBlock + costOfMeshes(blocks[i], block)) {
        ++i;
        continue;
      }
      block = both;
      blocks.erase(blocks.begin() + static_cast<std::ptrdiff_t>(i));
      i = 0;
    }
    blocks.push_back(block);
  };
  for (int row = 0; row < m_rows; ++row) {
    for (int column = 0; column < m_columns; ++column) {
      const int first = column;
      const auto differs = [&] {
        const auto cell = static_cast<size_t>(row * m_columns + column);
        return column < m_columns && m_cells[cell] != m_before[cell];
      };
      while (differs()) ++column;
      if (column > first) add({first, row, column, row + 1});
    }
  }
  return blocks;
}

}  // namespace Engine
