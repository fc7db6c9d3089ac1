// Prints, tick by tick, how a new hero wins the sample stage, from his appearance to the last drop.
#include "SameBits/PrintTick.h"
#include "Support/BattleCore/GameActors.h"

int main() {
  using namespace BattleCore;
  constexpr int kMaxTicks = 3'600;

  TestDriver driver;
  driver.UseSampleMap();
  const StartLevelParam start{
      .LevelType = LevelLogicType::NormalLevelType, .m_levelID = 1, .m_mapID = 1, .m_playerCreateParam = {NewHero()}};
  TestBattle battle({.start = start, .gameRules = true});

  const BattleContext& context = battle.Context();
  for (int tick = 0; tick < kMaxTicks && !context.IsBattleFinish; ++tick) {
    battle.Tick();
    PrintTick(tick, context);
  }
  return context.IsBattleFinish && !context.IsFaulted() ? 0 : 1;
}
