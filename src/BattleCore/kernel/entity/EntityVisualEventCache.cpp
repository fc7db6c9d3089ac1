/*
 * A queue with a cursor: entries before m_deliveredCount have been handed over by the running
 * flush, the others are pending. New events may be added while a flush is under way, and the list
 * is emptied at its end.
 */
#include "BattleCore/kernel/entity/EntityVisualEventCache.h"

#include "BattleCore/kernel/entity/Entity.h"

namespace BattleCore {

void EntityVisualEventCache::Append(EntityVisualEvent eventId, EntityVisualEventParam param) {
  m_listEvent.push_back({eventId, std::move(param)});
}

void EntityVisualEventCache::Merge(EntityVisualEvent eventId, EntityVisualEventParam param) {
  // Starts at the cursor, because a delivered entry would take the new parameter but not be sent
  // again: with 3 entries and 2 delivered, only index 2 is searched.
  for (size_t i = m_deliveredCount; i < m_listEvent.size(); ++i) {
    if (m_listEvent[i].eventId == eventId) {
      m_listEvent[i].eventParam = std::move(param);
      return;
    }
  }
  Append(eventId, std::move(param));
}

void EntityVisualEventCache::Flush(const Entity& owner) {
  // Both conditions are read anew for each event, so events added during a call still go out in
  // this flush. A flush started inside a call drains and clears the queue; the outer loop then
  // finds 0 < 0 and ends.
  while (owner.visual && m_deliveredCount < m_listEvent.size()) {
    // Taken out first: the queue may grow during the call.
    const EntityVisualEventNode node = std::move(m_listEvent[m_deliveredCount++]);
    owner.visual->OnEntityEvent(node.eventId, node.eventParam);
  }
  Clear();
}

void EntityVisualEventCache::Clear() {
  m_listEvent.clear();
  m_deliveredCount = 0;
}

}  // namespace BattleCore
