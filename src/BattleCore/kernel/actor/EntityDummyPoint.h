// Where bullets and effects attach to an actor.
#pragma once

#include "BattleCore/combat/display/DummyPoint.h"
#include "BattleCore/kernel/actor/ActorEntityCmpt.h"

namespace BattleCore {

// The battle has no skeletons: every point is the middle of the actor's capsule.
class EntityDummyPoint final : public ActorEntityCmpt {
 public:
  static constexpr const char* kName = "EntityDummyPoint";

  TSVector GetDummyPosition(SkillCoreDummyPoint dmPoint) const;
  // The offset turns with the actor.
  TSVector GetDummyPosition(SkillCoreDummyPoint dmPoint, const TSVector& offset) const;

 private:
  TSVector Raised(const TSVector& point) const;
};

}  // namespace BattleCore
