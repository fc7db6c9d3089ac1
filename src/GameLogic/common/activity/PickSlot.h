// A place in a pack, and the prizes of which the player chooses one for it. See PrizePicker and PackSlotCell.
#pragma once

#include <algorithm>
#include <vector>

#include "GameProto/net/CSBootyAwardList.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

struct PickPrize {
  uint32_t id = 0;
  net::CSBootyAwardList awards;  // the first is shown; a prize without any can't be chosen
};

struct PickSlot {
  const PickPrize* Chosen() const {
    auto* prize = FindIn(pool, &PickPrize::id, chosenId);
    return chosenId != 0 ? prize : nullptr;
  }
  // What is shown of it.
  const net::CSBootyAwardItem* ShownAward() const {
    const PickPrize* prize = Chosen();
    return prize != nullptr && !prize->awards.AwardItem.empty() ? prize->awards.AwardItem.data() : nullptr;
  }

  uint32_t id = 0;
  std::vector<PickPrize> pool;
  uint32_t chosenId = 0;  // 0: nothing yet
  bool isFixed = false;   // the player has no choice
};

// The prizes of a message. Of those with one id the first counts.
template <class Entries>
std::vector<PickPrize> PoolOf(const Entries& entries) {
  std::vector<PickPrize> pool;
  for (const auto& entry : entries) {
    if (FindIn(pool, &PickPrize::id, entry.BootyID) == nullptr) {
      pool.push_back({entry.BootyID, entry.BootyList});
    }
  }
  return pool;
}

// The slots that the player fills himself.
inline std::vector<PickSlot> OpenSlots(std::vector<PickSlot> slots) {
  std::erase_if(slots, [](const PickSlot& slot) { return slot.isFixed; });
  return slots;
}

}  // namespace TzGame
