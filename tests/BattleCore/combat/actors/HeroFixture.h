// A battle with one hero, whose role and tables a test may change before he enters.
#pragma once

#include <gtest/gtest.h>

#include "Support/BattleCore/BattleSpies.h"
#include "Support/BattleCore/GameActors.h"

namespace BattleCore {

class HeroFixture : public testing::Test {
 protected:
  void Enter(const TestBattleOptions& options = {.prepare = RecordVisuals}) {
    battle.emplace(options);
    hero = SpawnHero(*battle, role);
  }

  TestDriver driver;
  TestTables& tables = driver.tables;
  BattleLog log;
  PlayerCreateParam role = NewHero();
  std::optional<TestBattle> battle;
  PlayerEntity* hero = nullptr;
};

}  // namespace BattleCore
