/*
 * Stores each box as a closed rectangle, removes the edges that mergeable boxes share with others
 * on their layer, and joins the rest into longer walls. WithoutSharedWalls cuts a box until
 * FindSharedEdge finds nothing more; Simplify then splits the open pieces into single edges for
 * TryMerge. The search compares with the stored boxes, not with cut pieces, so a wall is found
 * from both sides.
 */
#include "QorFixLib/Physics2D/PhyBoxSimplify.h"

namespace BattleCore::Physics2D {
namespace {

bool TryMoveEnd(MergeShape& wall, TSVector2 from, TSVector2 to) {
  const std::optional<int> end = wall.FindVertexIndex(from);
  return end && wall.TryReplaceVertex(*end, to);
}

// Extends `target` over `wall` when they share an end and a line.
bool TryMerge(const MergeShape& wall, MergeShape& target) {
  if (wall.m_layer != target.m_layer) return false;
  // With a wall from (0,0) to (1,0) and a target from (1,0) to (2,0), the second attempt moves the
  // target's (1,0) to (0,0).
  const auto [start, end] = wall.GetEdge(0);
  return TryMoveEnd(target, start, end) || TryMoveEnd(target, end, start);
}

}  // namespace

void PhyBoxSimplify::AddBox(std::string name, TSVector2 center, TSVector2 forward, TSVector2 size, int32_t layer,
                            bool canMerge) {
  // Numbers start at 1, as the size is read before the insertion; FindSharedEdge skips a piece's
  // own box by this number.
  m_boxes.push_back({.m_name = std::move(name),
                     .m_layer = layer,
                     .m_source = static_cast<uint32_t>(m_boxes.size() + 1),
                     .m_center = center,
                     .m_forward = forward,
                     .m_vertex = CreateRectangle(size),
                     .m_loop = true,
                     .m_canMerge = canMerge});
}

std::vector<MergeShape> PhyBoxSimplify::Simplify() const {
  std::vector<MergeShape> result;
  std::vector<MergeShape> walls;
  for (const MergeShape& box : m_boxes) {
    for (const MergeShape& piece : WithoutSharedWalls(box)) {
      if (piece.m_loop) {
        result.push_back(piece);
        continue;
      }
      for (int edge = 0; edge < piece.EdgeCount(); ++edge) walls.push_back(piece.FetchEdge(edge));
    }
  }

  for (size_t i = 0; i < walls.size(); ++i) {
    bool absorbed = false;
    // Walls merge only into later ones, which are tried in their turn: of three in a row, A grows
    // B, B grows C, and C alone is kept.
    for (size_t later = i + 1; later < walls.size() && !absorbed; ++later) absorbed = TryMerge(walls[i], walls[later]);
    if (!absorbed) result.push_back(walls[i]);
  }
  return result;
}

std::vector<MergeShape> PhyBoxSimplify::WithoutSharedWalls(const MergeShape& box) const {
  if (!box.m_canMerge) return {box};
  std::vector<MergeShape> finished;
  std::vector<MergeShape> pieces = {box};
  // Goes by index because the insertion below may reallocate `pieces`; the appended pieces are
  // searched too.
  for (size_t i = 0; i < pieces.size(); ++i) {
    if (const std::optional<int> shared = FindSharedEdge(pieces[i])) {
      const std::vector<MergeShape> rest = pieces[i].CutEdge(*shared);
      pieces.insert(pieces.end(), rest.begin(), rest.end());
    } else {
      finished.push_back(pieces[i]);
    }
  }
  return finished;
}

std::optional<int> PhyBoxSimplify::FindSharedEdge(const MergeShape& piece) const {
  for (const MergeShape& other : m_boxes) {
    if (other.m_source == piece.m_source || other.m_layer != piece.m_layer) continue;
    for (int edge = 0; edge < piece.EdgeCount(); ++edge) {
      if (other.HasEdge(piece.GetEdge(edge))) return edge;
    }
  }
  return std::nullopt;
}

}  // namespace BattleCore::Physics2D
