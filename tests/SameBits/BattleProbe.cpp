// Prints, tick by tick, the draws taken and every actor's raw place, facing, state and HP in a fight of 50.
#include <cinttypes>
#include <cstdio>

#include "Support/BattleCore/Skirmish.h"

namespace BattleCore {
namespace {

constexpr int kTicks = 1'800;

void PrintTick(int tick, const BattleContext& context) {
  std::printf("tick %d: draws %" PRIu64 "\n", tick, context.random.DrawCount());
  for (const ActorEntity* actor : context.actorMgr->GetAllActors()) {
    std::printf("tick %d, actor %u: x %" PRId64 " z %" PRId64 " facing %" PRId64 " %" PRId64 " state %d HP %d\n", tick,
                actor->ActorID, actor->Position().x.RawValue(), actor->Position().z.RawValue(),
                actor->Forward().x.RawValue(), actor->Forward().z.RawValue(), static_cast<int>(actor->CurrState()),
                actor->Data->HP());
  }
}

}  // namespace
}  // namespace BattleCore

int main() {
  BattleCore::Skirmish stage({.chasers = 35, .throwers = 14});
  for (int tick = 0; tick < BattleCore::kTicks; ++tick) {
    stage.Tick();
    BattleCore::PrintTick(tick, stage.Context());
  }
  return stage.Context().IsFaulted() ? 1 : 0;
}
