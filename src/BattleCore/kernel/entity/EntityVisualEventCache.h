// The visual events of one entity that wait for its next flush.
#pragma once

#include <vector>

#include "BattleCore/kernel/entity/IEntityVisual.h"

namespace BattleCore {

class Entity;

class EntityVisualEventCache {
 public:
  void Append(EntityVisualEvent eventId, EntityVisualEventParam param);
  void Merge(EntityVisualEvent eventId, EntityVisualEventParam param);

  // Delivers in queue order; drops the events when the owner has no visual.
  void Flush(const Entity& owner);
  void Clear();
  bool IsEmpty() const { return m_listEvent.empty(); }

 private:
  struct EntityVisualEventNode {
    EntityVisualEvent eventId;
    EntityVisualEventParam eventParam;
  };

  std::vector<EntityVisualEventNode> m_listEvent;
  size_t m_deliveredCount = 0;  // of the running flush
};

}  // namespace BattleCore
