// Routes over a level's grid of cells, by A*. The server must find the same route, down to its tie-breaks.
#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <span>
#include <vector>

#include "QorFixLib/TSVector2.h"

namespace BattleCore::PathFinding {

// Columns and rows count from 1.
struct Cell {
  int32_t x = 0;
  int32_t y = 0;

  bool operator==(const Cell&) const = default;
};

class FindPath {
 public:
  // Asks `isObstacle` once for each cell. The grid has at least one.
  FindPath(int32_t width, int32_t height, const std::function<bool(Cell)>& isObstacle);

  // The cell at a position in grid units; outside of the grid, the nearest one of its border.
  Cell GetItem(TSVector2 position) const;

  // From the cell after the start up to the end, with free corners cut; valid until the next search.
  // Empty when the two are the same or no way leads there. The start may be an obstacle.
  std::span<const Cell> FindingPath(TSVector2 startPos, TSVector2 endPos);

 private:
  static constexpr int32_t kObstacle = -1;
  static constexpr int32_t kUnlabelled = 0;

  struct Node {
    int32_t area = kObstacle;  // free cells that are connected share a number
    uint32_t search = 0;       // the fields below belong to this search
    bool isClosed = false;
    int32_t cost = 0;
    int32_t parent = 0;
  };

  // In order of arrival, which decides the choice: it is no total order, so a heap would find other routes.
  struct OpenList {
    void Add(int32_t node, int32_t total, int32_t remaining);
    void LowerTotal(int32_t node, int32_t saving);
    int32_t TakeBest();

    std::vector<int32_t> nodes;
    std::vector<int32_t> totals;
    std::vector<int32_t> remainders;
  };

  int32_t IndexOf(Cell cell) const { return cell.y * m_stride + cell.x; }
  Cell CellOf(int32_t node) const { return {node % m_stride, node / m_stride}; }
  bool IsFree(Cell cell) const { return m_nodes[IndexOf(cell)].area != kObstacle; }
  std::array<int32_t, 4> NeighboursOf(int32_t node) const {
    return {node - 1, node - m_stride, node + m_stride, node + 1};
  }

  void LabelArea(int32_t seed, int32_t area);
  bool IsReachable(int32_t start, int32_t end) const;
  void Search(int32_t start, int32_t end);
  void Expand(int32_t current, Cell end);
  void TraceRoute(int32_t start, int32_t end);

  int32_t m_width;
  int32_t m_height;
  int32_t m_stride;
  std::vector<Node> m_nodes;  // with a border of obstacles all around
  uint32_t m_search = 0;
  OpenList m_open;
  std::vector<Cell> m_route;
};

}  // namespace BattleCore::PathFinding
