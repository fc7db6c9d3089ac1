/*
 * Numbers types in the order of their first use, process-wide; a store pads slots it has not
 * filled with null.
 */
#include "BattleCore/kernel/battle/BattleStore.h"

namespace BattleCore {

size_t BattleStore::NextSlot() {
  static size_t slotCount = 0;
  return slotCount++;
}

void* BattleStore::AddShared(size_t slot, AnyObject object) {
  while (m_shared.size() <= slot) m_shared.emplace_back(nullptr, nullptr);
  m_shared[slot] = std::move(object);
  return m_shared[slot].get();
}

}  // namespace BattleCore
