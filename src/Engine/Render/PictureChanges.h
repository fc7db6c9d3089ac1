// Finds where two frames differ without looking at a pixel. Whoever draws notes each thing, from the back to the front,
// with its place and a fingerprint of all that its pixels depend on.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "Engine/Math/Rect.h"

namespace Engine {

class Fingerprint {
 public:
  // The same for as long as the object lives, and never another's; its address may be used again.
  static uint64_t NumberOf(const std::weak_ptr<const void>& object);

  // The type has no padding, whose bytes could be anything.
  template <class T>
  void Add(std::span<const T> items) {
    AddBytes(items.data(), items.size_bytes());
  }
  template <class T>
  void Add(const T& value) {
    AddBytes(&value, sizeof value);
  }
  uint64_t Value() const { return m_value; }

 private:
  void AddBytes(const void* bytes, size_t count);

  uint64_t m_value = 0x9e3779b97f4a7c15;
};

class PictureChanges {
 public:
  void BeginFrame(Vector2 screenSize);
  void Note(const Rect& area, uint64_t fingerprint);
  // What is drawn there costs more with each rectangle that touches it.
  void NoteMesh(const Rect& area, size_t triangles);
  // What may look different in every frame.
  void NoteRestless(const Rect& area) { Note(area, ++m_restlessCount); }
  // The same in two frames if all that has been noted so far is.
  uint64_t LooksSoFar() const;
  // Rectangles on whole pixels that cover all that differs from the frame before. They are few, since each is drawn by
  // itself, and may overlap.
  std::vector<Rect> EndFrame();
  // The next frame differs everywhere.
  void Forget() { m_before.clear(); }

  Rect WholeScreen() const { return {0, 0, m_size.x, m_size.y}; }

 private:
  // In cells; the end is the first that is not part of it.
  struct Block {
    int left = 0, bottom = 0, endX = 0, endY = 0;
  };

  Block CellsOf(const Rect& area) const;
  std::vector<Block> ChangedBlocks() const;

  Vector2 m_size;
  int m_columns = 0, m_rows = 0;
  std::vector<uint64_t> m_cells, m_before;
  std::vector<std::pair<Block, int>> m_meshes;  // each with its cost in cells
  uint64_t m_restlessCount = 0;
};

}  // namespace Engine
