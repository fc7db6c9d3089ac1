/*
 * Maintains a binary tree in which each inner node has two children and a box around both, while
 * leaves hold the proxies. Insertion pairs a new leaf with a sibling under a fresh parent, and
 * removal lets the sibling replace that parent. Both then climb to the root, balancing and
 * refitting each node on the way. Nodes are named by index, as the storage may move when it grows.
 * Every change empties the stored walk, which is rebuilt when next needed.
 */
#include "QorFixLib/Physics2D/DynamicTree.h"

#include <algorithm>
#include <cstdlib>

namespace BattleCore::Physics2D {

int DynamicTree::AddProxy(const AABB& box, Proxy proxy) {
  const int leaf = AllocateNode();
  m_nodes[leaf].proxy = proxy;
  InsertLeaf(leaf, box);
  return leaf;
}

void DynamicTree::RemoveProxy(int proxyId) {
  RemoveLeaf(proxyId);
  m_freeNodes.push_back(proxyId);
}

bool DynamicTree::MoveProxy(int proxyId, const AABB& box) {
  if (m_nodes[proxyId].box.Contains(box)) return false;
  // The leaf keeps its node, so its id stays valid. The parent freed here is the first one that
  // InsertLeaf takes again.
  RemoveLeaf(proxyId);
  InsertLeaf(proxyId, box);
  return true;
}

int DynamicTree::AllocateNode() {
  if (m_freeNodes.empty()) {
    m_nodes.emplace_back();
    return static_cast<int>(m_nodes.size()) - 1;
  }
  const int node = m_freeNodes.back();
  m_freeNodes.pop_back();
  m_nodes[node] = {};
  return node;
}

void DynamicTree::InsertLeaf(int leaf, const AABB& box) {
  m_walk.clear();
  m_nodes[leaf].box = box.Widened(Settings::AABBExtension);
  if (m_root == kNone) {
    m_root = leaf;
    m_nodes[leaf].parent = kNone;
    return;
  }
  const int sibling = FindSibling(m_nodes[leaf].box);
  const int parent = AllocateNode();
  // This must come before the sibling is linked below the new parent, as SetChild overwrites the
  // link to its old one.
  TakePlaceOf(sibling, parent);
  SetChild(parent, 0, sibling);
  SetChild(parent, 1, leaf);
  // The new parent needs its true height first, or Balance would take it for a low node and leave
  // it leaning.
  Refit(parent);
  RepairUpwardsFrom(parent);
}

void DynamicTree::RemoveLeaf(int leaf) {
  m_walk.clear();
  if (leaf == m_root) {
    m_root = kNone;
    return;
  }
  const int parent = m_nodes[leaf].parent;
  const int sibling = m_nodes[parent].children[m_nodes[parent].children[0] == leaf ? 1 : 0];
  TakePlaceOf(parent, sibling);
  m_freeNodes.push_back(parent);
  RepairUpwardsFrom(m_nodes[sibling].parent);
}

int DynamicTree::FindSibling(const AABB& box) const {
  int index = m_root;
  while (!m_nodes[index].IsLeaf()) {
    const Node& node = m_nodes[index];
    const FP combined = AABB::Combine(node.box, box).Perimeter();
    // The growth of this node's box is charged to any place below it. If its perimeter grows from
    // 8 to 10, this is 4, and stopping here costs 20.
    const FP inherited = 2 * (combined - node.box.Perimeter());
    const auto costBelow = [&](const Node& child) {
      const FP cost = AABB::Combine(box, child.box).Perimeter() + inherited;
      // A leaf would need a new parent, so its whole combined box counts; for an inner node only
      // the growth does.
      return child.IsLeaf() ? cost : cost - child.box.Perimeter();
    };
    const FP firstCost = costBelow(m_nodes[node.children[0]]);
    const FP secondCost = costBelow(m_nodes[node.children[1]]);
    // Not "cheaper than both children", as one would expect: this is the server's test.
    if (2 * combined < firstCost && firstCost < secondCost) break;
    // Equal costs lead to the second child.
    index = node.children[firstCost < secondCost ? 0 : 1];
  }
  return index;
}

void DynamicTree::TakePlaceOf(int oldNode, int newNode) {
  const int parent = m_nodes[oldNode].parent;
  if (parent == kNone) {
    m_root = newNode;
    m_nodes[newNode].parent = kNone;
  } else {
    SetChild(parent, m_nodes[parent].children[0] == oldNode ? 0 : 1, newNode);
  }
}

void DynamicTree::SetChild(int parent, int side, int child) {
  m_nodes[parent].children[side] = child;
  m_nodes[child].parent = parent;
}

void DynamicTree::Refit(int node) {
  const Node& first = m_nodes[m_nodes[node].children[0]];
  const Node& second = m_nodes[m_nodes[node].children[1]];
  m_nodes[node].box = AABB::Combine(first.box, second.box);
  m_nodes[node].height = 1 + std::max(first.height, second.height);
}

void DynamicTree::RepairUpwardsFrom(int node) {
  while (node != kNone) {
    node = Balance(node);
    Refit(node);
    node = m_nodes[node].parent;
  }
}

// Lets a child that is much higher than the other rise into the node's place; gives the node that is there afterwards.
int DynamicTree::Balance(int node) {
  if (m_nodes[node].height < 2) return node;
  const int lean = m_nodes[m_nodes[node].children[1]].height - m_nodes[m_nodes[node].children[0]].height;
  if (std::abs(lean) <= 1) return node;

  const int highSide = lean > 0 ? 1 : 0;
  const int riser = m_nodes[node].children[highSide];
  int kept = m_nodes[riser].children[1];
  int handedDown = m_nodes[riser].children[0];
  // The higher grandchild stays with the riser, and the second one if they are equal. Handing it
  // down instead would leave the tree as high as before.
  if (m_nodes[kept].height < m_nodes[handedDown].height) std::swap(kept, handedDown);

  TakePlaceOf(node, riser);
  SetChild(riser, 0, node);
  SetChild(riser, 1, kept);
  SetChild(node, highSide, handedDown);
  // The node now lies below the riser, so its box and height must be ready before the riser's.
  Refit(node);
  Refit(riser);
  return riser;
}

void DynamicTree::AppendToWalk(int node) {
  const size_t place = m_walk.size();
  m_walk.push_back({m_nodes[node].box, 1, node});
  if (m_nodes[node].IsLeaf()) return;
  AppendToWalk(m_nodes[node].children[1]);
  AppendToWalk(m_nodes[node].children[0]);
  // For a root with a leaf A and an inner node B over leaves C and D, the walk is root, B, D, C, A
  // with sizes 5, 3, 1, 1, 1. Skipping B moves on by 3, to A.
  m_walk[place].subtreeSize = static_cast<int>(m_walk.size() - place);
}

}  // namespace BattleCore::Physics2D
