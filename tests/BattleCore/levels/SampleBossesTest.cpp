// The content's bosses, each before a hero whom he has driven into a corner.
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "GameProto/BattleCore/MonsterCfg.h"
#include "GameProto/Table.h"
#include "Support/BattleCore/GameActors.h"

namespace BattleCore {
namespace {

TEST(SampleBosses, NoneHoldsAHeroInACorner) {
  TestDriver driver;
  driver.AddBox({-1, 0}, {1, 40});
  driver.AddBox({0, -1}, {40, 1});
  PlayerCreateParam role = NewHero();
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

}  // namespace
}  // namespace BattleCore
