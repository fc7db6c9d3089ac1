#include "Engine/Render/DrawList.h"

#include "Engine/Render/PictureChanges.h"
#include "Engine/Render/Texture.h"

namespace Engine {
namespace {

Rect BoundsOf(std::span<const DrawVertex> corners) {
  Vector2 low = corners[0].position, high = low;
  for (const DrawVertex& corner : corners) {
    low = {std::min(low.x, corner.position.x), std::min(low.y, corner.position.y)};
    high = {std::max(high.x, corner.position.x), std::max(high.y, corner.position.y)};
  }
  return Rect::Between(low, high);
}

uint64_t FingerprintOf(const DrawSettings& settings) {
  const DrawLook& look = settings.look;
  Fingerprint result;
  result.Add(std::array{settings.texture ? settings.texture->Serial() : 0, static_cast<uint64_t>(settings.paint),
                        static_cast<uint64_t>(look.grey), static_cast<uint64_t>(look.circle),
                        static_cast<uint64_t>(look.fillMethod)});
  result.Add(std::array{look.fillAmount, settings.clip.x, settings.clip.y, settings.clip.width, settings.clip.height});
  return result.Value();
}

}  // namespace

void DrawList::Clear() {
  m_vertices.clear();
  m_indices.clear();
  m_batches.clear();
  m_pieces.clear();
  m_notedPieces = m_notedBatches = 0;
}

std::span<DrawVertex, 4> DrawList::AddQuad(const DrawSettings& settings) {
  static constexpr uint32_t kTwoTriangles[] = {0, 1, 2, 2, 3, 0};
  AddPiece(settings, kTwoTriangles);
  m_vertices.resize(m_vertices.size() + 4);
  return std::span(m_vertices).last<4>();
}

void DrawList::AddTriangle(const DrawSettings& settings, std::span<const DrawVertex, 3> corners) {
  static constexpr uint32_t kTriangle[] = {0, 1, 2};
  AddPiece(settings, kTriangle);
  m_vertices.insert(m_vertices.end(), corners.begin(), corners.end());
}

void DrawList::AddPiece(const DrawSettings& settings, std::span<const uint32_t> offsets) {
  const auto firstIndex = static_cast<uint32_t>(m_indices.size());
  const auto firstVertex = static_cast<uint32_t>(m_vertices.size());
  if (m_batches.empty() || m_batches.back().settings != settings) {
    m_batches.push_back({settings, firstIndex, 0, static_cast<uint32_t>(m_pieces.size())});
  }
  m_batches.back().indexCount += static_cast<uint32_t>(offsets.size());
  m_pieces.push_back({firstIndex, firstVertex, {}});
  for (const uint32_t offset : offsets) m_indices.push_back(firstVertex + offset);
}

void DrawList::Note(size_t endIndex, PictureChanges& changes) {
  for (; m_notedBatches < m_batches.size(); ++m_notedBatches) {
    const Batch& batch = m_batches[m_notedBatches];
    const uint64_t settings = FingerprintOf(batch.settings);
    const size_t endPiece =
        m_notedBatches + 1 < m_batches.size() ? m_batches[m_notedBatches + 1].firstPiece : m_pieces.size();
    for (; m_notedPieces < endPiece; ++m_notedPieces) {
      Piece& piece = m_pieces[m_notedPieces];
      if (piece.firstIndex >= endIndex) return;
      const size_t endVertex =
          m_notedPieces + 1 < m_pieces.size() ? m_pieces[m_notedPieces + 1].firstVertex : m_vertices.size();
      const auto corners =
          std::span<const DrawVertex>(m_vertices).subspan(piece.firstVertex, endVertex - piece.firstVertex);
      piece.bounds = BoundsOf(corners);
      Fingerprint look;
      look.Add(settings);
      look.Add(corners);
      changes.Note(piece.bounds.Intersection(batch.settings.clip), look.Value());
    }
  }
}

}  // namespace Engine
