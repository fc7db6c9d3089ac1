// The base of the components that only a PlayerEntity adds.
#pragma once

#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/kernel/actor/ActorEntityCmpt.h"

namespace BattleCore {

class PlayerCmpt : public ActorEntityCmpt {
 protected:
  PlayerEntity& Player() const { return static_cast<PlayerEntity&>(*OwnActor()); }
  ActorData& Data() const { return *OwnActor()->Data; }
};

}  // namespace BattleCore
