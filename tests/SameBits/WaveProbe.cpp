// Prints, tick by tick, how a new hero beats one wave of sample bandits by the rules of a normal level.
#include "SameBits/PrintTick.h"
#include "Support/BattleCore/GameActors.h"

int main() {
  using namespace BattleCore;
  constexpr int kMaxTicks = 3'600;

  TestDriver driver;
  driver.levels["Config/Level/Level_1"].m_Monsters = {{.m_Id = 1, .m_Position = {2, 19}, .m_Wave = 1},
                                                      {.m_Id = 1, .m_Position = {9, 18}, .m_Wave = 1},
                                                      {.m_Id = 1, .m_Position = {5, 20}, .m_Wave = 1}};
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
