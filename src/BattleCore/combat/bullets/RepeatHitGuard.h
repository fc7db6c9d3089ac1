// Keeps a bullet from hitting the actor that it hit last again too soon.
#pragma once

#include "BattleCore/kernel/actor/ActorEntity.h"

namespace BattleCore {

struct RepeatHitGuard {
  ActorEntity* lastActor = nullptr;
  FP lastTime;

  // Records the hit when it is allowed.
  bool TryHit(ActorEntity* actor, FP nowTime, FP minInterval) {
    if (same(actor, lastActor) && lastTime + minInterval > nowTime) return false;
    *this = {actor, nowTime};
    return true;
  }
};

}  // namespace BattleCore
