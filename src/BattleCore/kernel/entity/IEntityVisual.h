// What the host shows for one entity. A battle runs the same with visuals and without.
#pragma once

#include "BattleCore/kernel/entity/EntityVisualEvent.h"
#include "BattleCore/kernel/entity/EntityVisualEventParam.h"

namespace BattleCore {

class IEntityVisual {
 public:
  virtual ~IEntityVisual() = default;

  // Runs inside the tick. It may read the battle and must not change it; `param` is valid during the call only.
  virtual void OnEntityEvent(EntityVisualEvent eventId, const EntityVisualEventParam& param) = 0;
};

}  // namespace BattleCore
