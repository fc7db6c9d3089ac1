// Prints a minute of a scripted battle of fifty actors, so that a difference names its tick, actor and field.
#include <iostream>

#include "Support/BattleCore/ScriptedCrowd.h"

using namespace BattleCore;

int main() {
  constexpr int32_t kTicks = 1800;
  TestDriver driver;
  ScriptedCrowd::Prepare(driver);
  ScriptedCrowd crowd(ScriptedCrowd::Script::WalkAndFight, /*seed=*/7);

  for (int32_t tick = 1; tick <= kTicks; ++tick) {
    crowd.Battle().Tick();
    for (const ActorEntity* actor : crowd.Battle().Actors().GetAllActors()) {
      std::cout << "tick " << tick << " actor " << actor->ActorID << " x " << actor->Position().x.RawValue() << " z "
                << actor->Position().z.RawValue() << " hp " << actor->Data->HP() << '\n';
    }
    std::cout << "tick " << tick << " draws " << crowd.Battle().Context().random.DrawCount() << " hash " << crowd.Hash()
              << '\n';
  }
  return crowd.Battle().Context().IsFaulted() ? 1 : 0;
}
