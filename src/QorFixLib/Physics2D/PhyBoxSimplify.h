// Turns a block of adjoining boxes into its outer walls, so that nothing catches on the seams between them.
#pragma once

#include <string>
#include <vector>

#include "QorFixLib/Physics2D/MergeShape.h"

namespace BattleCore::Physics2D {

class PhyBoxSimplify {
 public:
  // A box that cannot merge stays whole, but its neighbours still lose the walls that they share with it.
  void AddBox(std::string name, TSVector2 center, TSVector2 forward, TSVector2 size, int32_t layer, bool canMerge);

  // First the boxes that stay whole, then the outer walls of the others as single edges, joined where they run on.
  std::vector<MergeShape> Simplify() const;

 private:
  std::vector<MergeShape> WithoutSharedWalls(const MergeShape& box) const;
  std::optional<int> FindSharedEdge(const MergeShape& piece) const;

  std::vector<MergeShape> m_boxes;
};

}  // namespace BattleCore::Physics2D
