// The actors that a bouncing bullet or a light chain has visited, and its choice of the next one.
#pragma once

#include <vector>

#include "BattleCore/kernel/actor/ActorEntitySide.h"
#include "QorFixLib/TSVector.h"

namespace BattleCore {

class ActorEntity;
class BattleContext;

class BounceTargets {
 public:
  void Clear() { m_visited.clear(); }
  void Visit(ActorEntity* actor);

  // The nearest living actor not yet visited; failing that, the nearest visited one. Of equally near ones the first
  // listed wins. A distance of 0 or less means no limit.
  ActorEntity* FindNext(BattleContext& context, const ActorEntitySideFilter& side, const TSVector& center,
                        FP maxDistance, const ActorEntity* ignored) const;

 private:
  std::vector<ActorEntity*> m_visited;
};

}  // namespace BattleCore
