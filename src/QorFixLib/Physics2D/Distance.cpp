#include "QorFixLib/Physics2D/Distance.h"

#include <algorithm>
#include <array>

namespace BattleCore::Physics2D {

using namespace MathUtils;

namespace {

struct SimplexVertex {
  int index = 0;
  TSVector2 world;
  TSVector2 offset;  // From the point.
  FP weight;
};

// The unscaled weights of an edge's two ends for the spot of its line that is nearest to the point.
struct EdgeWeights {
  FP first;
  FP second;

  EdgeWeights(TSVector2 a, TSVector2 b) : first(Dot(b, b - a)), second(-Dot(a, b - a)) {}
  bool IsBetweenEnds() const { return first > 0 && second > 0; }
};

// One to three vertices of the shape that close in on the point.
struct Simplex {
  std::array<SimplexVertex, 3> v;
  int count = 1;

  void KeepCorner(int corner) {
    v[corner].weight = 1;
    v[0] = v[corner];
    count = 1;
  }

  // The third vertex moves into the place of the one that is dropped.
  void KeepEdge(int first, int second, EdgeWeights weights) {
    const FP scale = FP::One / (weights.first + weights.second);
    v[first].weight = weights.first * scale;
    v[second].weight = weights.second * scale;
    if (second == 2) v[1 - first] = v[2];
    count = 2;
  }

  void Solve2() {
    const EdgeWeights edge(v[0].offset, v[1].offset);
    if (edge.second <= 0) return KeepCorner(0);
    if (edge.first <= 0) return KeepCorner(1);
    KeepEdge(0, 1, edge);
  }

  // Keeps all three vertices when the point lies between them.
  void Solve3() {
    const TSVector2 a = v[0].offset, b = v[1].offset, c = v[2].offset;
    const EdgeWeights ab(a, b), ac(a, c), bc(b, c);
    const FP winding = Cross(b - a, c - a);
    if (ab.second <= 0 && ac.second <= 0) return KeepCorner(0);
    if (ab.IsBetweenEnds() && winding * Cross(a, b) <= 0) return KeepEdge(0, 1, ab);
    if (ac.IsBetweenEnds() && winding * Cross(c, a) <= 0) return KeepEdge(0, 2, ac);
    if (ab.first <= 0 && bc.second <= 0) return KeepCorner(1);
    if (ac.first <= 0 && bc.first <= 0) return KeepCorner(2);
    if (bc.IsBetweenEnds() && winding * Cross(b, c) <= 0) return KeepEdge(1, 2, bc);
  }

  TSVector2 SearchDirection() const {
    if (count == 1) return -v[0].offset;
    const TSVector2 edge = v[1].offset - v[0].offset;
    return Cross(edge, -v[0].offset) > 0 ? TurnLeft(edge) : TurnRight(edge);
  }

  FP DistanceTo(TSVector2 point) const {
    if (count == 3) return 0;
    if (count == 1) return (point - v[0].world).magnitude();
    // The weights needn't add up to exactly 1, so the point is weighted too.
    const TSVector2 weightedPoint = v[0].weight * point + v[1].weight * point;
    return (weightedPoint - (v[0].weight * v[0].world + v[1].weight * v[1].world)).magnitude();
  }
};

}  // namespace

int GetSupport(std::span<const TSVector2> vertices, TSVector2 direction) {
  int best = 0;
  FP bestReach = Dot(vertices[0], direction);
  for (int i = 1; i < std::ssize(vertices); ++i) {
    const FP reach = Dot(vertices[i], direction);
    if (reach > bestReach) {
      best = i;
      bestReach = reach;
    }
  }
  return best;
}

DistanceOutput ComputeDistance(TSVector2 point, std::span<const TSVector2> vertices, const Transform& xf) {
  constexpr int kMaxPasses = 20;
  const auto place = [&](SimplexVertex& vertex, int index) {
    vertex.index = index;
    vertex.world = Mul(xf, vertices[index]);
    vertex.offset = vertex.world - point;
  };

  Simplex simplex;
  place(simplex.v[0], 0);
  simplex.v[0].weight = 1;
  for (int pass = 0; pass < kMaxPasses; ++pass) {
    const std::array<int, 3> tried = {simplex.v[0].index, simplex.v[1].index, simplex.v[2].index};
    const auto triedEnd = tried.begin() + simplex.count;
    if (simplex.count == 2) {
      simplex.Solve2();
    } else if (simplex.count == 3) {
      simplex.Solve3();
    }
    if (simplex.count == 3) break;

    const TSVector2 direction = simplex.SearchDirection();
    if (direction.LengthSquared() < Settings::EpsilonSqr) break;
    const int support = GetSupport(vertices, MulT(xf.q, direction));
    if (std::find(tried.begin(), triedEnd, support) != triedEnd) break;
    place(simplex.v[simplex.count++], support);
  }
  return {simplex.DistanceTo(point), simplex.count, {simplex.v[0].index, simplex.v[1].index}};
}

}  // namespace BattleCore::Physics2D
