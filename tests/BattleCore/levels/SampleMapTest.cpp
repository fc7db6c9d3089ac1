/*
 * Walks a hero through the sample map and checks that its walls stop him at the expected cells,
 * that the gate opens the way on and that spikes hurt him. Begin must come before Walk, which uses
 * the battle's hero and the level's grid. Changes to the level data must come before Begin.
 */
#include <gtest/gtest.h>

#include "BattleCore/levels/LevelLogicInfo.h"
#include "BattleCore/levels/input/BattleRuntimeInput.h"
#include "Support/BattleCore/GameActors.h"

namespace BattleCore {
namespace {

class SampleMap : public testing::Test {
 protected:
  SampleMap() { m_driver.UseSampleMap(); }

  void Begin() {
    TestBattleOptions options{.gameRules = true, .input = &m_input};
    options.start.m_levelID = options.start.m_mapID = options.start.m_progress = 1;
    options.start.m_playerCreateParam = {NewHero()};
    m_battle.emplace(options);
  }

  ActorEntity* Hero() { return m_battle->Actors().GetPlayerEntityList().front(); }
  BattleLevelLogic& Logic() { return *m_battle->Context().logic; }

  // Puts the hero on the cell first, so walks in one battle do not build on each other. The input
  // takes hundredths of a degree: 0 leads along x, and 90 along z to higher rows.
  TSVector2 Walk(TSVector2 fromCell, uint16_t degrees, int32_t ticks = 300) {
    Hero()->SetPosition(Logic().GetLogicInfo()->ConvGridPosToMapPos(fromCell));
    m_input.SetInputMoveCmd(Hero(), /*touch=*/true, degrees * 100);
    m_battle->Tick(ticks);
    return Logic().GetLogicInfo()->ConvMapPosToGridPos(Hero()->Position());
  }

  TestDriver m_driver;
  // The battle is given a pointer to this input, so it is declared first and destroyed last.
  BattleRuntimeInput m_input;
  std::optional<TestBattle> m_battle;
};

TEST_F(SampleMap, ItsOutlinesStopAWalkerWhereItsGridIsBlockedAndTheGateOpens) {
  m_driver.levels.begin()->second.m_Monsters.clear();
  Begin();
  const struct {
    TSVector2 from;
    uint16_t degrees;
    TSVector2 end;
  } cases[] = {{{5, 10}, 0, {11, 10}},  {{5, 10}, 180, {1, 10}}, {{5, 10}, 270, {5, 1}}, {{5, 10}, 90, {5, 20}},
               {{5, 14}, 180, {3, 14}}, {{5, 13}, 0, {8, 13}},   {{6, 6}, 180, {4, 6}},  {{9, 14}, 45, {11, 18}}};
  // The last walk heads out at 45 degrees but gains two columns and four rows: stopped sideways,
  // he slides on along the wall. On failure the message gives the index of the case.
  for (const auto& walk : cases) EXPECT_EQ(Walk(walk.from, walk.degrees), walk.end) << &walk - cases;
  Logic().OpenGate();
  // Row 23 lies beyond row 20, where the walk up column 5 ended with the gate closed.
  EXPECT_EQ(Walk({6, 10}, 90), TSVector2(6, 23));
}

TEST_F(SampleMap, ItsSpikesWoundOnceAsTheHeroRunsOverThem) {
  Begin();
  m_battle->Tick(20);  // in his first moments nothing hurts him
  Walk({7, 7}, 0, /*ticks=*/25);
  // He loses 30 of his 1000 HP in a single wound.
  EXPECT_EQ(Hero()->Data->HP(), 970);
}

}  // namespace
}  // namespace BattleCore
