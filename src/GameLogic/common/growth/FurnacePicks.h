// Which things of a bag the player has picked for the furnace, by their ids in the order of picking.
#pragma once

#include <vector>

#include "GameLogic/ui/UIWindowWidget.h"

namespace TzGame {

class FurnacePicks {
 public:
  explicit FurnacePicks(size_t most) : m_most(most) {}

  const std::vector<uint32_t>& Gids() const { return m_gids; }
  bool Has(uint32_t gid) const;
  // What a tap does: one too many is refused with a tip.
  void Toggle(uint32_t gid);
  // What a filter does: one too many is left out silently.
  void Set(uint32_t gid, bool isPicked);
  void Clear() { m_gids.clear(); }
  // False, after a tip, when nothing is picked.
  bool CheckAny() const;

 private:
  size_t m_most;
  std::vector<uint32_t> m_gids;
};

struct PickActions {
  Delegate<void()> tap;
  Delegate<void()> hold;
  // Whenever the finger lifts.
  Delegate<void()> release = {};
};

// A tap picks, and a long press shows the tips. It replaces what the cell did before.
void BindPick(UIWindowWidget& cell, const PickActions& actions);

}  // namespace TzGame
