// The content's bosses, each alone with a hero who never rests.
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "GameProto/BattleCore/MonsterCfg.h"
#include "GameProto/Table.h"
#include "Support/BattleCore/GameActors.h"

namespace BattleCore {
namespace {

// The two boxes form a corner around the origin, where the hero starts, and the boss stands on the
// diagonal that leads out. The hero has to get past him within 45 ticks.
TEST(SampleBosses, NoneHoldsAHeroInACorner) {
  TestDriver driver;
  driver.AddBox({-1, 0}, {1, 40});
  driver.AddBox({0, -1}, {40, 1});
  PlayerCreateParam role = NewHero();
  // Enough HP that the boss's blows cannot end the walk.
  role.HP = role.m_baseAttrData.MaxHP = 100'000'000;
  TestBattleOptions options;
  options.start.m_levelID = 1;
  for (const MonsterCfg& row : Table<MonsterCfg>()) {
    if (!row.IsBoss) continue;
    TestBattle battle(options);
    PlayerEntity* hero = SpawnHero(battle, role);
    SpawnMonster(battle, row.MonsterID, {FP::Half, 0, FP::Half});
    ActorEntityEventHelper::SendCtrlMove(hero, true, TSVector2(1, 1).normalized());
    battle.Tick(45);
    EXPECT_GT(hero->Position().magnitude(), 1) << row.MonsterID;
  }
}

// A yard with walls at 6 units on its four sides, in which the hero keeps walking into the boss
// for two minutes.
TEST(SampleBosses, NoneStopsFightingWhenAHeroShovesHim) {
  TestDriver driver;
  for (const int side : {-1, 1}) {
    driver.AddBox({side * 6, 0}, {1, 40});
    driver.AddBox({0, side * 6}, {40, 1});
  }
  PlayerCreateParam role = NewHero();
  role.HP = role.m_baseAttrData.MaxHP = 1'000'000'000;
  // The hero's own hits must not kill the boss before the time is up.
  role.m_baseAttrData.Damage = 0;
  TestBattleOptions options;
  options.start.m_levelID = 1;
  for (const MonsterCfg& row : Table<MonsterCfg>()) {
    if (!row.IsBoss) continue;
    TestBattle battle(options);
    PlayerEntity* hero = SpawnHero(battle, role, {3, 0, 3});
    MonsterEntity* boss = SpawnMonster(battle, row.MonsterID);
    FP lastBlow;
    // Gives up after ten seconds without a skill. If the last one ran at 40, the loop ends at 50
    // and the check below fails.
    for (int tick = 0; battle.Context().time < 120 && battle.Context().time < lastBlow + 10; ++tick) {
      const TSVector way = boss->Position() - hero->Position();
      // The boss moves, so the direction is renewed every sixth tick.
      if (tick % 6 == 0) ActorEntityEventHelper::SendCtrlMove(hero, true, TSVector2(way.x, way.z).normalized());
      battle.Tick();
      hero->Data->SetHP(role.HP);
      if (boss->CurrState() == ActorStateID::Skill) lastBlow = battle.Context().time;
    }
    EXPECT_GT(lastBlow, 110) << row.MonsterID;
  }
}

}  // namespace
}  // namespace BattleCore
