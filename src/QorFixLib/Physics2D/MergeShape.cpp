/*
 * Looks up, cuts and extends the outlines of level colliders. Vertices are stored in the outline's
 * own frame, so world points are turned into it and edges are turned back on the way out. Cutting
 * and fetching leave the outline as it is and give new ones in the same frame.
 */
#include "QorFixLib/Physics2D/MergeShape.h"

#include <algorithm>

namespace BattleCore::Physics2D {
namespace {

bool IsPointMatch(TSVector2 a, TSVector2 b) { return TSVector2::DistanceSquared(a, b) <= FP::EN4; }

}  // namespace

MergeShape::Edge MergeShape::GetEdge(int index) const {
  return {MathUtils::Mul(Frame(), m_vertex[index]), MathUtils::Mul(Frame(), m_vertex[NextIndex(m_vertex, index)])};
}

std::optional<int> MergeShape::FindVertexIndex(TSVector2 worldPoint) const {
  const TSVector2 point = MathUtils::MulT(Frame(), worldPoint);
  for (int i = 0; i < std::ssize(m_vertex); ++i) {
    if (IsPointMatch(m_vertex[i], point)) return i;
  }
  return std::nullopt;
}

bool MergeShape::HasEdge(const Edge& edge) const {
  for (int i = 0; i < EdgeCount(); ++i) {
    const Edge own = GetEdge(i);
    if (IsPointMatch(own.start, edge.start) && IsPointMatch(own.end, edge.end)) return true;
    if (IsPointMatch(own.start, edge.end) && IsPointMatch(own.end, edge.start)) return true;
  }
  return false;
}

bool MergeShape::TryReplaceVertex(int index, TSVector2 worldPoint) {
  const TSVector2 point = MathUtils::MulT(Frame(), worldPoint);
  // The area must be exactly 0. With ends (0, 0) and (4, 0), moving the second to (6, 0) passes,
  // while (6, 1) gives -4 and is refused.
  if (MathUtils::Area(point, m_vertex[index], m_vertex[1 - index]) != 0) return false;
  m_vertex[index] = point;
  return true;
}

std::vector<MergeShape> MergeShape::CutEdge(int index) const {
  const auto cut = m_vertex.begin() + index + 1;
  if (m_loop) {
    Vertices opened(m_vertex.size());
    // The vertex after the cut comes first: A B C D without edge 1 becomes C D A B, and the edge
    // from B to C is gone.
    std::rotate_copy(m_vertex.begin(), cut, m_vertex.end(), opened.begin());
    return {CreateChildShape(std::move(opened))};
  }
  std::vector<MergeShape> pieces;
  for (const Vertices& piece : {Vertices(m_vertex.begin(), cut), Vertices(cut, m_vertex.end())}) {
    // Cutting an end edge leaves a single vertex, which is dropped; a two-point outline leaves no
    // pieces.
    if (piece.size() >= 2) pieces.push_back(CreateChildShape(piece));
  }
  return pieces;
}

MergeShape MergeShape::FetchEdge(int index) const { return CreateChildShape({m_vertex[index], m_vertex[index + 1]}); }

MergeShape MergeShape::CreateChildShape(Vertices vertices) const {
  // The copy keeps the center and forward direction that the local vertices depend on, along with
  // the name, layer and source.
  MergeShape child = *this;
  child.m_vertex = std::move(vertices);
  child.m_loop = false;
  child.m_canMerge = true;
  return child;
}

}  // namespace BattleCore::Physics2D
