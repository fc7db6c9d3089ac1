// The outline of a level collider, closed or open, in its own frame.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "QorFixLib/Physics2D/Geometry.h"
#include "QorFixLib/Physics2D/Vertices.h"

namespace BattleCore::Physics2D {

// Two points match when they are at most 0.01 apart.
class MergeShape {
 public:
  struct Edge {
    TSVector2 start;
    TSVector2 end;
  };

  int EdgeCount() const { return static_cast<int>(m_vertex.size()) - (m_loop ? 0 : 1); }
  // In world coordinates, like all points below.
  Edge GetEdge(int index) const;
  std::optional<int> FindVertexIndex(TSVector2 worldPoint) const;
  // In either direction.
  bool HasEdge(const Edge& edge) const;
  // Moves one end of a two-point outline, but only exactly along its line.
  bool TryReplaceVertex(int index, TSVector2 worldPoint);
  // The open pieces that remain without that edge.
  std::vector<MergeShape> CutEdge(int index) const;
  // One edge of an open outline as an outline of its own.
  MergeShape FetchEdge(int index) const;

  std::string m_name;
  int32_t m_layer = 0;
  // The number of the box that it came from.
  uint32_t m_source = 0;
  TSVector2 m_center;
  TSVector2 m_forward = TSVector2::right;
  Vertices m_vertex;
  bool m_loop = false;
  bool m_canMerge = false;

 private:
  Transform Frame() const { return {m_center, Rot::FromForward(m_forward)}; }
  MergeShape CreateChildShape(Vertices vertices) const;
};

}  // namespace BattleCore::Physics2D
