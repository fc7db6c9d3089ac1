// Finds who stands on a trap or a collect item.
#pragma once

#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/entity/Entity.h"
#include "BattleCore/kernel/move/ActorPhysics.h"

namespace BattleCore {

// Every item counts as a square of 1, whatever its row says, and monsters never touch one.
inline void FindActorsOnItem(const Entity& item, ActorList& actors) {
  item.Context().actorMgr->Physics().BoxOverlapActor(item.transform.Position(), 1, 1, item.transform.Forward(), actors,
                                                     ActorEntitySideFilter::EnemiesOf(ActorEntitySide::SideDef));
}

}  // namespace BattleCore
