// The broad phase: a balanced tree of boxes that finds the colliders near a cast.
// Equally early hits are decided by the order of visits, so the tree must keep exactly the server's shape.
#pragma once

#include <vector>

#include "QorFixLib/Physics2D/Geometry.h"

namespace BattleCore::Physics2D {

class Body;

// What a leaf stands for: one child of a body's shape.
struct Proxy {
  Body* body = nullptr;
  int child = 0;
};

class DynamicTree {
 public:
  // Gives the proxy's id.
  int AddProxy(const AABB& box, Proxy proxy);
  void RemoveProxy(int proxyId);
  // False when the box still lies within the leaf's margin, which leaves the tree as it is.
  bool MoveProxy(int proxyId, const AABB& box);

  // Walks down into every node for which `enters(box)` holds, second child first, and hands each such leaf's
  // proxy to `visit`, until that answers false. Neither may change the tree.
  template <class Enters, class Visit>
  void Walk(Enters enters, Visit visit) {
    if (m_walk.empty() && m_root != kNone) AppendToWalk(m_root);
    const WalkStep* const end = m_walk.data() + m_walk.size();
    for (const WalkStep* step = m_walk.data(); step != end;) {
      if (!enters(step->box)) {
        step += step->subtreeSize;
        continue;
      }
      const bool isLeaf = step->subtreeSize == 1;
      if (isLeaf && !visit(m_nodes[step->node].proxy)) return;
      ++step;
    }
  }

 private:
  static constexpr int kNone = -1;

  struct Node {
    AABB box;
    int parent = kNone;
    int children[2] = {kNone, kNone};
    int height = 0;
    Proxy proxy;

    bool IsLeaf() const { return children[0] == kNone; }
  };

  struct WalkStep {
    AABB box;
    int subtreeSize;
    int node;
  };

  int AllocateNode();
  void InsertLeaf(int leaf, const AABB& box);
  void RemoveLeaf(int leaf);
  int FindSibling(const AABB& box) const;
  void TakePlaceOf(int oldNode, int newNode);
  void SetChild(int parent, int side, int child);
  void Refit(int node);
  void RepairUpwardsFrom(int node);
  int Balance(int node);
  void AppendToWalk(int node);

  std::vector<Node> m_nodes;
  std::vector<int> m_freeNodes;
  int m_root = kNone;
  // The nodes in the order of visits, so that a walk needs no stack. Emptied by every change.
  std::vector<WalkStep> m_walk;
};

}  // namespace BattleCore::Physics2D
