/*
 * Checks the stage's map grid and its gates against the real map tables, and the draw order of
 * scene items by pure arithmetic. The map tests start a headless game first, then build a grid for
 * a map ID and the objects on top of it.
 */
#include <gtest/gtest.h>

#include "Engine/Physics/Collider.h"
#include "Engine/Scene/SceneObject.h"
#include "GameLogic/level/stage/LevelHelper.h"
#include "GameLogic/level/stage/LevelMapCreater.h"
#include "GameProto/ResDef/MapConfig.h"
#include "GameProto/Table.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

using LevelMap = HeadlessGame;

// The first map has water in the second and third cell of its sixth row, and nowhere else.
TEST_F(LevelMap, WaterJoinsItsNeighboursOnly) {
  StartGame();
  LevelMapCreater map;
  ASSERT_TRUE(map.BuildMapGridInfo(1));
  EXPECT_TRUE(map.IsWater(2, 6) && map.IsWater(3, 6));
  // Cells count from 1, so column 0 lies outside the grid and must answer false.
  EXPECT_FALSE(map.IsWater(1, 6) || map.IsWater(2, 7) || map.IsWater(0, 6) || map.IsWater(12, 6));
  EXPECT_NE(map.GetWaterRes(2, 6), map.GetWaterRes(3, 6));
}

TEST_F(LevelMap, EveryLookOfEveryMapHasAGateThatOpens) {
  StartGame();
  LevelMapCreater map;
  for (const ResDef::MapConfig& row : Table<ResDef::MapConfig>()) {
    SCOPED_TRACE(row.MapID);
    ASSERT_TRUE(map.BuildMapGridInfo(row.MapID));
    for (int look = 0; look < std::ssize(row.BackgroundPath); ++look) {
      ASSERT_TRUE(map.CreateMapObj(look, nullptr));
      map.SetGateState(true);
      const SceneObject* trigger = map.GateTrigger(Gate::Centre);
      ASSERT_TRUE(trigger && trigger->IsActiveInHierarchy() && trigger->Get<Collider>());
      EXPECT_FALSE(map.NpcColliderGo()->IsActive());
    }
  }
}

TEST(LevelHelper, ARowBetweenTwoCountsAwayFromTheMiddle) {
  // With rows 2 deep, -5 is row -2.5 and counts as -3, while 5 counts as 3: orders 0 and -6, six
  // rows apart.
  LevelHelper::MapHeight = 7;
  EXPECT_EQ(LevelHelper::GetSceneItemBaseOrderByZ(-5, 2), 0);
  EXPECT_EQ(LevelHelper::GetSceneItemBaseOrderByZ(5, 2), -6);
}

}  // namespace
}  // namespace TzGame
