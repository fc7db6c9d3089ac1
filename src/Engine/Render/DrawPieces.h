// The quads and triangles of a draw list, each with its place, so that a frame can draw only those of one area.
#pragma once

#include "Engine/Render/DrawList.h"

namespace Engine {

class PictureChanges;

class DrawPieces {
 public:
  struct Piece {
    uint32_t firstIndex = 0;
    Rect bounds;
  };

  void Clear();
  // Takes up the next stretch of the list's indices, up to `endIndex`, and notes it.
  void Note(const DrawList& list, size_t endIndex, PictureChanges& changes);
  // Sorted by their first index.
  const std::vector<Piece>& All() const { return m_pieces; }

 private:
  std::vector<Piece> m_pieces;
  size_t m_batch = 0, m_nextIndex = 0;
};

}  // namespace Engine
