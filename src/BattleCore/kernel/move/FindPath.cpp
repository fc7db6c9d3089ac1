/*
 * Finds routes over a grid whose free cells the constructor splits, once, into numbered connected
 * areas. FindingPath turns both positions into cells, compares areas to refuse hopeless requests,
 * then lets Search spread from the start and TraceRoute walk the parents back from the end. Search
 * data stays in the nodes and counts only while its `search` equals m_search, so nothing is reset
 * between searches. The border of obstacles lets neighbours be looked up without a range check.
 */
#include "BattleCore/kernel/move/FindPath.h"

#include <algorithm>
#include <cstdlib>

namespace BattleCore::PathFinding {
namespace {

constexpr int32_t kStraightCost = 10;
constexpr int32_t kDiagonalCost = 14;

// Steps are never diagonal; only this estimate reckons with that.
int32_t EstimateCost(Cell from, Cell to) {
  const int32_t columns = std::abs(from.x - to.x);
  const int32_t rows = std::abs(from.y - to.y);
  // For 3 columns and 1 row this gives 14 + 2 * 10 = 34, below the 40 that four steps cost; it
  // never exceeds the cost of the steps.
  return kDiagonalCost * std::min(columns, rows) + kStraightCost * std::abs(columns - rows);
}

}  // namespace

FindPath::FindPath(int32_t width, int32_t height, const std::function<bool(Cell)>& isObstacle)
    : m_width(std::max(width, 1)),
      m_height(std::max(height, 1)),
      m_stride(m_width + 2),
      m_nodes(static_cast<size_t>(m_stride) * (m_height + 2)) {
  // These bounds are the raw arguments: if either is below 1, nothing is asked and the whole grid
  // stays an obstacle.
  for (int32_t y = 1; y <= height; ++y) {
    for (int32_t x = 1; x <= width; ++x) m_nodes[IndexOf({x, y})].area = isObstacle({x, y}) ? kObstacle : kUnlabelled;
  }
  int32_t areaCount = 0;
  for (int32_t node = 0; node < std::ssize(m_nodes); ++node) {
    if (m_nodes[node].area == kUnlabelled) LabelArea(node, ++areaCount);
  }
}

void FindPath::LabelArea(int32_t seed, int32_t area) {
  std::vector<int32_t> pending = {seed};
  while (!pending.empty()) {
    const int32_t node = pending.back();
    pending.pop_back();
    if (m_nodes[node].area != kUnlabelled) continue;
    m_nodes[node].area = area;
    for (const int32_t neighbour : NeighboursOf(node)) pending.push_back(neighbour);
  }
}

Cell FindPath::GetItem(TSVector2 position) const {
  return {TSMath::Clamp(position.x, 1, m_width).AsInt(), TSMath::Clamp(position.y, 1, m_height).AsInt()};
}

std::span<const Cell> FindPath::FindingPath(TSVector2 startPos, TSVector2 endPos) {
  const int32_t start = IndexOf(GetItem(startPos));
  const int32_t end = IndexOf(GetItem(endPos));
  m_route.clear();
  if (start != end && IsReachable(start, end)) {
    Search(start, end);
    TraceRoute(start, end);
  }
  return m_route;
}

// Spares the search that would flood the whole area in vain.
bool FindPath::IsReachable(int32_t start, int32_t end) const {
  if (m_nodes[end].area == kObstacle) return false;
  // Asks the start's neighbours, not the start itself, which may be an obstacle and then has no
  // area number to compare.
  for (const int32_t neighbour : NeighboursOf(start)) {
    if (m_nodes[neighbour].area == m_nodes[end].area) return true;
  }
  return false;
}

void FindPath::Search(int32_t start, int32_t end) {
  m_open.nodes.clear();
  m_open.totals.clear();
  m_open.remainders.clear();
  m_nodes[start].search = ++m_search;
  m_nodes[start].cost = 0;
  const Cell endCell = CellOf(end);
  // TakeBest needs a list that isn't empty. IsReachable has seen to that: the end lies in an area
  // next to the start, so it is taken before the entries run out.
  for (int32_t current = start; current != end; current = m_open.TakeBest()) Expand(current, endCell);
}

void FindPath::Expand(int32_t current, Cell end) {
  m_nodes[current].isClosed = true;
  const int32_t cost = m_nodes[current].cost + kStraightCost;
  for (const int32_t index : NeighboursOf(current)) {
    Node& neighbour = m_nodes[index];
    if (neighbour.area == kObstacle) continue;
    if (neighbour.search != m_search) {
      const int32_t remaining = EstimateCost(CellOf(index), end);
      m_open.Add(index, cost + remaining, remaining);
    } else if (!neighbour.isClosed && cost < neighbour.cost) {
      // Has to come before the node is overwritten below, which loses the old cost. The entry
      // keeps its place in the list, and so its rank among ties.
      m_open.LowerTotal(index, neighbour.cost - cost);
    } else {
      continue;
    }
    neighbour = {.area = neighbour.area, .search = m_search, .isClosed = false, .cost = cost, .parent = current};
  }
}

// A cut looks only at the two corner cells, however far apart its ends have come to lie.
void FindPath::TraceRoute(int32_t start, int32_t end) {
  for (int32_t node = end; node != start; node = m_nodes[node].parent) {
    const Cell cell = CellOf(node);
    if (m_route.size() >= 3) {
      const Cell other = m_route[m_route.size() - 2];
      const bool isCorner = other.x != cell.x && other.y != cell.y;
      // Coming back from (5, 5) over (4, 5) and (3, 5) to (3, 4), this drops (3, 5) if it and (4,
      // 4) are free. As three cells must be there first, the end and the cell before it always
      // stay.
      if (isCorner && IsFree({other.x, cell.y}) && IsFree({cell.x, other.y})) m_route.pop_back();
    }
    m_route.push_back(cell);
  }
  std::reverse(m_route.begin(), m_route.end());
}

void FindPath::OpenList::Add(int32_t node, int32_t total, int32_t remaining) {
  nodes.push_back(node);
  totals.push_back(total);
  remainders.push_back(remaining);
}

void FindPath::OpenList::LowerTotal(int32_t node, int32_t saving) {
  totals[std::find(nodes.begin(), nodes.end(), node) - nodes.begin()] -= saving;
}

// An entry replaces the choice so far when it is nearer to the end and no dearer in total.
int32_t FindPath::OpenList::TakeBest() {
  constexpr size_t kBlock = 8;
  size_t best = 0;
  const auto beats = [&](size_t i) {
    // After an entry with total 50 and remainder 30, one with 40 and 40 is passed over although it
    // is cheaper, while one with 50 and 20 takes its place.
    return int32_t{totals[i] <= totals[best]} & int32_t{remainders[i] < remainders[best]};
  };
  for (size_t first = 0; first < nodes.size(); first += kBlock) {
    const size_t last = std::min(first + kBlock, nodes.size());
    if (last - first == kBlock) {
      // Without branches, so that the compiler tests the whole block at once.
      int32_t betterOnes = 0;
      for (size_t offset = 0; offset < kBlock; ++offset) betterOnes += beats(first + offset);
      // The choice can't change in a block where nothing beats it, so skipping gives the result of
      // a plain scan.
      if (betterOnes == 0) continue;
    }
    for (size_t i = first; i < last; ++i) {
      if (beats(i)) best = i;
    }
  }
  const int32_t node = nodes[best];
  // Erasing keeps the rest in order of arrival; moving the last entry into the gap would change
  // later ties.
  for (std::vector<int32_t>* column : {&nodes, &totals, &remainders}) column->erase(column->begin() + best);
  return node;
}

}  // namespace BattleCore::PathFinding
