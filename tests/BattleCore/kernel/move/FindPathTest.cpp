#include "BattleCore/kernel/move/FindPath.h"

#include <map>

#include "QorFixLib/TSRandom.h"

namespace BattleCore::PathFinding {
namespace {

using Map = std::vector<std::string>;

FindPath GridOf(const Map& map) {
  return {static_cast<int32_t>(map[0].size()), static_cast<int32_t>(map.size()),
          [&](Cell cell) { return map[cell.y - 1][cell.x - 1] == '#'; }};
}

std::string TextOf(std::span<const Cell> route) {
  std::string text;
  for (const Cell cell : route) text += std::to_string(cell.x) + "," + std::to_string(cell.y) + " ";
  return text;
}

TEST(FindPath, FindsTheServersRoutes) {
  const struct {
    const char* what;
    Map map;
    TSVector2 start;
    TSVector2 end;
    const char* route;
  } cases[] = {
      {"the same cell", {".."}, {1, 1}, {1 + FP::Half, 1}, ""},
      {"positions beyond the border", {"..."}, {-4, 0}, {9, 9}, "2,1 3,1 "},
      {"the end is an obstacle", {"..#"}, {1, 1}, {3, 1}, ""},
      {"the end is walled in, diagonals don't count", {".#", "#."}, {1, 1}, {2, 2}, ""},
      {"the start is an obstacle between two areas", {".#.."}, {2, 1}, {4, 1}, "3,1 4,1 "},
      {"no corner is cut past an obstacle", {"...", ".#.", "..."}, {2, 1}, {2, 3}, "1,1 1,2 1,3 2,3 "},
      {"free corners are cut, but not among the last cells",
       {"....", "....", "....", "...."},
       {1, 1},
       {4, 4},
       "1,2 3,4 4,4 "},
  };
  for (const auto& c : cases) EXPECT_EQ(TextOf(GridOf(c.map).FindingPath(c.start, c.end)), c.route) << c.what;
}

// The search without any of its short cuts: it floods, and looks at every open entry. Gives the uncut route.
std::vector<Cell> PlainSearch(const Map& map, Cell start, Cell end) {
  using Key = std::pair<int32_t, int32_t>;
  struct Entry {
    int32_t cost = 0;
    int32_t estimate = 0;
    Key parent;
    bool isClosed = false;
  };
  std::map<Key, Entry> seen = {{{start.x, start.y}, {}}};
  for (std::vector<Key> open = {{start.x, start.y}}; !open.empty();) {
    auto best = open.begin();
    for (auto it = open.begin(); it != open.end(); ++it) {
      const Entry &a = seen[*it], &b = seen[*best];
      if (a.cost + a.estimate <= b.cost + b.estimate && a.estimate < b.estimate) best = it;
    }
    const auto [x, y] = *best;
    open.erase(best);
    seen[{x, y}].isClosed = true;
    if (Cell{x, y} == end) {
      std::vector<Cell> route;
      for (Key at = {x, y}; at != Key{start.x, start.y}; at = seen[at].parent) route.push_back({at.first, at.second});
      return {route.rbegin(), route.rend()};
    }
    for (const Key& next : {Key{x - 1, y}, Key{x, y - 1}, Key{x, y + 1}, Key{x + 1, y}}) {
      if (map[next.second - 1][next.first - 1] == '#') continue;
      const int32_t cost = seen[{x, y}].cost + 10;
      const auto [entry, isNew] = seen.try_emplace(next);
      if (isNew) open.push_back(next);
      if (entry->second.isClosed || (!isNew && cost >= entry->second.cost)) continue;
      const int32_t dx = std::abs(next.first - end.x), dy = std::abs(next.second - end.y);
      entry->second = {cost, 14 * std::min(dx, dy) + 10 * std::abs(dx - dy), {x, y}};
    }
  }
  return {};
}

TEST(FindPath, ItsShortCutsChangeNoRoute) {
  constexpr int32_t kSize = 30;
  TSRandom random(3);
  Map map(kSize, std::string(kSize, '#'));
  for (int32_t y = 1; y < kSize - 1; ++y) {
    for (int32_t x = 1; x < kSize - 1; ++x) map[y][x] = random.Next(0, 3) == 0 ? '#' : '.';
  }
  const auto anyCell = [&] { return Cell{random.Next(2, kSize), random.Next(2, kSize)}; };

  FindPath grid = GridOf(map);
  int routeCount = 0;
  for (int i = 0; i < 200; ++i) {
    const Cell start = anyCell();
    const Cell end = anyCell();
    const std::vector<Cell> plain = PlainSearch(map, start, end);
    const std::span<const Cell> route = grid.FindingPath({start.x, start.y}, {end.x, end.y});
    ASSERT_EQ(route.empty(), plain.empty()) << i;
    routeCount += !route.empty();
    auto next = plain.begin();
    for (const Cell cell : route) next = std::find(next, plain.end(), cell);
    EXPECT_TRUE(route.empty() || next == plain.end() - 1) << TextOf(route) << "\n" << TextOf(plain);
  }
  EXPECT_GT(routeCount, 50);
}

}  // namespace
}  // namespace BattleCore::PathFinding
