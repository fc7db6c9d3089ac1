// Prints a minute of a fight of 50, a boss among them, tick by tick.
#include "SameBits/PrintTick.h"
#include "Support/BattleCore/Skirmish.h"

int main() {
  constexpr int kTicks = 1'800;
  BattleCore::Skirmish stage({.chasers = 34, .throwers = 14, .bosses = 1});
  for (int tick = 0; tick < kTicks; ++tick) {
    stage.Tick();
    BattleCore::PrintTick(tick, stage.Context());
  }
  return stage.Context().IsFaulted() ? 1 : 0;
}
