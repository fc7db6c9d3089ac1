// What the probes of battles print after a tick: the draws taken, and every actor's raw place, facing, state and HP.
#pragma once

#include <cinttypes>
#include <cstdio>

#include "Support/BattleCore/TestBattle.h"

namespace BattleCore {

inline void PrintTick(int tick, const BattleContext& context) {
  std::printf("tick %d: time %" PRId64 " draws %" PRIu64 "\n", tick, context.time.RawValue(),
              context.random.DrawCount());
  for (const ActorEntity* actor : context.actorMgr->GetAllActors()) {
    std::printf("tick %d, actor %u: x %" PRId64 " z %" PRId64 " facing %" PRId64 " %" PRId64 " state %d HP %d\n", tick,
                actor->ActorID, actor->Position().x.RawValue(), actor->Position().z.RawValue(),
                actor->Forward().x.RawValue(), actor->Forward().z.RawValue(), static_cast<int>(actor->CurrState()),
                actor->Data->HP());
  }
}

}  // namespace BattleCore
