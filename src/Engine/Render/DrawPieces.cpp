/*
 * Cuts a draw list into pieces, each a quad or a lone triangle, and keeps where each starts in the
 * indices and the box around it, by which a renderer can skip those outside an area. Note goes on
 * where the last call stopped, so a list can be noted in stretches. It also hands each piece's
 * visible bounds and a fingerprint of its looks to PictureChanges. Clear must come before another
 * list is noted.
 */
#include "Engine/Render/DrawPieces.h"

#include "Engine/Render/PictureChanges.h"
#include "Engine/Render/Texture.h"

namespace Engine {
namespace {

constexpr size_t kTriangleIndices = 3, kQuadIndices = 6;

Rect BoundsOf(std::span<const DrawVertex> corners) {
  Vector2 low = corners[0].position, high = low;
  for (const DrawVertex& corner : corners) {
    low = Lowest(low, corner.position);
    high = Highest(high, corner.position);
  }
  return Rect::Between(low, high);
}

uint64_t FingerprintOf(const DrawSettings& settings) {
  const DrawLook& look = settings.look;
  // Soft edges that the batch does not touch count as none, so that a change in them leaves its
  // fingerprint as it was.
  const SoftEdges soft = settings.isAtSoftEdge ? settings.softEdges : SoftEdges();
  Fingerprint result;
  result.Add(std::array{settings.texture ? Fingerprint::NumberOf(settings.texture->weak_from_this()) : 0,
                        static_cast<uint64_t>(settings.paint), static_cast<uint64_t>(look.grey),
                        static_cast<uint64_t>(look.circle), static_cast<uint64_t>(look.fillMethod)});
  result.Add(std::array{look.fillAmount, settings.clip.x, settings.clip.y, settings.clip.width, settings.clip.height,
                        soft.left, soft.bottom, soft.right, soft.top});
  return result.Value();
}

}  // namespace

void DrawPieces::Clear() {
  m_pieces.clear();
  m_batch = m_nextIndex = 0;
}

// endIndex must lie between two shapes: the latter half of a split quad would be read as a
// triangle starting at its third vertex.
void DrawPieces::Note(const DrawList& list, size_t endIndex, PictureChanges& changes) {
  const std::vector<uint32_t>& indices = list.Indices();
  while (m_nextIndex < endIndex) {
    const DrawList::Batch& batch = list.Batches()[m_batch];
    const size_t endOfBatch = batch.firstIndex + batch.indexCount, end = std::min(endOfBatch, endIndex);
    const uint64_t settings = FingerprintOf(batch.settings);
    while (m_nextIndex < end) {
      // The second triangle of a quad begins where the first has ended.
      const size_t first = m_nextIndex, second = first + kTriangleIndices;
      // The indices 0, 1, 2, 2, 3, 0 repeat the 2 and make a quad, while 0, 1, 2, 3, 4, 5 are two
      // triangles.
      const bool isQuad = second < end && indices[second] == indices[second - 1];
      const auto corners = std::span(list.Vertices()).subspan(indices[first], isQuad ? 4 : 3);
      const Rect bounds = BoundsOf(corners);
      m_pieces.push_back({static_cast<uint32_t>(first), bounds});
      Fingerprint looks;
      looks.Add(settings);
      looks.Add(corners);
      changes.Note(bounds.Intersection(batch.settings.clip), looks.Value());
      m_nextIndex += isQuad ? kQuadIndices : kTriangleIndices;
    }
    // A stretch may end within a batch, and the next call then goes on in the same one.
    if (m_nextIndex == endOfBatch) ++m_batch;
  }
}

}  // namespace Engine
